import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { FunctionOpenRedUtils } from 'com/utils/FunctionOpenRedUtils';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';

const massWarorder = 31223;
const dezarIntro = 31301;

/** Keeps the dots that come once with every run of an activity. While function or activity is closed they stay. */
export class FunctionOpenRedModel {
  static get ins() {
    return single(FunctionOpenRedModel);
  }

  /** Function → path of its dot. */
  private readonly funcIdSet = new Map<number, string>([
    [massWarorder, ReddotConst.ALLIANCE_MASS_WARORDER_OPEN],
    [dezarIntro, ReddotConst.GLAZED_PAGODA_DEZAR_INTRO],
  ]);
  /** Activity → function. */
  private readonly actIdSet = new Map<number, number>([
    [10160, massWarorder],
    [10321, dezarIntro],
  ]);

  constructor() {
    gameBus.on('UP_FUNCTION_OPEN', this, this.updateFuncOpenRedByFuncList);
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateFuncOpenRedByActId);
    ActivityModel.ins.on('INIT_ACTIVITY_INFO', this, this.updateFunctionOpenRedForce);
    this.updateFunctionOpenRedForce();
  }

  updateFuncOpenRedByFuncList(functionIds: readonly number[]) {
    for (const id of functionIds) if (this.isOpen(id)) this.updateDot(id);
  }
  updateFuncOpenRedByFuncId(functionId: number) {
    if (!this.isOpen(functionId)) return;
    const activityId = ButtonSortCfgObj.ins.getActIdByButton(functionId);
    if (ActivityModel.ins.checkActIdOpen(activityId)) this.updateDot(functionId);
  }
  updateFuncOpenRedByActId(activityId: number) {
    const functionId = this.actIdSet.get(activityId);
    if (!functionId || !this.isOpen(functionId)) return;
    if (ActivityModel.ins.checkActIdOpen(activityId)) this.updateDot(functionId);
  }
  updateFunctionOpenRedForce() {
    this.updateFuncOpenRedByFuncId(massWarorder);
  }

  private isOpen(functionId: number): boolean {
    return this.funcIdSet.has(functionId) && UIOperUtil.checkOpen(functionId, false);
  }
  private updateDot(functionId: number) {
    const path = this.funcIdSet.get(functionId) as string;
    ReddotControl.ins.SetValue(path, FunctionOpenRedUtils.ins.checkRed([functionId]));
    if (functionId === massWarorder) BadgeMgr.ins.updateBadgeState(BadgeEnum.ALLIANCE_MASS_WARORDER_OPEN);
  }
}
