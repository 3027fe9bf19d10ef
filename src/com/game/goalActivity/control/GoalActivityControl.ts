import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single } from 'engine';

export class GoalActivityControl extends EventDispatcher<'ON_INFO_CHANGE' | 'JUMP_TO'> {
  // The tabs of the screen.
  static readonly type_rank = 0;
  static readonly type_goal = 1;
  static readonly type_gift_pack = 2;

  static get ins() {
    return single(GoalActivityControl);
  }

  readonly RANK_TYPE = GoalActivityControl.type_rank;
  readonly TASK_TYPE = GoalActivityControl.type_goal;
  readonly GIFT_TYPE = GoalActivityControl.type_gift_pack;

  /** The event that the screen shows. */
  curActivyId = 0;

  /** Shows the tasks of a button's event. */
  OpenGoalActivityPanel(functionId: number) {
    this.curActivyId = ButtonSortCfgObj.ins.getButtonById(functionId)?.activityId[0] ?? this.curActivyId;
    this.openGoalActivityMainPanel(this.TASK_TYPE);
  }
  openGoalActivityMainPanel(tab = -1) {
    UIManager.ins.openModuleByName('sub.goalActivity.view.GoalActivityMainPanel', '', tab);
  }
}
