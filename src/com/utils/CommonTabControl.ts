import type { BaseBox } from 'com/f1/ui/BaseBox';
import { BaseBoxCommonUiHelper } from 'com/f1/ui/BaseBoxCommonUiHelper';
import { UIManager } from 'com/f1/ui/UIManager';
import type { CommonTabView } from 'com/game/common/CommonTabView';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { type Handler, single } from 'engine';
import { CommonTabData } from './CommonTabData';

/** The tab bar that panels of one family share. */
export class CommonTabControl {
  static get ins() {
    return single(CommonTabControl);
  }

  /** The bar filled last. */
  commonTabView: CommonTabView | null = null;

  /** Shows the bar of a function's family on its panel; without a family it is hidden. */
  openCommonTab(functionId: number, panel: BaseBox) {
    const bar = BaseBoxCommonUiHelper.getCommonTab(panel) as CommonTabView | null;
    if (!bar) return;
    const info = functionId > 0 ? CommonTabData.ins.getInfo(functionId) : null;
    bar.visible = info !== null;
    if (!info) return;
    this.commonTabView = bar;
    bar.updateData(info.tabType, functionId, panel);
  }

  /** Opens a panel of the family: the one whose class the chooser names, else the first with a red dot. */
  openViewByTabType(tabType: number, chooser: Handler | null = null) {
    const infos = CommonTabData.ins.getInfos(tabType);
    const usual = infos.find(({ reddotTypes }) => this.isHasRed(reddotTypes)) ?? infos[0];
    const name = chooser ? (chooser.runWith(infos) as string) : usual?.uiName;
    if (name) UIManager.ins.openModuleByName(name);
  }

  isHasRed(paths: readonly string[] | null): boolean {
    return (paths ?? []).some((path) => ReddotControl.ins.GetValue(path) > 0);
  }

  /** Has the bar look again which tabs are there. */
  updateTab(tabType: number) {
    if (this.commonTabView?.tabType === tabType) this.commonTabView.updateTab();
  }
}
