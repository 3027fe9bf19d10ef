/*
 * Joins the equipment screens, the protocol and the main screen. The constructor listens for the
 * main UI being shown or hidden, so from then on the summary panel is put on or taken off without
 * further calls; a map change runs the same check. Both panels are made when first needed and then
 * kept. The enhancement calls only pass the request on to EquipProtocol and return nothing.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { EquipProtocol } from 'com/game/equip/protocol/EquipProtocol';
import { EquipItemTipsPanel, type EquipTipsOptions } from 'com/game/equip/view/EquipItemTipsPanel';
import { EquipMainPanel } from 'com/game/equip/view/EquipMainPanel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UserObj } from 'com/game/model/UserObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { Equipment } from 'com/zkProtocol/item';
import { EventDispatcher, single } from 'engine';

const nothingThere = { special: 1000055, worn: 1000201 };

/** Raises "on_equip_change_" and the slot, "on_equip_enhance" and "ON_EQUIP_AWAKE". */
export class EquipControl extends EventDispatcher {
  static get ins() {
    return single(EquipControl);
  }

  readonly _protocol = new EquipProtocol();
  /** Shows what the player wears on the main screen; made with it. */
  panelTop: EquipMainPanel | null = null;
  equipItemTipsPanel: EquipItemTipsPanel | null = null;

  constructor() {
    super();
    MainTopControl.ins.on('Event_Is_Show_Main_UI', this, this.checkTopShow);
  }

  onMapChanged() {
    this.checkTopShow();
  }
  /** Puts the panel on the main screen, or takes it away. It stays open meanwhile. */
  checkTopShow() {
    if (!MainTopControl.ins.isShowMainUI) {
      // The panel is detached but kept, so a later show that finds it open only has to add it
      // again.
      if (this.panelTop) MainTopControl.ins.removeEquipMainPanel(this.panelTop);
      return;
    }
    if (this.panelTop?.isOpen) {
      this.addEquipMainPanel();
      return;
    }
    const isNew = !this.panelTop;
    this.panelTop ??= new EquipMainPanel();
    // Listening has to start before open, or a box_show raised during it would be missed.
    this.panelTop.on('box_show', this, this.addEquipMainPanel);
    // A call that comes while the panel is still opening must not open it a second time; box_show
    // will add it.
    if (isNew) this.panelTop.open();
  }
  addEquipMainPanel() {
    if (this.panelTop) MainTopControl.ins.addEquipMainPanel(this.panelTop);
  }

  /** Tells all about a piece, or that there is none. */
  openEquipTipsPanel(
    piece: EquipmentObj | null,
    isOwn = true,
    slot = -1,
    isSetting = false,
    dezarId = 1,
    options: EquipTipsOptions | null = null,
  ) {
    if (!piece) {
      // The slot matters only for this message; the default of -1 counts as a worn slot.
      ZkUtil.showMsgI18(EquipUtil.isSpecialEquip(slot) ? nothingThere.special : nothingThere.worn);
      return;
    }
    this.equipItemTipsPanel ??= new EquipItemTipsPanel();
    this.equipItemTipsPanel.open([piece, isOwn, isSetting, dezarId, options]);
  }
  openEquipEnhancePanel(param?: unknown) {
    UIManager.ins.openModuleByName('sub.equip.view.EquipEnhancePanel', '', param);
  }
  openEquipEnhancePreviewPanel() {
    UIManager.ins.openModuleByName('sub.equip.view.EquipEnhancePreviewPanel');
  }

  enhance(slot: number) {
    this._protocol.enhance(slot);
  }
  extraAddLevel(slot: number) {
    this._protocol.extraAddLevel(slot);
  }
  oneKeyEnhance() {
    this._protocol.oneKeyEnhance();
  }
  oneKeyExtraAddLevel() {
    this._protocol.oneKeyExtraAddLevel();
  }

  /** How much the player's battle score would change if he wore the piece. One without a slot changes nothing. */
  getChangeBattleScore(piece: Equipment): number {
    const slot = EquipType.itemId2EquipType(piece.itemModelId);
    if (!slot) return 0;
    // For an empty slot this is undefined, and nothing is taken away before the new piece is
    // added.
    const worn = EquipModel.ins.getEquipmentObj(slot)?.equipment;
    const { finalAttribute, originAttribute, level } = UserObj.ins.playerInfo;
    // The result is built from the origin attributes; the final ones are handed over but do not
    // enter it. At a weight of 2, a piece giving 8 in place of one giving 5 changes the score by
    // 6, if no rate or awakening applies.
    return EquipUtil.getChangeBattleScore(worn, piece, finalAttribute, originAttribute, level);
  }
}
