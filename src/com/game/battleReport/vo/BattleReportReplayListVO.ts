import { long } from 'com/common/connect/utils/long';
import { Camp } from 'com/game/battleVision/constant/codes';

/** Shared reports that play one after another. The side of whoever shared them counts as the own one. */
export class BattleReportReplayListVO {
  /** Those still to play. A bout that was not fought has an empty id and is left out. */
  readonly reportIds: long[];
  readonly attackIds: readonly long[] = [];
  readonly defenderIds: readonly long[] = [];

  constructor(
    readonly dungeonType: number,
    reportIds: readonly (long | null)[],
    senderId: long,
    attackerIds: readonly long[],
    defenderIds: readonly long[],
  ) {
    this.reportIds = reportIds.filter((id): id is long => id !== null && !id.isEmpty());
    if (long.indexOf(attackerIds, senderId) >= 0) [this.attackIds, this.defenderIds] = [attackerIds, defenderIds];
    else if (long.indexOf(defenderIds, senderId) >= 0) [this.attackIds, this.defenderIds] = [defenderIds, attackerIds];
  }

  GetCamp(playerId: long): number {
    const isEnemy = long.indexOf(this.attackIds, playerId) < 0 && long.indexOf(this.defenderIds, playerId) >= 0;
    return isEnemy ? Camp.ENEMY : Camp.OWN;
  }
}
