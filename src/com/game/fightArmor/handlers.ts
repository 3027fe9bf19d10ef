/*
 * Passes the server's armour messages on to the model, which stores them and raises the events.
 * The handlers keep no state and reach the model through the shared control, so the first message
 * may be what creates both.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_FightArmorOneKeyOperate,
  SM_FightArmorOperate,
  SM_OtherFightArmorInfo,
  SM_PlayerFightArmorInfo,
} from 'com/zkProtocol/fightarmor';
import { FightArmorControl } from './control/FightArmorControl';

export class SM_PlayerFightArmorInfoHandler extends BaseHandler<SM_PlayerFightArmorInfo> {
  override action() {
    FightArmorControl.ins.GetModel().GetMainInfo(this.message.suitVoList);
  }
}

export class SM_FightArmorOperateHandler extends BaseHandler<SM_FightArmorOperate> {
  override action() {
    const { operateType, suitGroupId, holeId, fightArmorVo, attributeContainerVO } = this.message;
    FightArmorControl.ins.GetModel().OnOperate(operateType, suitGroupId, holeId, fightArmorVo, attributeContainerVO);
  }
}

export class SM_FightArmorOneKeyOperateHandler extends BaseHandler<SM_FightArmorOneKeyOperate> {
  override action() {
    FightArmorControl.ins.GetModel().OnOnekeyOperate(this.message.oneKeyType, this.message.fightArmorSuitVo);
  }
}

export class SM_OtherFightArmorInfoHandler extends BaseHandler<SM_OtherFightArmorInfo> {
  override action() {
    // The records must be stored first, because the screen is opened without arguments and has to
    // find them in the model.
    FightArmorControl.ins.GetModel().upOtherFightArmorInfo(this.message);
    FightArmorControl.ins.openFAOtherInfoTips();
  }
}
