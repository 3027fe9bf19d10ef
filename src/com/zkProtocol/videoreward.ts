import { bool, int, long, map, message, record } from 'com/common/connect/structure/declare';

// Rewards for watching a video.

export class VideoRewardInfoVo extends record({
  functionId: int,
  times: int, // used so far
  cdEndTime: long,
}) {}

export class CM_VideoRewardInfos extends message(-14902, {
  functionId: int,
  cost: bool, // pays in place of watching
}) {}

export class SM_VideoRewardInfos extends message(-14901, { funId2info: map(int, VideoRewardInfoVo) }) {}
