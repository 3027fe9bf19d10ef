import { pending, single } from 'engine';

export class NoticeModel {
  static get ins() {
    return single(NoticeModel);
  }

  /** Drops the notices that still wait to be shown. */
  clear(): void {
    return pending('NoticeModel.clear');
  }
}
