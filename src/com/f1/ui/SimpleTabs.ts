import { GameButton } from 'com/common/component/GameButton';
import { LangType } from 'com/lan/LangType';
import { type Button, type Handler, Sprite, type Tab } from 'engine';
import { BaseBox } from './BaseBox';

type TabButton = Button | GameButton;
/** What the selected button gets, and what the others get. */
type Pair<Value> = readonly [Value, Value];

/** Its labels take two lines in other languages. */
const HIGH_SKIN = 'skins/skins_tab_style_3.png';
const HIGH = 70;

/** Shows one of several views in a container, as a tab bar or buttons tell. Views are made when first selected. */
export class SimpleTabs {
  /** The view on show. */
  curView: Sprite | null = null;
  /** Whether a tap on a button selects. */
  checkCanSel = true;
  /** Gets the index of each tapped button. */
  clickHandler: Handler | null = null;
  selectSize: Pair<number> | null = null;
  selectPadding: Pair<string> | null = null;
  private _selectIndex = -1;
  private readonly views: (Sprite | undefined)[] = [];

  constructor(
    private readonly container: Sprite,
    private readonly tabBar: Tab | null = null,
    private readonly viewClasses: readonly (new () => Sprite)[] | null = null,
    private readonly buttons: readonly TabButton[] | null = null,
    _skins: readonly string[] | null = null,
    private readonly readyViews: readonly unknown[] | null = null,
  ) {
    buttons?.forEach((button, index) => {
      button.on('click', this, this.onButton, [index]);
    });
  }

  get selectIndex(): number {
    return this._selectIndex;
  }

  /** Forced, the selected view closes and opens again. */
  select(index: number, isForced = false) {
    const count = (this.viewClasses ?? this.readyViews ?? []).length;
    if (!(index >= 0 && index < count) || (index === this._selectIndex && !isForced)) return;
    this.tabBar?.setIndexQuietly(index);
    this.tabBar?.on('change', this, this.onTabBar);
    this.markButton(index);
    this.closeView();
    this._selectIndex = index;
    this.curView = this.viewOf(index);
    if (this.curView) this.container.addChild(this.curView);
    if (this.curView instanceof BaseBox) this.curView.open();
    this.container.event('tab_change', [index]);
  }

  close() {
    this.closeView();
    this._selectIndex = -1;
  }

  private viewOf(index: number): Sprite | null {
    const ViewClass = this.viewClasses?.[index];
    const ready = this.readyViews?.[index];
    this.views[index] ??= ViewClass ? new ViewClass() : ready instanceof Sprite ? ready : undefined;
    return this.views[index] ?? null;
  }

  private closeView() {
    if (this.curView instanceof BaseBox) this.curView.close();
    this.curView?.removeSelf();
    this.curView = null;
  }

  private onTabBar() {
    this.select(this.tabBar!.selectedIndex);
  }

  private onButton(index: number) {
    this.clickHandler?.runWith(index);
    if (!this.checkCanSel || index === this._selectIndex) return;
    this.markButton(index);
    this.select(index);
  }

  private markButton(index: number) {
    this.buttons?.forEach((button, i) => {
      const isSelected = i === index;
      const kind = isSelected ? 0 : 1;
      button.selected = isSelected;
      const { skin } = button instanceof GameButton ? button.btn : button;
      if (skin === HIGH_SKIN && !LangType.checkShowType(1)) button.height = HIGH;
      if (this.selectSize) button.labelSize = this.selectSize[kind];
      if (this.selectPadding) button.labelPadding = this.selectPadding[kind];
    });
  }
}
