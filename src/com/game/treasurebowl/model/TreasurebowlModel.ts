import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { TreasureVO } from 'com/zkProtocol/territorytreasure';
import { EventDispatcher, single } from 'engine';

export const TreasureStatus = { IDLE: 0, CLAIMABLE: 2 } as const;
export const FULL_TREASURE = 100;

/** Treasures that the server fills as time goes by. */
export class TreasurebowlModel extends EventDispatcher<'UPDATE_TREASURE'> {
  static get ins() {
    return single(TreasurebowlModel);
  }

  treasureVOMap = new Map<number, TreasureVO>();
  /** When they are filled next, by the server's clock. */
  nextUpdateTimeSec = Number.NaN;
  /** Since the game has started. The screen sets it. */
  hadOpenPanel = false;

  settreasureVOMap(treasures: Map<number, TreasureVO>) {
    this.treasureVOMap = treasures;
    this.changed(BadgeEnum.TREASUREBOWL_LOGIN, BadgeEnum.TREASUREBOWL_REWARD);
  }
  updateTreasureVO(treasure: TreasureVO) {
    this.treasureVOMap.set(treasure.id, treasure);
    this.changed(BadgeEnum.TREASUREBOWL_REWARD, BadgeEnum.TREASUREBOWL_LOGIN);
  }

  private changed(...badges: number[]) {
    for (const badge of badges) BadgeMgr.ins.updateRedByEnum(badge);
    this.event('UPDATE_TREASURE');
  }
}
