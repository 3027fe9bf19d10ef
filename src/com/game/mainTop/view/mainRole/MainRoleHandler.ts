/** What the player's character on the main screen is doing. */
export class MainRoleHandler {
  /** Looks for itself what there is to do. */
  static readonly state_idle = 0;
}
