import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_SevenMonstersChallengeResult, SM_SevenMonstersInfo } from 'com/zkProtocol/kelderchellenge';
import type { SM_SevenDesireInfo, SM_SevenDesireReport } from 'com/zkProtocol/sevendesire';
import { KelderChallengeControl } from './KelderChallengeControl';

export class SM_SevenMonstersInfoHandler extends BaseHandler<SM_SevenMonstersInfo> {
  override action() {
    KelderChallengeControl.ins.model.updateInfo(this.message.activityId, this.message.challengedBossIds);
  }
}

export class SM_SevenMonstersChallengeResultHandler extends BaseHandler<SM_SevenMonstersChallengeResult> {
  override action() {
    const { win, tipMesgs, activityId } = this.message;
    KelderChallengeControl.ins.model.updateResult(win, tipMesgs, activityId);
  }
}

export class SM_SevenDesireInfoHandler extends BaseHandler<SM_SevenDesireInfo> {
  override action() {
    KelderChallengeControl.ins.model.updateInfo(this.message.activityId, this.message.finishChallenges);
  }
}

export class SM_SevenDesireReportHandler extends BaseHandler<SM_SevenDesireReport> {
  override action() {
    const { isWin, itemTips, activityId } = this.message;
    KelderChallengeControl.ins.model.updateResult(isWin, itemTips, activityId);
  }
}
