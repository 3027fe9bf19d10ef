import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { type Handler, single } from 'engine';
import { followLink } from './links';

const NO_WAY_THERE = 1419800042;
const GUARDS = 30032;
const GUARD_BONES = 30115;

/** Takes the player to where a task can be done. */
export class ActivityQuestControl {
  static get ins() {
    return single(ActivityQuestControl);
  }

  private jumpType = 0;
  private jumpCallBack: Handler | null = null;

  /** A guide takes the place of the link; the panels are closed for it. */
  actQuestClickJumpHandler(link?: string | null, guideId = 0, panels: readonly string[] | null = null, buttonId = 0) {
    if (guideId > 0) {
      for (const panel of panels ?? []) UIManager.ins.closeModuleByName(panel);
      GuideControl1.ins._functionGuide(guideId);
    } else if (!link) NoticeControl.ins.addToGeneral(Lan.getLan(NO_WAY_THERE));
    else if (link === 'main') PopManager.ins.closeAllUIBox();
    else followLink(link, (type) => openType(type, buttonId));
  }

  /** For the moment when the screen that the player went to closes. */
  setJumpCloseCallBack(jumpType: number, callback: Handler | null) {
    this.jumpType = jumpType;
    this.jumpCallBack = callback;
  }
  clearJumpCallBack() {
    this.setJumpCloseCallBack(0, null);
  }
  runJumpCallBack() {
    if (this.jumpType) this.jumpCallBack?.run();
    this.clearJumpCallBack();
  }
}

function openType(type: number, buttonId: number) {
  // The bones are a tab of the guards' screen.
  const needsGuards = ButtonSortCfgObj.ins.getIdByType(type)?.id === GUARD_BONES && UIOperUtil.checkOpen(GUARD_BONES);
  if (!needsGuards || UIOperUtil.checkOpen(GUARDS, true)) UIOperUtil.openUIByType(type, null, null, null, buttonId);
}
