/*
 * Passes the server's beast tide messages on to two singletons. The tide's state, the notice of a
 * server reward and the rank lists go into the model, while a challenge result goes to the
 * control.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_BeastTideChallengeResult, SM_BeastTideInfo, SM_BeastTideRank } from 'com/zkProtocol/beasttide';
import { HellRodeControl } from './control/HellRodeControl';
import { HellRodeModel } from './model/HellRodeModel';

export class SM_BeastTideInfoHandler extends BaseHandler<SM_BeastTideInfo> {
  override action() {
    HellRodeModel.ins.setTideInfo(this.message);
  }
}

export class SM_BeastTideServerRewardHandler extends BaseHandler {
  override action() {
    HellRodeModel.ins.noteServerReward();
  }
}

export class SM_BeastTideChallengeResultHandler extends BaseHandler<SM_BeastTideChallengeResult> {
  override action() {
    HellRodeControl.ins.OnFightResult(this.message.result, this.message.rewardItems);
  }
}

export class SM_BeastTideRankHandler extends BaseHandler<SM_BeastTideRank> {
  override action() {
    // The list replaces the one kept for this layer, and other layers keep theirs. It is stored
    // before the event, so that listeners can read it at once.
    HellRodeModel.ins.tideRankObj[this.message.layer] = this.message.rankList;
    HellRodeModel.ins.event('TIDERANK_INFO_UP');
  }
}
