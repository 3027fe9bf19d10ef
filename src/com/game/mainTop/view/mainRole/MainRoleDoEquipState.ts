import type { long } from 'com/common/connect/utils/long';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { MainRoleHandler } from './MainRoleHandler';
import { MainRoleRequestState } from './MainRoleRequestState';

/** Puts the waiting piece on. The one taken off comes back as the next that waits, and may be sold unasked. */
export class MainRoleDoEquipState extends MainRoleRequestState {
  private lastEquipmentObjId: long | null = null;
  private takenOffObjId: long | null = null;

  override onEnter() {
    const { waitEquipment: piece, playerEquipment: worn } = this;
    this.lastEquipmentObjId = piece?.objectId ?? null;
    this.takenOffObjId = worn?.objectId ?? null;
    if (!piece) {
      this.leave();
      return;
    }
    this.setIsShowHunhuan(true);
    const slot = EquipType.itemId2EquipType(piece.itemModelId);
    EquipModel.ins.isShowEquipMove = !worn || TreasureBoxControl.ins.isAutoDissolve;
    TreasureBoxControl.ins.lockCompareView();
    this.waitForAnswer();
    EquipControl.ins._protocol.takeOnEquip(piece.objectId, slot);
  }

  override onExit() {
    super.onExit();
    TreasureBoxControl.ins.releaseCompareView();
  }

  override onBoxInfoChange() {
    this.stay();
    const isTakenOff = this.takenOffObjId?.equal(this.waitEquipment?.objectId);
    // The server told of something else, or refused.
    if (this.isStillWaiting) this.leaveSoon();
    else if (isTakenOff && TreasureBoxControl.ins.isAutoDissolve) this.changeState(MainRoleHandler.state_do_sell);
    else this.leave();
  }

  /** The player wanted the piece: idle would let the filter sell it. */
  protected override leave() {
    if (this.isStillWaiting) TreasureBoxControl.ins.refusedObjId = this.lastEquipmentObjId;
    this.changeState(MainRoleHandler.state_wait_select);
  }

  private get isStillWaiting(): boolean {
    return this.lastEquipmentObjId?.equal(this.waitEquipment?.objectId) ?? false;
  }
}
