/*
 * Opens the screens of the soul bones by name and holds the selection that they share: place,
 * position, guard and the wish to scroll. The selection has to be set before the calls that rest
 * on it, since openLevelPanel picks its tab from the selected bone and the model reads the
 * selected guard from here.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { GUARD_MAIN_PANEL } from 'com/game/guard/constants';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { Guard } from 'com/zkProtocol/item';
import { single } from 'engine';
import { BONES_FUNCTION } from '../constants';
import { BoneEquipModel } from '../model/BoneEquipModel';

const UPGRADE = 'sub.boneEquip.view.BoneEquipUpgradePanel';
const REFINE_TAB = 0;
const LEVEL_TAB = 1;

/** The screens of the soul bones, and what is selected in them. */
export class BoneEquipControl {
  static get ins() {
    return single(BoneEquipControl);
  }

  /** The bone's place, 1 to 7. */
  curSelectPosType = 1;
  curGuardPos = 1;
  /**
   * While it is null, the model's getGuardSpAttr answers with an empty text.
   */
  curGuardObj: Guard | null = null;
  needScrolToRed = false;

  openPanel() {
    if (UIOperUtil.checkOpen(BONES_FUNCTION, true))
      UIManager.ins.openModuleByName(GUARD_MAIN_PANEL, '', BONES_FUNCTION);
  }

  /** Opens on the tab on which the selected bone can go on. */
  openLevelPanel() {
    const model = BoneEquipModel.ins;
    const bone = model.getBone(this.curGuardPos, model.getBoneIdByPosType(this.curSelectPosType));
    // A bone of quality 0 goes to refining because that is what activates it. An active one goes
    // there only when it cannot gain a level but can be refined; when neither is possible, the
    // level tab opens.
    const isToRefine = bone.quality === 0 || (!model.canLevelUp(bone) && model.canBreakUp(bone));
    UIManager.ins.openModuleByName(UPGRADE, '', [isToRefine ? REFINE_TAB : LEVEL_TAB]);
  }
  openBreakPanel(scroll = false) {
    // Written at each call, so a plain call also clears a wish left by an earlier one.
    this.needScrolToRed = scroll;
    UIManager.ins.openModuleByName(UPGRADE, '', [REFINE_TAB]);
  }
  jumpToLevelPanel(tab = 0) {
    UIManager.ins.upModuleData(UPGRADE, 'select', tab);
  }

  /**
   * Activation is the first refinement, so both share one success screen.
   */
  openActiveSuccessPanel() {
    this.openBreakSuccessPanel();
  }
  openBreakSuccessPanel() {
    UIManager.ins.openModuleByName('sub.boneEquip.view.BoneEquipBreakSuccessPanel');
  }
  openStarPanel() {
    UIManager.ins.openModuleByName('sub.boneEquip.view.BoneEquipStarPanel');
  }
  openStarSuccessPanel() {
    UIManager.ins.openModuleByName('sub.boneEquip.view.BoneEquipStarSuccessPanel');
  }
  openAttrPanel() {
    UIManager.ins.openModuleByName('sub.boneEquip.view.BoneAttrShowPanel');
  }
  openResetPanel(position: number) {
    UIManager.ins.openModuleByName('sub.boneEquip.view.BoneEquipResetPanel', '', [position]);
  }
}
