import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import type { SM_EquipInfo, SM_TakeOnEquip } from 'com/zkProtocol/equip';

export class SM_TakeOnEquipHandler extends BaseHandler<SM_TakeOnEquip> {
  override action() {
    if (this.message.equipmentHoldVO) EquipModel.ins.setEquipment(this.message.equipmentHoldVO);
  }
}

export class SM_EquipInfoHandler extends BaseHandler<SM_EquipInfo> {
  override action() {
    for (const hold of this.message.equipmentHoldVOs) EquipModel.ins.setEquipment(hold);
  }
}
