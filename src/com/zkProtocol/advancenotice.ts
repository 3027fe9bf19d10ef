import { int, list, message } from 'com/common/connect/structure/declare';

// Preview of functions that open later, with a reward for each.

export class CM_AdvanceNotice extends message(-14821, {}) {}
export class SM_AdvanceNotice extends message(-14822, { gainRewardIdList: list(int) }) {}

export class CM_GainAdvanceNoticeReward extends message(-14823, { advanceNoticeId: int }) {}
export class SM_GainAdvanceNoticeReward extends message(-14824, { advanceNoticeId: int }) {}
