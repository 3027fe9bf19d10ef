import { bool, int, long, map, message, record } from 'com/common/connect/structure/declare';

export class VideoRewardInfoVo extends record({ functionId: int, times: int, cdEndTime: long }) {}

export class CM_VideoRewardInfos extends message(-14902, { functionId: int, cost: bool }) {}
export class SM_VideoRewardInfos extends message(-14901, { funId2info: map(int, VideoRewardInfoVo) }) {}
