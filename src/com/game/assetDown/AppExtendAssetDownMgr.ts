import { pending, single } from 'engine';

/** Has the phone app fetch archives of animations. */
export class AppExtendAssetDownMgr {
  static get ins() {
    return single(AppExtendAssetDownMgr);
  }

  Start(): void {
    return pending('AppExtendAssetDownMgr.Start');
  }
}
