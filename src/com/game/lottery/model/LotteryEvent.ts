import { Event } from 'engine';

export class LotteryEvent extends Event {
  data: unknown = null;
}

// Empty: names and values of the draws stand where they are used.
export class LotteryConst {}
export class LotteryParamEnum {}
