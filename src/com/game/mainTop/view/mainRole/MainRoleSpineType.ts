/** The animations of the player's figure. */
export const roleAnimations = { stand: 0, hammer: 1, sleep: 2, walk: 3, ride: 4 } as const;

/** What the character can be told besides. */
export class MainRoleSpineType {
  /** Stands, and falls asleep after a while. */
  static readonly SPINE_IDLE_AND_SLEEP = -1;
}
