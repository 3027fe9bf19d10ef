import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { QuirkyExperienceModel } from 'com/game/quirkyExperience/model/QuirkyExperienceModel';
import type {
  SM_GainActivityScoreReward,
  SM_GainActivityScoreRewardAll,
  SM_UpdateActivityScore,
} from 'com/zkProtocol/activity';
import type { SM_TaskScore } from 'com/zkProtocol/modeltask';

export class SM_GainActivityScoreRewardHandler extends BaseHandler<SM_GainActivityScoreReward> {
  override action() {
    ActivityModel.ins.updateScoreRewardInfos(this.message);
  }
}

export class SM_GainActivityScoreRewardAllHandler extends BaseHandler<SM_GainActivityScoreRewardAll> {
  override action() {
    ActivityModel.ins.updateScoreAllRewardInfos(this.message);
  }
}

export class SM_UpdateActivityScoreHandler extends BaseHandler<SM_UpdateActivityScore> {
  override action() {
    ActivityModel.ins.updateScoreInfos(this.message);
  }
}

export class SM_TaskScoreHandler extends BaseHandler<SM_TaskScore> {
  override action() {
    QuirkyExperienceModel.ins.taskScore = this.message.score;
    QuirkyExperienceModel.ins.event('UPDATE_TASK_SCORE');
  }
}
