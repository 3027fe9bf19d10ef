/*
 * Sends the player's moves in the nine trials to the server: challenge, reset, opening boxes, and
 * putting guards on or taking them off. The methods only send; none of them changes the model.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_NineExaminationChallenge,
  CM_NineExaminationGuardBattleOff,
  CM_NineExaminationGuardBattleOn,
  CM_NineExaminationOpenBox,
  CM_NineExaminationReset,
} from 'com/zkProtocol/nineexamination';

export class NineExaminationProtocol extends BaseProtocol {
  ReqChallenge() {
    this.request(CM_NineExaminationChallenge);
  }
  ReqReset() {
    this.request(CM_NineExaminationReset);
  }
  ReqOpenBox(boxId: number, openNum: number) {
    this.request(CM_NineExaminationOpenBox, { boxId, openNum });
  }
  /**
   * Names the guard by its object id; taking one off needs the index alone.
   */
  ReqHeroOn(guardIndex: number, guardObjId: long) {
    this.request(CM_NineExaminationGuardBattleOn, { guardIndex, guardObjId });
  }
  ReqHeroOff(guardIndex: number) {
    this.request(CM_NineExaminationGuardBattleOff, { guardIndex });
  }
}
