import { EquipType } from 'com/game/equip/EquipType';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import type { Equipment } from 'com/zkProtocol/item';
import type { MainRoleHandler } from './MainRoleHandler';

/** What the player's character does in one state, and what it makes of the events in it. */
export class MainRoleBaseState {
  /** What the last change into this state brought along. */
  enterParams: unknown = null;

  constructor(readonly mainRoleHandler: MainRoleHandler) {}

  /** Nothing may follow a change of the state in it. */
  onEnter() {}
  onExit() {}
  onBoxInfoChange() {}
  onClickEquip() {}
  onClickSell() {}
  onClickOpenBox() {}
  onAutoOpenBoxStateChange() {}
  onMainBoxErrorCD() {}

  /** The piece that waits for the player's choice. */
  get waitEquipment(): Equipment | null {
    return TreasureBoxControl.ins.getBoxFreeEquipment();
  }
  /** The one worn in its slot. */
  get playerEquipment(): Equipment | null {
    const { waitEquipment } = this;
    if (!waitEquipment) return null;
    return EquipModel.ins.getEquipmentObj(EquipType.itemId2EquipType(waitEquipment.itemModelId))?.equipment ?? null;
  }

  protected changeState(state: number, params?: unknown) {
    this.mainRoleHandler.changeState(state, params);
  }
  /** The icons of the waiting pieces above the character. */
  protected setIsShowHunhuan(isShown: boolean, isDropped = false) {
    this.mainRoleHandler.setIsShowHunhuan(isShown, isDropped);
  }
}
