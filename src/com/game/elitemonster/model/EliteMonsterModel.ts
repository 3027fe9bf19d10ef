import type { SM_EliteMonsterPlayerInfo } from 'com/zkProtocol/elitemonster';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "UPDATE_MONSTER". */
export class EliteMonsterModel extends EventDispatcher {
  static get ins() {
    return single(EliteMonsterModel);
  }

  /** What the server told last. */
  eliteMonsterPlayerInfo: SM_EliteMonsterPlayerInfo | null = null;

  /** The item that a monster is put together from. */
  getPieceItemId(_monsterId: number): number {
    return pending('EliteMonsterModel.getPieceItemId') ?? 0;
  }

  /** Set by the answer to any draw. */
  isLotteryReward = false;
}
