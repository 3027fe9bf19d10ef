import { single } from 'engine';

export class AdvanceNoticeModel {
  static get ins() {
    return single(AdvanceNoticeModel);
  }

  /** The previews whose reward the player has taken. */
  readonly gainRewardIdObj: Record<number, boolean | undefined> = {};
}
