/*
 * Passes the messages of the dispel event on to its models, or to the control when a reward panel
 * has to open. Some writes do more than store: setting the score fires an event and checks the
 * button. Task lists and the next item time are plain fields, so the task handlers ask for the
 * button check themselves.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type {
  SM_EvilMonsterDispelInfo,
  SM_EvilMonsterReward,
  SM_EvilMonsterScoreUpdate,
  SM_EvilMonsterTimeUpdate,
  SM_EvilMonsterUpdate,
} from 'com/zkProtocol/evilmonsterdispel';
import type { SM_EliteMonsterRechargeTaskInfo, SM_EliteMonsterTaskInfo } from 'com/zkProtocol/modeltask';
import { timer } from 'engine';
import { QuirkyExperienceControl } from './control/QuirkyExperienceControl';
import { QuirkyExperienceModel } from './model/QuirkyExperienceModel';
import { QuirkyMissionModel } from './model/QuirkyMissionModel';
import { QuirkyRechargeModel } from './model/QuirkyRechargeModel';

const REFRESHED_NOTICE = 1003117;
/** A later update is not taken for the answer to a refresh. */
const REFRESH_WAIT_MS = 3000;

export class SM_EvilMonsterDispelInfoHandler extends BaseHandler<SM_EvilMonsterDispelInfo> {
  override action() {
    QuirkyExperienceModel.ins.initBaseInfos(this.message);
  }
}

export class SM_EvilMonsterUpdateHandler extends BaseHandler<SM_EvilMonsterUpdate> {
  override action() {
    const model = QuirkyExperienceModel.ins;
    // The time is read and then cleared, so one request can bring one notice at most, and a late
    // answer uses it up too.
    const askedAt = model.refreshEvilTime;
    model.refreshEvilTime = 0;
    // Asked at 10000, an update at 12999 brings the notice and one at 13000 does not. The test for
    // 0 matters early on, when the clock itself is below 3000 and no request would look like a
    // recent one.
    if (askedAt !== 0 && timer.currTimer - askedAt < REFRESH_WAIT_MS) NoticeControl.ins.noticeConfig(REFRESHED_NOTICE);
    model.updateEvilMonsterInfos(this.message);
  }
}

export class SM_EvilMonsterScoreUpdateHandler extends BaseHandler<SM_EvilMonsterScoreUpdate> {
  override action() {
    QuirkyExperienceModel.ins.score = this.message.score;
  }
}

export class SM_EvilMonsterTimeUpdateHandler extends BaseHandler<SM_EvilMonsterTimeUpdate> {
  override action() {
    // This is a plain field: no event is fired, so a screen sees the new time when it next reads
    // it.
    QuirkyExperienceModel.ins.nextTime = this.message.nextItemTime;
  }
}

export class SM_EvilMonsterRewardHandler extends BaseHandler<SM_EvilMonsterReward> {
  override action() {
    QuirkyExperienceControl.ins.openRewardPanel(this.message);
  }
}

export class SM_EliteMonsterTaskInfoHandler extends BaseHandler<SM_EliteMonsterTaskInfo> {
  override action() {
    QuirkyMissionModel.ins.InitTaskInfos(this.message.tasks);
    QuirkyExperienceModel.ins.checkMainButtonRed();
  }
}

export class SM_EliteMonsterRechargeTaskInfoHandler extends BaseHandler<SM_EliteMonsterRechargeTaskInfo> {
  override action() {
    QuirkyRechargeModel.ins.tasks = this.message.tasks;
    QuirkyExperienceModel.ins.checkMainButtonRed();
  }
}
