import type { BaseBox } from 'com/f1/ui/BaseBox';
import { pending, single } from 'engine';

/** The tab strip that panels of one family share. */
export class CommonTabControl {
  static get ins() {
    return single(CommonTabControl);
  }

  /** Shows the strip of a function on its panel; 0 hides it. */
  openCommonTab(_functionId: number, _panel: BaseBox): void {
    return pending('CommonTabControl.openCommonTab');
  }
}
