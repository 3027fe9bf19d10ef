import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_HunheCompose } from 'com/zkProtocol/hunhe';
import { Handler, single } from 'engine';

const BAG = 'sub.dezarReal.DezarRealBagPanel';
const RESOLVE = 'sub.dezarReal.DezarRealResolvePanel';
const UPGRADE = 'sub.dezarReal.DezarRealUpgradeMainPanel';

const FIELD_BOSS_TYPE = 1110;
const FIELD_BOSS_RESTS = 1;
const RESTING_NOTICE = 1006280;

/** The screens of the soul cores. */
export class DezarRealControl {
  static get ins() {
    return single(DezarRealControl);
  }

  /** Celebrates a stage that was reached under the upgrade screen, which runs it as it closes. */
  zhenShenUpHandler: Handler | null = null;

  openMainPanel() {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealMainPanel');
  }
  openAttrShowPanel() {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealAttrShowPanel');
  }
  openDezarRealAttrPreviewPanel(first: unknown, second: unknown) {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealAttrPreviewPanel', '', [first, second]);
  }
  openHunheTipPanel(item: unknown, flag = false, extra?: unknown) {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealTipPanel', '', [item, flag, extra]);
  }
  openZhenShenTipPanel(guard: unknown) {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealGuardTipPanel', '', [guard]);
  }
  /** Skills of stages have no tips. */
  openSkillTip() {}

  openBagPanel(purpose: unknown, hole = -1) {
    UIManager.ins.openModuleByName(BAG, '', [purpose, hole]);
  }
  closeBagPanel() {
    UIManager.ins.closeModuleByName(BAG);
  }
  openResolvePanel() {
    UIManager.ins.openModuleByName(RESOLVE);
  }
  updateResolvePanel() {
    for (const screen of [RESOLVE, BAG]) UIManager.ins.upModuleData(screen, 'updatePanel');
  }
  updateResolveNum() {
    UIManager.ins.upModuleData(RESOLVE, 'onDustNumChange');
  }

  openUpgradePanel() {
    UIManager.ins.openModuleByName(UPGRADE);
  }
  closeUpgradePanel() {
    UIManager.ins.closeModuleByName(UPGRADE);
  }
  openChoosePanel(choice: unknown) {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealChoosePanel', '', [choice]);
  }
  openSuccessPanel(answer: SM_HunheCompose) {
    UIManager.ins.openModuleByName('sub.dezarReal.DezarRealSuccessPanel', '', [answer]);
  }
  openFailPanel() {
    UIManager.ins.upModuleData(UPGRADE, 'showFailAni');
  }

  /** Waits for the upgrade screen to close, if that is open. */
  openZhenShenUpPanel(kind: number, stage: number) {
    const open = () => UIManager.ins.openModuleByName('sub.dezarReal.DezarRealZhenShenUpPanel', '', [kind, stage]);
    if (!UIManager.ins.getModuleIsOpen(UPGRADE)) return open();
    this.dropZhenShenUpHandler();
    // It does not return to the pool by itself: a screen that runs it and leaves it here must not make it another's.
    this.zhenShenUpHandler = Handler.create(null, open, null, false);
  }
  dropZhenShenUpHandler() {
    this.zhenShenUpHandler?.recover();
    this.zhenShenUpHandler = null;
  }

  /** Leads to the field bosses, who drop cores. */
  goToForestPanel() {
    if (ForestBossModel.ins.funState === FIELD_BOSS_RESTS) ZkUtil.showMsgI18(RESTING_NOTICE);
    const row = ButtonSortCfgObj.ins.getIdByType(FIELD_BOSS_TYPE);
    if (row && UIOperUtil.checkOpen(row.id) && row.npcId > 0) MainTopControl.ins.gotoAndInteractNpc(row.npcId);
    GuardControl.ins.closeMainPanel();
  }
}
