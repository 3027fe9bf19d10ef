/*
 * Opens and closes the rebirth panels by name and looks up the stage rows around the player's
 * level. The level itself lives in MiracleManualModel, which in turn asks this class for the
 * current and next stage. The two modules import each other, so they use each other only inside
 * methods, once both have loaded.
 */
import type { CONVERTCAREERRESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import { MiracleManualProtocal } from 'com/game/miracleManual/protocal/MiracleManualProtocal';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type { TaskData } from 'com/game/task/model/TaskData';
import { ZkUtil } from 'com/utils/ZkUtil';
import { single } from 'engine';

const mainPanel = 'sub.miracleManual.view.MiracleManualMainPanel';

/** The screens of the rebirth, and the stages around the player's own. */
export class MiracleManualControl {
  static get ins() {
    return single(MiracleManualControl);
  }

  readonly protocol = MiracleManualProtocal.ins;

  OpenMiracleManualMainPanel() {
    // At the last stage the player gets a notice instead. A level without a row of its own does
    // not count as the last, so the panel opens then.
    if (MiracleManualModel.ins.checkIsMax()) ZkUtil.showMsg(NoticeControl.ins.getNoticeConfig(1004304));
    else UIManager.ins.openModuleByName(mainPanel);
  }
  closeMiracleManualMainPanel() {
    UIManager.ins.closeModuleByName(mainPanel);
  }
  OpenMiracleSuccessPanel() {
    UIManager.ins.openModuleByName('sub.miracleManual.view.MiracleManualSuccessPanel');
  }
  openBreakEffectPanel(a: unknown, b: unknown) {
    UIManager.ins.openModuleByName('sub.miracleManual.view.HeroBreakEffectPanel', 'setData', a, b);
  }

  /** The stage that follows. */
  IsExistNextCareer(rebirthLv: number): CONVERTCAREERRESOURCE | undefined {
    // Stages are numbered in steps of one: level 4 looks up row 5. Undefined means that there is
    // no further stage.
    return ConvertResourceCfgObj.ins.GetInfoById(rebirthLv + 1);
  }
  get curConvertCareerResource(): CONVERTCAREERRESOURCE | undefined {
    return ConvertResourceCfgObj.ins.GetInfoById(MiracleManualModel.ins.rebirthLv);
  }
  get nextConvertCareerResource(): CONVERTCAREERRESOURCE | undefined {
    const { curConvertCareerResource: stage } = this;
    // Without a current stage there is no next one either.
    return stage && this.IsExistNextCareer(stage.id);
  }

  /** Shows the player how to do a task. */
  jumpToTask(task: TaskData) {
    this.closeMiracleManualMainPanel();
    GuideControl1.ins._taskClick(task);
  }
}
