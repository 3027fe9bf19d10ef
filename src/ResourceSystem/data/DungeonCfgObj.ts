/*
 * Answers how a fight of a dungeon type runs: when it can be skipped, its delays and speed, and
 * whether it can be shared or replayed. Each answer starts from the row that GetCfgByType finds by
 * scanning the table, and has its own default when there is none.
 */
import { TimeLimit } from 'com/game/common/TimeLimit';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { DUNGEONRESOURCE } from '../csv';
import { findRow } from './rows';

/** How the fights of each kind of dungeon are played. */
export class DungeonCfgObj {
  static get ins() {
    return single(DungeonCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('DUNGEONRESOURCE');
  }

  GetCfgByType(dungeonType: number): DUNGEONRESOURCE | undefined {
    return findRow(this.map, (row) => row.dungeonType === dungeonType);
  }

  /** The round from which the fight can be skipped. */
  GetSkipRing(dungeonType: number): number {
    const row = this.GetCfgByType(dungeonType);
    if (!row) return 5;
    // Just the first special condition is looked at. An empty list leaves it undefined, and the
    // row's skipRing applies.
    const [special] = row.specialSkipCondtion;
    // From the server day in value onwards, ring replaces skipRing: with value "7" and ring "3",
    // day 6 still gives skipRing and day 7 gives 3.
    const isSpecial = special?.type === 'OPEN_SERVER' && TimeLimit.openServerDay >= Number.parseInt(special.value, 10);
    return isSpecial ? Number.parseInt(special.ring, 10) : row.skipRing;
  }

  GetBeginDelay(dungeonType: number): number {
    return this.GetCfgByType(dungeonType)?.beginDelay ?? 100;
  }
  GetPlayDelay(dungeonType: number): number {
    return this.GetCfgByType(dungeonType)?.playDelay ?? 100;
  }
  GetFinishDelay(dungeonType: number): number {
    return this.GetCfgByType(dungeonType)?.finishDelay ?? 0;
  }

  GetCanShare(dungeonType: number): boolean {
    return Boolean(this.GetCfgByType(dungeonType)?.canShare);
  }
  GetCanReplay(dungeonType: number): boolean {
    return Boolean(this.GetCfgByType(dungeonType)?.canReplay);
  }

  /** The speed at which the fight has to run; 0 leaves it to the player. */
  GetForceSpeed(dungeonType: number): number {
    // The table holds ten-thousandths, so 20,000 means a speed of 2.
    return (this.GetCfgByType(dungeonType)?.forceSpeed ?? 0) / 10_000;
  }
  CanShowSpeed(dungeonType: number): boolean {
    // A missing row or value counts as 1, so the speed is shown unless the table says otherwise.
    return (this.GetCfgByType(dungeonType)?.showSpeed ?? 1) === 1;
  }
}
