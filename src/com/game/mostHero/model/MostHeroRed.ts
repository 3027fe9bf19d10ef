/*
 * Sets the task and gift dots from the activity records. The task dot goes by the task type in the
 * current stage's row, the gift dot by the activity type that the model holds, so both depend on
 * the stage having been chosen.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { MostHeroCfg } from './MostHeroCfg';
import type { MostHeroModel } from './MostHeroModel';

/** The red dots of the current stage. */
export class MostHeroRed {
  constructor(
    private readonly cfg: MostHeroCfg,
    private readonly model: MostHeroModel,
  ) {
    ActivityModel.ins.on('UPDATE_ACTIVITY_TASK', this, this.updateTaskRed);
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateGiftRed);
  }

  updateTaskRed() {
    const stage = this.cfg.currCfg;
    // Without a current stage the dot is switched off rather than left as it was.
    const isRed = stage !== null && ActivityModel.ins.checkCanReceive(stage.activityTaskType);
    ReddotControl.ins.SetValue(ReddotConst.MostHero_Task, isRed);
  }
  updateGiftRed() {
    ReddotControl.ins.SetValue(
      ReddotConst.MostHero_Gifg,
      ActivityModel.ins.getActGiftPackageRed(this.model.currActType),
    );
  }
}
