import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { RuneControl } from 'com/game/rune/control/RuneControl';
import { hasFreeDraw } from 'com/game/rune/model/talentRules';
import { CM_LoadCastRes, CM_SellRune, CM_TakeOnRune } from 'com/zkProtocol/rune';
import { CM_IncrRuneBoxQuenchLevel, CM_OpenRuneBox } from 'com/zkProtocol/runebox';
import {
  CM_TakeOffTalentMark,
  CM_TakeOnTalentMark,
  CM_TalentBattleOn,
  CM_TalentBreakthrough,
  CM_TalentBreakthroughAll,
  CM_TalentCollectLevelUp,
  CM_TalentLevelUp,
  CM_TalentLottery,
  CM_TalentMarkCompose,
  CM_TalentReset,
} from 'com/zkProtocol/talent';

export class RuneProtocol extends BaseProtocol {
  /** Dropped while a sale waits for its answer. */
  sendOpenRuneBox(count: number) {
    if (RuneControl.ins.isCall) this.request(CM_OpenRuneBox, { count });
  }
  sendSellRune(objId: long) {
    this.request(CM_SellRune, { objId });
  }
  sendTakeOnRune(objId: long, posId: number) {
    this.request(CM_TakeOnRune, { objId, posId });
  }
  sendIncrRuneBoxQuenchLevel(count: number) {
    this.request(CM_IncrRuneBoxQuenchLevel, { count });
  }
  sendRuneCastRes(start: number, end: number) {
    this.request(CM_LoadCastRes, { start, end });
  }

  sendTalentBreakthrough(type: number, talentId: number) {
    this.request(CM_TalentBreakthrough, { type, talentId });
  }
  sendTalentOneKeyBreakthrough() {
    this.request(CM_TalentBreakthroughAll);
  }
  sendTalentLevelUp(type: number, talentId: number) {
    this.request(CM_TalentLevelUp, { type, talentId });
  }
  sendTalentBattleOn(talentId: number, type: number) {
    this.request(CM_TalentBattleOn, { type, talentId });
  }
  sendTalentReset(talentId: number, type: number) {
    this.request(CM_TalentReset, { type, talentId });
  }
  sendTalentLottery() {
    this.request(CM_TalentLottery, {}, hasFreeDraw());
  }
  sendTalentMarkCompose(types: number[]) {
    this.request(CM_TalentMarkCompose, { types });
  }
  sendTakeOnTalentMark(type: number, talentId: number, posId: number, objId: long) {
    this.request(CM_TakeOnTalentMark, { type, talentId, posId, objId });
  }
  sendTakeOffTalentMark(type: number, talentId: number, posId: number) {
    this.request(CM_TakeOffTalentMark, { type, talentId, posId });
  }
  sendTalentCollectLevelUp(collectId: number) {
    this.request(CM_TalentCollectLevelUp, { collectId });
  }
}
