/** The ids by which the server knows its rankings. */
export class RankType {
  static readonly WILD_RANK = 4;
  /**
   * Its value counts stages from 0, ten to a chapter.
   */
  static readonly KILL_CAP = 6;
  /**
   * Like the other two WILD types, its value is worded as a name from `SoulRoadCfgObj`.
   */
  static readonly WILD_NORMAL_RANK = 7;
  static readonly WILD_HARD_RANK = 8;
  static readonly GUARD_DISPATCH = 28;
  static readonly DEZAR_HALL_INVADE = 29;
  static readonly EVIL_MONSTER_SCORE = 30;
  static readonly MOST_HERO_MAIN = 41;
  static readonly ARENA_NEW = 48;
  static readonly FISHING_RANK = 49;
  static readonly KF_LADDER = 51;
  static readonly KF_LADDER_CROSS = 52;
  static readonly GOAL_ACTIVITY_1 = 53;
  static readonly GOAL_ACTIVITY_2 = 54;
  static readonly GOAL_ACTIVITY_3 = 55;
  static readonly GOAL_ACTIVITY_4 = 56;
  static readonly GOAL_ACTIVITY_5 = 57;
  static readonly HELL_RODE_RANK = 60;
  static readonly FIVE_DAY_WARORDER_RANK = 61;
  static readonly HELL_RODE_CROSS_RANK = 69;
  static readonly EVIL_MONSTER_SCORE_SERVER = 70;
  static readonly FISHING_RANK_CROSS_SERVER = 71;
  static readonly GOAL_ACTIVITY_6 = 72;
  static readonly TUG_WAR_RANK = 73;
  /**
   * Takes a path of its own: `RankControl` sends its request elsewhere, and `RankModel` stores its
   * rows unconverted and words its value as an empty text.
   */
  static readonly PEAK_MATCH = 76;
  static readonly COPY_ARENA_NEW = 999;
}

/** Both are raised on `RankModel`, with the rank type. */
export class RankEvent {
  /**
   * Follows a stored page, but not an empty one past the end.
   */
  static readonly RANK_UPDATE = 'RANK_UPDATE';
  /**
   * Raised even if no own row is stored.
   */
  static readonly RANK_SELF_RANK_CHANGED = 'RANK_SELF_RANK_CHANGED';
}

export class RankConst {}
