/** The functions of the guards. The first three are also the tabs of their main screen. */
export const GuardFunction = {
  GUARDS: 30032,
  RECRUIT: 30108,
  BONDS: 31022,
  SECOND_POSITION: 30106,
  THIRD_POSITION: 30107,
  BREAKS: 31309,
  TALENTS: 31277,
};

/** Where guards stand in battle. Bones and cores belong to the position, not to its guard. */
export const POSITIONS: readonly number[] = [1, 2, 3];
export const MAIN_POSITION = 1;

/** The `attrType` of a break that adds stars and no attribute. */
export const STAR_BREAK = -1;

export const GUARD_MAIN_PANEL = 'sub.guard.viewNew.GuardNewNewMainPanel';
