import { pending, single } from 'engine';

/** Red dots that come back every day. */
export class DailyRedModel {
  static get ins() {
    return single(DailyRedModel);
  }

  constructor() {
    pending('DailyRedModel');
  }
}
