import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { AccessUtil } from 'com/utils/AccessUtil';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';
import { commonTips } from './ItemTipsControl';

/** The shop's purchase, the alliance's shop and tasks: they open above the screen where the player is. */
const typesAbove = [2901, 1401, 1402];

/** Takes the player where he gets an item. */
export class AccessControl {
  static get ins() {
    return single(AccessControl);
  }

  jumpGuide(guideId: number, isAllClosed = true) {
    if (isAllClosed) FrameworkGlobal.popmanager.closeAllUIBox();
    GuideControl1.ins._functionGuide(guideId);
  }

  jumpAccess(accessId: number) {
    const access = AccessCfgObj.ins.GetCfg(accessId);
    if (!access) return;
    if (access.guide) {
      this.jumpGuide(access.guide);
      return;
    }
    const target = AccessUtil.getTarget(access);
    if (!UIOperUtil.checkOpen(access.icon, true) || !target) return;
    if (typesAbove.includes(target.type)) UIManager.ins.closeModuleByName(commonTips);
    else FrameworkGlobal.popmanager.closeAllUIBox();
    AccessUtil.openTarget(target);
  }
}
