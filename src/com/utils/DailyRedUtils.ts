import { pending, single } from 'engine';

export class DailyRedUtils {
  static get ins() {
    return single(DailyRedUtils);
  }

  /** Brings the function's red dot up to date. */
  updateRed(_functionId: number): void {
    return pending('DailyRedUtils.updateRed');
  }
}
