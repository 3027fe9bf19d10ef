import { single } from 'engine';
import { PlatformMiniBase } from './PlatformMiniBase';

/** The bridge to the WeChat and QQ hosts. */
export class PlatformWechat extends PlatformMiniBase {
  static get ins(): PlatformWechat {
    return single(PlatformWechat);
  }
}
