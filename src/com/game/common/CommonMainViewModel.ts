import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import { CommonTabControl } from 'com/utils/CommonTabControl';
import type { CommonTabType } from 'com/utils/CommonTabType';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type Button, type Event, Handler, type List, type Node } from 'engine';

/** A screen with a list of tabs and a place for their panels. */
interface MainView {
  viewPanel: Node;
  commonTab: List;
  title: string;
  readonly openParam: any;
}

/** Shows the panels of a screen's tabs inside the screen. */
export class CommonMainViewModel {
  readonly ui_panel: Node;
  readonly ui_tab: List;
  /** Function → its tab. */
  tabObj: Record<number, CommonTabType> = {};
  tabList: readonly CommonTabType[] = [];
  seletIndex = 0;
  /** Class name → the panel made for it. */
  readonly viewMap = new Map<string, BaseBox>();
  currView: BaseBox | null = null;
  /** Runs with the tab after each selection. */
  selectHandler: Handler | null = null;
  /** A selection scrolls the list of tabs. */
  isMoveTab = false;
  canSelect = true;
  /** The tab whose panel is to show. Panels come late while the link is down. */
  private wantedTab: CommonTabType | null = null;

  constructor(readonly ui_mainView: MainView) {
    this.ui_panel = ui_mainView.viewPanel;
    this.ui_tab = ui_mainView.commonTab;
    this.ui_tab.renderHandler = Handler.create(this, this.tabRenderHandler, null, false);
    this.ui_tab.mouseHandler = Handler.create(this, this.tabMouseHandler, null, false);
  }

  setTab(functionId: number, tabs: Record<number, CommonTabType>) {
    this.tabObj = tabs;
    this.updateTabByFuncId(functionId);
  }
  /** Shows the tabs that the button table names for the function, else all. */
  updateTabByFuncId(functionId: number) {
    const named = ButtonSortCfgObj.ins.getButtonById(functionId)?.twoButton ?? [];
    this.setTabs(named.length > 0 ? named.flatMap((id) => this.tabObj[id] ?? []) : Object.values(this.tabObj));
  }
  setTabs(tabs: readonly CommonTabType[]) {
    this.tabList = tabs;
    this.ui_tab.array = [...tabs];
  }

  /** A negative index selects by red dot. */
  openView(index: number) {
    if (index >= 0) this.tabSelect(index);
    else this.openViewByRed();
  }
  openViewById(functionId?: number) {
    if (functionId) this.selectFirst((tab) => tab.funcId === functionId);
    else this.openViewByRed();
  }
  openViewByRed() {
    this.selectFirst((tab) => this.isHasRed(tab.reddotTypes));
  }

  tabSelect(index: number) {
    if (!this.canSelect) return;
    this.seletIndex = index;
    const tab = this.tabList[index];
    if (!tab) return;
    FrameworkGlobal.popmanager.closeView(this.currView);
    this.currView = null;
    this.ui_mainView.title = nameOf(tab);
    this.wantedTab = tab;
    if (this.viewMap.has(tab.uiName)) this.showPanel(tab);
    else ModuleUtil.ins.loadJsByClass(tab.uiName, Handler.create(this, this.onPanelMade, [tab]));
    this.ui_tab.refresh();
    this.selectHandler?.runWith([tab]);
    if (this.isMoveTab) this.ui_tab.scrollTo(Math.max(index - 1, 0));
  }

  tabMouseHandler(event: Event, index: number) {
    if (event.type === 'click') this.tabSelect(index);
  }
  tabRenderHandler(cell: Node, index: number) {
    const tab = this.tabList[index];
    if (!tab) return;
    const button = cell.getChildByName('selectImg') as Button | null;
    if (button) {
      button.label = nameOf(tab);
      ZkUtil.setTabSelectEx(button, index === this.seletIndex);
    }
    (cell.getChildByName('reddot') as Reddot | null)?.Bind(tab.reddotTypes);
  }

  isHasRed(paths: readonly string[]): boolean {
    return CommonTabControl.ins.isHasRed(paths);
  }

  /** Closes the panels; the next selection makes new ones. */
  clearView() {
    for (const view of this.viewMap.values()) if (view.$isWanted) view.close();
    this.viewMap.clear();
    this.wantedTab = null;
    this.currView = null;
  }

  private onPanelMade(tab: CommonTabType, panel: BaseBox) {
    if (tab !== this.wantedTab || this.currView) return;
    this.viewMap.set(tab.uiName, panel);
    this.showPanel(tab);
  }
  private showPanel({ uiName, param }: CommonTabType) {
    const { openParam } = this.ui_mainView;
    const args = param ? param.concat(openParam) : openParam;
    this.currView = FrameworkGlobal.popmanager.openView(uiName, this.ui_panel, args, this.viewMap.get(uiName));
  }

  private selectFirst(isWanted: (tab: CommonTabType) => boolean) {
    this.tabSelect(Math.max(this.tabList.findIndex(isWanted), 0));
  }
}

function nameOf({ funcId, tabName }: CommonTabType): string {
  return ButtonSortCfgObj.ins.getButtonById(funcId)?.name || tabName;
}
