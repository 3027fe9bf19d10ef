import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { CommonTabViewUI } from 'com/ui/commonTabs';
import { CommonTabData } from 'com/utils/CommonTabData';
import type { CommonTabParam, TabCell } from 'com/utils/CommonTabParam';
import type { CommonTabType } from 'com/utils/CommonTabType';
import { ClassUtils, Handler } from 'engine';
import { CommonTabItem } from './CommonTabItem';

const TAB_WIDTH = 170;
const MAX_WIDTH = 590;

/** The bar with the tabs of a family of panels. Each panel of the family has one, with its own tab marked. */
export class CommonTabView extends CommonTabViewUI {
  /** The family it shows. */
  declare tabType: number;
  /** The tabs that are there. */
  declare tabInfos: CommonTabType[];
  /** The panel that shows the bar. */
  declare viewParent: BaseBox | null;
  /** Function of that panel. */
  declare private funcId: number;
  /** The tab whose panel is open or opens. */
  declare private $selectIndex: number;
  /** The list does not show tabs and function yet. */
  declare private $isChanged: boolean;

  protected override $initFields() {
    super.$initFields();
    this.tabType = 0;
    this.tabInfos = [];
    this.viewParent = null;
    this.funcId = 0;
    this.$selectIndex = 0;
    this.$isChanged = false;
  }

  protected override createChildren() {
    super.createChildren();
    const { ui_tabList } = this;
    ui_tabList.scrollDir = 'horizontal';
    ui_tabList.repeatY = 1;
    ui_tabList.isFraming = false;
    ui_tabList.content.mouseThrough = true;
  }

  /** Fills the bar for a panel. */
  updateData(tabType: number, funcId: number, viewParent: BaseBox | null) {
    const { ui_tabList } = this;
    ui_tabList.renderHandler ??= Handler.create(this, this.renderTabHandler, null, false);
    if (tabType !== this.tabType) {
      this.tabInfos = CommonTabData.ins.getInfos(tabType);
      // Cells of another class must not get the former tabs.
      ui_tabList.array = [];
    }
    this.$isChanged ||= tabType !== this.tabType || funcId !== this.funcId;
    this.tabType = tabType;
    this.funcId = funcId;
    this.viewParent = viewParent;
    const { $params: params } = this;
    const openHandler = params?.openHandler;
    if (params && openHandler?.once) params.openHandler = null;
    openHandler?.run();
    ui_tabList.itemTemplate = params?.tabItem ?? CommonTabItem;
    this.$showTabs();
  }

  /** Looks again which tabs are there. */
  updateTab() {
    this.tabInfos = CommonTabData.ins.getInfos(this.tabType);
    this.$isChanged = true;
    this.$showTabs();
  }

  /** Opens the panel of a tab, unless it is the one that shows the bar. */
  selectTab(index: number) {
    const info = this.tabInfos[index];
    if (!info || info.funcId === this.funcId) return;
    this.$selectIndex = index;
    UIManager.ins.openModuleByName(info.uiName, '', ...(info.param ? [info.param] : []));
  }

  /** The same, with the tab scrolled into view first. */
  setSelectTab(index: number) {
    const last = this.tabInfos.length - 1;
    const isNearEnd = index >= last;
    this.ui_tabList.scrollTo(index <= 2 ? 0 : isNearEnd ? last : index - 2);
    this.$selectIndex = index;
    this.selectTab(index);
  }
  leftClick() {
    this.setSelectTab(Math.max(this.$selectIndex - 1, 0));
  }
  rightClick() {
    this.setSelectTab(Math.min(this.$selectIndex + 1, this.tabInfos.length - 1));
  }

  /** Place of the panel's own tab; the first one when it has none. */
  getSelectIndex(): number {
    return Math.max(
      this.tabInfos.findIndex(({ funcId }) => funcId === this.funcId),
      0,
    );
  }

  renderTabHandler(cell: TabCell, index: number) {
    cell.clear();
    cell.updateData(this.ui_tabList.getItem(index), this.$params, this.funcId);
    (cell.ui_click ?? cell).on('click', this, this.mouseTabHandler, [index]);
  }

  /** A tab at the edge of the view brings its neighbours in. */
  mouseTabHandler(index: number) {
    const { startIndex, repeatX } = this.ui_tabList;
    if (index <= startIndex || index > startIndex + repeatX - 2) this.setSelectTab(index);
    else this.selectTab(index);
  }

  /** Takes the bar off its window for good. */
  close() {
    const { ui_tabList } = this;
    for (const cell of ui_tabList.cells) (cell as TabCell).clear();
    ui_tabList.renderHandler?.recover();
    ui_tabList.renderHandler = null;
    this.ui_tabBox.bottom = undefined;
    this.viewParent = null;
    this.removeSelf();
  }

  private get $params(): CommonTabParam | null {
    return CommonTabData.ins.getTabParams(this.tabType);
  }

  private $showTabs() {
    const { ui_tabList, tabInfos } = this;
    const { spaceX } = ui_tabList;
    ui_tabList.width = Math.min((this.$measureTab() + spaceX) * tabInfos.length - spaceX, MAX_WIDTH);
    if (this.$isChanged) ui_tabList.array = tabInfos;
    this.$isChanged = false;
    this.$selectIndex = this.getSelectIndex();
    ui_tabList.selectedIndex = this.$selectIndex;
    ui_tabList.commitMeasure();
    const { startIndex, repeatX } = ui_tabList;
    if (this.$selectIndex < startIndex || this.$selectIndex >= startIndex + repeatX) {
      ui_tabList.scrollTo(this.$selectIndex);
    }
  }

  private $measureTab(): number {
    const TabItem = this.$params?.tabItem;
    if (!TabItem) return TAB_WIDTH;
    const sample = new TabItem();
    const { width } = sample;
    sample.destroy();
    return width;
  }
}

ClassUtils.register('com.game.common.CommonTabView', CommonTabView);
