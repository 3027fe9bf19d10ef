import { message } from 'com/common/connect/structure/declare';

export class CM_DouYinSideReward extends message(3921, {}) {}
