import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_EquipAdd,
  CM_EquipEnhance,
  CM_EquipOneKeyAdd,
  CM_EquipOneKeyEnhance,
  CM_SellEquip,
  CM_TakeOnEquip,
} from 'com/zkProtocol/equip';
import { CM_EquipAwake, CM_EquipAwakeUnlock } from 'com/zkProtocol/equipawake';

export class EquipProtocol extends BaseProtocol {
  takeOnEquip(objId: long, posId: number) {
    this.request(CM_TakeOnEquip, { objId, posId });
  }
  sellEquip(objIds: long[]) {
    this.request(CM_SellEquip, { objIds });
  }
  enhance(posId: number) {
    this.request(CM_EquipEnhance, { posId });
  }
  extraAddLevel(posId: number) {
    this.request(CM_EquipAdd, { posId });
  }
  oneKeyEnhance() {
    this.request(CM_EquipOneKeyEnhance);
  }
  oneKeyExtraAddLevel() {
    this.request(CM_EquipOneKeyAdd);
  }
  cmEquipAwakeUnlock(pos: number) {
    this.request(CM_EquipAwakeUnlock, { pos });
  }
  cmEquipAwake(pos: number) {
    this.request(CM_EquipAwake, { pos });
  }
}
