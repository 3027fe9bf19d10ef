/*
 * Owns the model, the stage table and the red dots of the event, and chooses the current stage
 * again whenever activity records arrive or change. The main activity is settled first, since its
 * resource id selects the stages to choose from.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';
import { MostHeroCfg } from '../model/MostHeroCfg';
import { MostHeroModel } from '../model/MostHeroModel';
import { MostHeroRed } from '../model/MostHeroRed';

const DEEPEST_RANK = 200804;

/** The staged ranking event. Its stage follows the activities' records. */
export class MostHeroControl {
  static get ins() {
    return single(MostHeroControl);
  }

  readonly model = new MostHeroModel();
  readonly cfg = new MostHeroCfg(this.model);
  readonly red: MostHeroRed;

  constructor() {
    ActivityModel.ins.on('INIT_ACTIVITY_INFO', this, this.updateCurrId);
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateCurrId);
    // It listens after the stage has been chosen.
    this.red = new MostHeroRed(this.cfg, this.model);
  }

  updateCurrId() {
    const { model, cfg } = this;
    model.updateMainActId();
    model.updateMainRankId();
    const mainId = model.getMainActId();
    if (mainId <= 0) return;
    // This also refills the map through which updateCurrCfg finds its row.
    const stageId = model.getActId(cfg.getActListByMainAct(mainId));
    if (stageId === undefined) return;
    // The row has to be set before updateCurrActId raises UPDATE_ACTIVITY, or listeners would read
    // the previous stage's row.
    cfg.updateCurrCfg(stageId);
    model.setMaxRank(ConfigValueHelper.getInteger(DEEPEST_RANK));
    model.updateCurrActId(stageId);
  }
}
