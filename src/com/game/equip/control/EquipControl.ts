import { EquipType } from 'com/game/equip/EquipType';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { EquipProtocol } from 'com/game/equip/protocol/EquipProtocol';
import { UserObj } from 'com/game/model/UserObj';
import type { Equipment } from 'com/zkProtocol/item';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "on_equip_change_" and the slot, "on_equip_enhance" and "ON_EQUIP_AWAKE". */
export class EquipControl extends EventDispatcher {
  static get ins() {
    return single(EquipControl);
  }

  readonly _protocol = new EquipProtocol();

  /** Puts the equipment panel on the main screen, or takes it away. */
  checkTopShow(): void {
    return pending('EquipControl.checkTopShow');
  }
  openEquipTipsPanel(_worn: EquipmentObj | null, _isOwn = true, _slot = -1): void {
    return pending('EquipControl.openEquipTipsPanel');
  }
  /** How much the player's battle score would change if he wore the piece. */
  getChangeBattleScore(piece: Equipment): number {
    const worn = EquipModel.ins.getEquipmentObj(EquipType.itemId2EquipType(piece.itemModelId))?.equipment;
    const { finalAttribute, originAttribute, level } = UserObj.ins.playerInfo;
    return EquipUtil.getChangeBattleScore(worn, piece, finalAttribute, originAttribute, level);
  }
}
