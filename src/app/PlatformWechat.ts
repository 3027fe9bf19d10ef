import { pending, single } from 'engine';
import { PlatformMiniBase, type SubscriptionSettings } from './PlatformMiniBase';

/** The bridge to the WeChat and QQ hosts. */
export class PlatformWechat extends PlatformMiniBase {
  static get ins(): PlatformWechat {
    return single(PlatformWechat);
  }

  /** Notes the activity that a link into the game names. */
  setActivity(_query: Record<string, string> | undefined): void {
    return pending('PlatformWechat.setActivity');
  }
  wxGetSetting(_done: (settings: SubscriptionSettings) => void): void {
    return pending('PlatformWechat.wxGetSetting');
  }
}
