/*
 * Keeps the newest task info in the model, where it replaces the message before it.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_TalentDerivationTaskInfo } from 'com/zkProtocol/modeltask';
import { LoopPartyModel } from './model/LoopPartyModel';

export class SM_TalentDerivationTaskInfoHandler extends BaseHandler<SM_TalentDerivationTaskInfo> {
  override action() {
    LoopPartyModel.ins.talentDerivationTaskInfo = this.message;
  }
}
