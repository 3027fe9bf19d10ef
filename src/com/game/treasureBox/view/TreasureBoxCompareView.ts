import { Params } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { UserObj } from 'com/game/model/UserObj';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { TreasureBoxCompareViewUI } from 'com/ui/compareViews';
import type { Equipment } from 'com/zkProtocol/item';
import { ClassUtils, timer } from 'engine';
// The layout finds its two sides by their name.
import './TreasureBoxEquipTipView';

const LAYER = 550;
const LONGEST_LOCK = 5000;
/** The character at the desk hears of a change first, and may sell the next piece unseen. */
const REDRAW_DELAY = 1;
/** The return button stands at the upper right corner of the topmost side. */
const returnPlaces = { both: 294, one: 575 };

/** Shows the piece that waits in the box beside the worn one, and lets the player choose. */
export class TreasureBoxCompareView extends TreasureBoxCompareViewUI {
  /** The piece shown when a request went out. */
  declare lockEquipmentObjId: long | null;
  /** Taken off and about to be sold: not worth a look. */
  declare waitToAutoSell: Equipment | null;

  protected override $initFields() {
    super.$initFields();
    this.lockEquipmentObjId = null;
    this.waitToAutoSell = null;
  }

  protected override initialize() {
    super.initialize();
    this.layerKind = LAYER;
    this.isCanClose = true;
    this.maskAlpha = 0.5;
    this.isBlur = false;
    this.maskHideRole = false;
  }

  override onFirstLoad() {
    this.btnDown.on('click', this, this.closePanel);
    this.btnLock.soundId = 0;
  }

  override onOpen() {
    this.centerX = 0;
    this.centerY = undefined;
    this.bottom = Params.BOTTOM_HEIGHT;
    this.lockEquipmentObjId = null;
    this.waitToAutoSell = null;
    this.updateView();
    NewBoxModel.ins.on('UPDATE_MAIN_MOX_INFO', this, this.delayUpdateView);
    UserObj.ins.playerInfo.on('ON_ORIGIN_ATTRIBUTE_CHANGE', this, this.onOriginAttributeChange);
  }
  override onClose() {
    NewBoxModel.ins.off('UPDATE_MAIN_MOX_INFO', this, this.delayUpdateView);
    UserObj.ins.playerInfo.off('ON_ORIGIN_ATTRIBUTE_CHANGE', this, this.onOriginAttributeChange);
    timer.clear(this, this.updateView);
    timer.clear(this, this.unlockCompareView);
    this.view1.removeEvent();
    this.view2.removeEvent();
  }

  updateView() {
    const piece = TreasureBoxControl.ins.getBoxFreeEquipment();
    if (!piece) {
      TreasureBoxControl.ins.closeCompareView();
      return;
    }
    if (this.waitToAutoSell?.objectId.equal(piece.objectId)) return;
    // The lock outlives one redraw of the piece that it began with.
    if (!piece.objectId.equal(this.lockEquipmentObjId)) this.unlockCompareView();
    this.lockEquipmentObjId = null;
    this.waitToAutoSell = null;
    this.show(piece);
  }
  delayUpdateView() {
    if (TreasureBoxControl.ins.getBoxFreeEquipment()) timer.once(REDRAW_DELAY, this, this.updateView);
    else this.updateView();
  }
  onOriginAttributeChange() {
    timer.once(REDRAW_DELAY, this, this.updateView);
  }

  /** Takes no taps until the server has answered. */
  lockCompareView() {
    this.lockEquipmentObjId = this.view2.equipment?.objectId ?? null;
    this.btnLock.visible = true;
    timer.once(LONGEST_LOCK, this, this.unlockCompareView);
  }
  unlockCompareView() {
    this.btnLock.visible = false;
  }
  setWaitToAutoSell(piece: Equipment) {
    this.waitToAutoSell = piece;
  }
  /** The request is over, whatever became of it. */
  release() {
    this.lockEquipmentObjId = null;
    this.waitToAutoSell = null;
    this.unlockCompareView();
  }

  closePanel() {
    this.close();
  }

  private show(piece: Equipment) {
    const slot = EquipModel.ins.getEquipmentObj(EquipType.itemId2EquipType(piece.itemModelId));
    const worn = slot?.equipment ?? null;
    const { view1, view2, btnDown, extraBlack } = this;
    btnDown.visible = true;
    btnDown.y = worn ? returnPlaces.both : returnPlaces.one;
    extraBlack.visible = !slot;
    if (worn) {
      if (!view1.parent) this.addChildAt(view1, 0);
      view1.updateEquipment(worn, worn);
    } else {
      view1.removeEvent();
      view1.removeSelf();
    }
    view2.updateEquipment(piece, worn);
  }
}

ClassUtils.register('com.game.treasureBox.view.TreasureBoxCompareView', TreasureBoxCompareView);
