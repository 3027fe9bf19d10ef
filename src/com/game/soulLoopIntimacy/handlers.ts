/*
 * Pass the incoming intimacy messages on to `SoulLoopIntimacyModel`: the info message replaces the
 * levels of all slots, the level-up message changes a single one.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_SoulLoopIntimacyInfo, SM_SoulLoopIntimacyLevelUp } from 'com/zkProtocol/soulloopintimacy';
import { SoulLoopIntimacyModel } from './SoulLoopIntimacyModel';

export class SM_SoulLoopIntimacyInfoHandler extends BaseHandler<SM_SoulLoopIntimacyInfo> {
  override action() {
    SoulLoopIntimacyModel.ins.setInfo(this.message);
  }
}

export class SM_SoulLoopIntimacyLevelUpHandler extends BaseHandler<SM_SoulLoopIntimacyLevelUp> {
  override action() {
    SoulLoopIntimacyModel.ins.updateLvMap(this.message);
  }
}
