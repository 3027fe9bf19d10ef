import { message } from 'com/common/connect/structure/declare';

// Reward for coming from the host's side bar.

export class CM_DouYinSideReward extends message(3921, {}) {}
