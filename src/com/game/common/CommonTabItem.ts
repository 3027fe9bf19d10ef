import 'com/f1/ui/SelectButton';
import 'com/game/reddot/view/Reddot';
import { CommonTabItemUI } from 'com/ui/commonTabs';
import type { CommonTabParam } from 'com/utils/CommonTabParam';
import type { CommonTabType } from 'com/utils/CommonTabType';
import { ZkUtil } from 'com/utils/ZkUtil';

/** A tab of the bar that panels of one family share. */
export class CommonTabItem extends CommonTabItemUI {
  /** The tab it shows. */
  declare info: CommonTabType;

  /** Shows a tab; the one of the panel's own function is marked. */
  updateData(info: CommonTabType, _params: CommonTabParam | null, functionId: number) {
    this.info = info;
    this.ui_bg.mouseEnabled = true;
    this.ui_bg.mouseThrough = false;
    ZkUtil.setTabSelect(this.ui_bg, info.funcId === functionId);
    this.ui_bg.label = info.tabName;
    this.reddot.Bind(info.reddotTypes);
  }

  /** For tabs of other looks: the red dot follows its paths by itself. */
  updateRed() {}
  clear() {}
}
