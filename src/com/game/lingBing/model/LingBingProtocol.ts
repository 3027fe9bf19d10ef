import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import {
  CM_LingBingAlertSettle,
  CM_LingBingAlterWinReq,
  CM_LingBingChallenge,
  CM_LingBingFindPlayer,
  CM_LingBingLoot,
  CM_LingBingReward,
  CM_OpenLingBingPanel,
} from 'com/zkProtocol/lingbing';
import { single } from 'engine';

const Direction = { BACK: 1, FORWARD: 2 } as const;

export class LingBingProtocol extends BaseProtocol {
  static get ins() {
    return single(LingBingProtocol);
  }

  tosOpenLingBingPanel(begin: number, end: number, type = 1) {
    this.request(CM_OpenLingBingPanel, { begin, end, type });
  }
  tosLingBingChallenge() {
    this.request(CM_LingBingChallenge);
  }
  tosLingBingLoot(id: long, server: number) {
    this.request(CM_LingBingLoot, { id, server });
  }
  /** The player has seen the settlement. */
  tosLingBingAlertSettle() {
    this.request(CM_LingBingAlertSettle);
    LingBingModel.ins.setAlerSettle(true);
  }
  /** Asks for the settlement. */
  tosLingBingAlterWinReq() {
    this.request(CM_LingBingAlterWinReq);
  }
  tosLingBingReward(id: number) {
    this.request(CM_LingBingReward, { id });
  }
  /** Looks for somebody to loot, from a place of the ranking on. */
  tosFindNextCanAttack(index: number, isForward: boolean) {
    this.request(CM_LingBingFindPlayer, { index, direction: isForward ? Direction.FORWARD : Direction.BACK });
  }
}
