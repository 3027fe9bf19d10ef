import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import type {
  SM_EquipAdd,
  SM_EquipEnhance,
  SM_EquipInfo,
  SM_EquipOneKeyAdd,
  SM_EquipOneKeyEnhance,
  SM_TakeOnEquip,
} from 'com/zkProtocol/equip';
import type { SM_EquipAwakeInfo } from 'com/zkProtocol/equipawake';

const enhanced = 'soulcard_refine_success';
const extraAdded = 'soulcard_zhuhun_success';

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

export class SM_EquipAwakeInfoHandler extends BaseHandler<SM_EquipAwakeInfo> {
  override action() {
    EquipModel.ins.updateAwake(this.message);
  }
}

/** The answer to a single step is celebrated in any case. */
export class SM_EquipEnhanceHandler extends BaseHandler<SM_EquipEnhance> {
  override action() {
    const { posId, enhanceLv } = this.message;
    const worn = EquipModel.ins.getEquipmentObj(posId);
    if (!worn) return;
    worn.setEnhanceLevel(enhanceLv);
    celebrate(enhanced);
  }
}

export class SM_EquipAddHandler extends BaseHandler<SM_EquipAdd> {
  override action() {
    const { posId, addLv } = this.message;
    const worn = EquipModel.ins.getEquipmentObj(posId);
    if (!worn) return;
    worn.setExtraAddLevel(addLv);
    celebrate(extraAdded);
  }
}

/** The answer for all slots is celebrated if one of them rose. */
export class SM_EquipOneKeyEnhanceHandler extends BaseHandler<SM_EquipOneKeyEnhance> {
  override action() {
    const risen = findRisen(this.message.posId2Lv, ({ enhanceLevel }) => enhanceLevel);
    for (const [worn, level] of risen) worn.setEnhanceLevel(level);
    if (risen.length > 0) celebrate(enhanced);
  }
}

export class SM_EquipOneKeyAddHandler extends BaseHandler<SM_EquipOneKeyAdd> {
  override action() {
    const risen = findRisen(this.message.posId2Lv, ({ extraAddLevel }) => extraAddLevel);
    for (const [worn, level] of risen) worn.setExtraAddLevel(level);
    if (risen.length > 0) celebrate(extraAdded);
  }
}

function findRisen(levels: ReadonlyMap<number, number>, levelOf: (worn: EquipmentObj) => number) {
  const risen: [EquipmentObj, number][] = [];
  for (const [slot, level] of levels) {
    const worn = EquipModel.ins.getEquipmentObj(slot);
    if (worn && levelOf(worn) !== level) risen.push([worn, level]);
  }
  return risen;
}

function celebrate(effect: string) {
  NoticeControl.ins.playFrameAnimTips(ResourceNames.getEffectUrl(effect));
}
