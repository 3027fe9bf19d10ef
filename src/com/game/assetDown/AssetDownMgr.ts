import { pending, single } from 'engine';

/** Fetches files in the background that the player will need soon. */
export class AssetDownMgr {
  static get ins() {
    return single(AssetDownMgr);
  }

  Start(): void {
    return pending('AssetDownMgr.Start');
  }
}
