const LADDER_DUNGEON = 19;

export class BattleReportConst {
  static readonly RESULT_LOSE = -1;

  /** Height of the card that shows a shared report in the chat. */
  static GetHeightByType(dungeonType: number): number {
    return dungeonType === LADDER_DUNGEON ? 185 : 215;
  }
}

/** A name that the feature screens may look up; the events are those of `BattleReportControl`. */
export class BattleReportEvent {}
