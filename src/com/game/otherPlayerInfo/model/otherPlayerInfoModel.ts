import type { long } from 'com/common/connect/utils/long';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import type { EquipmentHoldVO } from 'com/zkProtocol/equip';
import type { Guard } from 'com/zkProtocol/item';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { EventDispatcher, single } from 'engine';

const MOST_PIECES = 12;

/** The one player whose details are shown. */
export class otherPlayerInfoModel extends EventDispatcher {
  static get ins() {
    return single(otherPlayerInfoModel);
  }

  /** The own account belongs to the maker's staff. */
  isInner = false;
  playerInfo: PlayerShowInfo | null = null;
  /** His guard, as the equipment shows it. */
  otherGuard: Guard | null = null;
  /** By the attribute's number. */
  otherPlayerattribute: Record<string, number> = {};
  /** Both by slot. */
  otherPlayerequipType2EquipmentObj: Record<number, EquipmentObj> = {};
  equipAwakeVOMap: PlayerShowInfo['equipAwakeVOMap'] = new Map();

  get PlayerInfo(): PlayerShowInfo | null {
    return this.playerInfo;
  }
  set PlayerInfo(player: PlayerShowInfo | null) {
    this.playerInfo = player;
  }
  get OtherGuard(): Guard | null {
    return this.otherGuard;
  }
  set OtherGuard(guard: Guard | null) {
    this.otherGuard = guard;
  }

  /** Nothing stays of the player before. */
  setPlayer(player: PlayerShowInfo) {
    this.playerInfo = player;
    this.otherPlayerattribute = {};
    this.initEquipmentObj();
    this.equipAwakeVOMap = player.equipAwakeVOMap;
    this.SetAttributeInfos(player.attributeContainerVO?.finalAttribute ?? new Map());
    this.saveOtherPlayerEquipmentVos(player.equipmentHoldVOs);
  }

  SetAttributeInfos(values: ReadonlyMap<string | number, long>) {
    for (const [name, value] of values) this.otherPlayerattribute[AttributeType.string2NumKey(name)] = value.toNumber();
  }
  getAttrValue(attribute: number | string): number {
    return this.otherPlayerattribute[attribute] ?? 0;
  }

  saveOtherPlayerEquipmentVos(worn: readonly EquipmentHoldVO[]) {
    const pieces = this.otherPlayerequipType2EquipmentObj;
    for (const hold of worn.slice(0, MOST_PIECES)) {
      if (!hold.equipment) continue;
      const slot = EquipType.itemId2EquipType(hold.equipment.itemModelId);
      pieces[slot] ??= new EquipmentObj(slot, false);
      pieces[slot].setData(hold, true);
    }
  }
  initEquipmentObj() {
    for (const piece of Object.values(this.otherPlayerequipType2EquipmentObj)) piece.destroy();
    this.otherPlayerequipType2EquipmentObj = {};
  }
  getEquipmentObj(slot: number): EquipmentObj | null {
    return this.otherPlayerequipType2EquipmentObj[slot] ?? null;
  }
  getEquipAwakeLevel(slot: number): number {
    return this.equipAwakeVOMap.get(slot)?.level ?? 0;
  }
  getSoulLoopLv(type: number): number {
    return this.playerInfo?.soulLoopIntimacyInfo?.levelMap.get(type) ?? 0;
  }
}
