import { int, list, message } from 'com/common/connect/structure/declare';

export class CM_AdvanceNotice extends message(-14821, {}) {}
export class SM_AdvanceNotice extends message(-14822, { gainRewardIdList: list(int) }) {}

export class CM_GainAdvanceNoticeReward extends message(-14823, { advanceNoticeId: int }) {}
export class SM_GainAdvanceNoticeReward extends message(-14824, { advanceNoticeId: int }) {}
