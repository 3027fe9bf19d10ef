/*
 * Passes the server's boss messages on to PersonBossModel, which stores them and fires its own
 * events. CONDITION_CHANGE is raised after the model is updated, so that its listeners find the
 * new map ids.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { CommonModel } from 'com/game/common/CommonModel';
import type { SM_PersonalBossDetail, SM_PersonalBossReward } from 'com/zkProtocol/personalboss';
import { PersonBossModel } from './model/PersonBossModel';

export class SM_PersonalBossDetailHandler extends BaseHandler<SM_PersonalBossDetail> {
  override action() {
    PersonBossModel.ins.updateEnterInfo(this.message);
    CommonModel.ins.event('CONDITION_CHANGE');
  }
}

export class SM_PersonalBossResultHandler extends BaseHandler<SM_PersonalBossReward> {
  override action() {
    PersonBossModel.ins.updateResultInfo(this.message);
  }
}
