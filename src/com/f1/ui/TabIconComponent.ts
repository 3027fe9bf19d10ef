import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { textFont } from 'com/utils/fonts';
import { Box, type Handler, Image, Label } from 'engine';

/** A tab, as the owner describes it; the strip adds what the last three lines name. */
export interface IconTab {
  id: number;
  txt: string;
  /** Height. */
  h: number;
  /** False: only a label. */
  hasIcon?: boolean;
  fontSize?: number;
  /** Moves icon and label out of the middle. */
  centerX?: number;
  centerY?: number;
  box?: Box;
  selectedSkin?: string;
  unSelectedSkin?: string;
}

const TAP_SOUND = 1001;
const NEW_COLOR = '#48565D';
const STROKE = 4;
const RED_TIP = { fromRight: 24, aboveLabel: 13, aboveEmptyLabel: 20 };

/** For the first tab, those between, and the last; a single tab is the last. */
const usualSkins = ['zk_comp/btn_tab_bg2.png', 'zk_comp/btn_tab_bg4.png', 'zk_comp/btn_tab_bg6.png'];
const usualDarkSkins = ['zk_comp/btn_tab_bg1.png', 'zk_comp/btn_tab_bg3.png', 'zk_comp/btn_tab_bg5.png'];
const usualGrids = ['0,10,0,25', '8,8,8,8', '0,25,0,10'];

/** By the number of tabs. */
const usualWidths = [[], [242], [242, 242], [163, 164, 163], [127, 127, 127, 127], [100, 100, 101, 100, 100]];

/** A strip of tabs with icons and red tips. */
export class TabIconComponent extends Box {
  /** Skins and grids for the first tab, those between, and the last. */
  declare skinSource: string[] | null;
  declare skinDarkSource: string[] | null;
  declare sizeGridArr: string[] | null;
  /** Colours by tab, in place of the common ones. */
  declare selectedTxtColorArr: string[] | null;
  declare unSelectedTxtColorArr: string[] | null;
  declare selectedTxtStrokeColorArr: string[] | null;
  declare unSelectedTxtStrokeColorArr: string[] | null;
  declare selectedTxtColor: string;
  declare unSelectedTxtColor: string;
  /** Pixels between tabs, and between icon and label. */
  declare tabSpace: number;
  declare iconSpace: number;
  /** Font sizes of one, two, and more tabs. */
  declare size_big: number;
  declare size_small: number;
  declare size_small_fontSize: number;
  declare iconWidth: number;
  declare iconHeight: number;
  /** Gets (index, id) of the new tab. */
  declare updateFun: Handler | null;
  /** Gets the index of a tapped tab; false refuses. */
  declare canClickTabHandler: Handler | null;
  /** False: the owner answers taps with `activeChangeTab`. */
  declare refreshTab: boolean;
  declare private $tabs: IconTab[];
  declare private curId: number;
  declare private $widths: readonly number[];
  declare private $redTips: Map<number, boolean>;

  protected override $initFields() {
    super.$initFields();
    this.skinSource = null;
    this.skinDarkSource = null;
    this.sizeGridArr = null;
    this.selectedTxtColorArr = null;
    this.unSelectedTxtColorArr = null;
    this.selectedTxtStrokeColorArr = null;
    this.unSelectedTxtStrokeColorArr = null;
    this.selectedTxtColor = '#48565d';
    this.unSelectedTxtColor = '#557082';
    this.tabSpace = 0;
    this.iconSpace = 0;
    this.size_big = 24;
    this.size_small = 22;
    this.size_small_fontSize = 18;
    this.iconWidth = 34;
    this.iconHeight = 32;
    this.updateFun = null;
    this.canClickTabHandler = null;
    this.refreshTab = true;
    this.$tabs = [];
    this.curId = 0;
    this.$widths = [];
    this.$redTips = new Map();
  }

  get source(): IconTab[] {
    return this.$tabs;
  }
  /** Makes all tabs anew; none is marked before the first selection. */
  set source(tabs: IconTab[]) {
    this.$tabs = tabs;
    this.$removeTabs();
    tabs.forEach((tab, index) => {
      this.createTab(index, tab);
      this.layoutTab(tab);
    });
    this.layout();
  }

  createTab(index: number, tab: IconTab) {
    const { length } = this.$tabs;
    const place = index === length - 1 ? 2 : Math.min(index, 1);
    tab.unSelectedSkin = (this.skinDarkSource ?? usualDarkSkins)[place];
    tab.selectedSkin = (this.skinSource ?? usualSkins)[place];
    const widths = this.$widths.length === length ? this.$widths : usualWidths[length];
    const ground = new Image();
    ground.name = 'bgImg';
    Object.assign(ground, { width: widths?.[index], height: tab.h, skin: tab.unSelectedSkin });
    ground.sizeGrid = (this.sizeGridArr ?? usualGrids)[place];

    const label = new Label();
    const usualSize = [this.size_big, this.size_small][length - 1] ?? this.size_small_fontSize;
    const look = { font: textFont, fontSize: tab.fontSize ?? usualSize, color: NEW_COLOR };
    Object.assign(label, { name: 'nameLab', ...look, text: tab.txt });

    const smallBox = new Box();
    smallBox.name = 'smallBox';
    if (this.showIcon(tab)) {
      const icon = smallBox.addChild(new Image());
      icon.name = 'iconImg';
      Object.assign(icon, { width: this.iconWidth, height: this.iconHeight, skin: iconOf(tab.id, true) });
    }
    smallBox.addChild(label);

    const redTip = new Image();
    redTip.name = `redTipsImg${tab.id}`;
    redTip.skin = 'skins/skins_red.png';
    redTip.visible = this.getRedTipsById(tab.id);

    tab.box = this.addChild(new Box());
    tab.box.name = String(tab.id);
    for (const part of [ground, smallBox, redTip]) tab.box.addChild(part);
    tab.box.on('click', this, this.$onTap, [tab]);
  }

  /** Puts icon and label into the middle of the tab, and the red tip into its corner. */
  layoutTab(tab: IconTab) {
    const { ground, smallBox, label, icon, redTip } = partsOf(tab);
    const height = Math.max(label.height, icon?.height ?? 0);
    label.x = icon ? icon.width + this.iconSpace : 0;
    label.y = (height - label.height) / 2;
    if (icon) icon.y = (height - icon.height) / 2;
    smallBox.setSize(label.x + label.width, height);
    smallBox.x = (ground.width - smallBox.width) / 2 + (tab.centerX ?? 0);
    smallBox.y = (ground.height - height) / 2 + (tab.centerY ?? 0);
    redTip.x = ground.width - RED_TIP.fromRight;
    redTip.y = label.y - (label.text ? RED_TIP.aboveLabel : RED_TIP.aboveEmptyLabel);
  }

  layout() {
    let x = 0;
    for (const tab of this.$tabs) {
      tab.box!.x = x;
      x += partsOf(tab).ground.width + this.tabSpace;
    }
  }

  /** Marks the current tab. */
  updateTab() {
    this.$tabs.forEach((tab, i) => {
      const isCurrent = tab.id === this.curId;
      const { ground, label, icon } = partsOf(tab);
      ground.skin = (isCurrent ? tab.selectedSkin : tab.unSelectedSkin)!;
      if (icon) icon.skin = iconOf(tab.id, isCurrent);
      const colors = isCurrent ? this.selectedTxtColorArr : this.unSelectedTxtColorArr;
      const strokeColors = isCurrent ? this.selectedTxtStrokeColorArr : this.unSelectedTxtStrokeColorArr;
      label.color = colors?.[i] || (isCurrent ? this.selectedTxtColor : this.unSelectedTxtColor);
      const strokeColor = strokeColors?.[i];
      label.stroke = strokeColor ? STROKE : 0;
      if (strokeColor) label.strokeColor = strokeColor;
    });
  }

  activeChangeTab(index: number, isTold = true) {
    const tab = this.$tabs[index];
    if (!tab) return;
    this.curId = tab.id;
    if (isTold) this.updateFun?.runWith([index, tab.id]);
    this.updateTab();
  }

  getIndexById(id: number): number {
    return Math.max(
      this.$tabs.findIndex((tab) => tab.id === id),
      0,
    );
  }

  setTextById(id: number, text: string) {
    this.setTextByIdx(
      this.$tabs.findIndex((tab) => tab.id === id),
      text,
    );
  }
  setTextByIdx(index: number, text: string) {
    const tab = this.$tabs[index];
    if (!tab) return;
    partsOf(tab).label.text = text;
    this.layoutTab(tab);
  }

  /** Also for a tab that is still to come. */
  setRedTipsById(id: number, isShown: boolean) {
    this.$redTips.set(id, isShown);
    const tab = this.$tabs.find((each) => each.id === id);
    if (tab) partsOf(tab).redTip.visible = isShown;
  }
  getRedTipsById(id: number): boolean {
    return this.$redTips.get(id) ?? false;
  }

  /** Widths by tab, for the next `source` with as many tabs. */
  setWidthArr(widths: readonly number[]) {
    this.$widths = widths;
  }
  /** The first two values mean nothing. */
  setIconSize(_x: number, _y: number, height: number, width: number) {
    this.iconHeight = height;
    this.iconWidth = width;
  }
  showIcon({ hasIcon }: IconTab): boolean {
    return hasIcon !== false;
  }

  /** Empties the owner's list too. */
  clear() {
    this.$tabs.length = 0;
    this.updateFun = null;
    this.canClickTabHandler = null;
    this.curId = -1;
    this.$redTips.clear();
    this.$removeTabs();
  }

  private $removeTabs() {
    for (const box of [...this._children]) box.destroy();
  }

  private $onTap(tab: IconTab) {
    GSoundManager.ins.playSound(TAP_SOUND);
    if (tab.id === this.curId) return;
    const index = this.$tabs.indexOf(tab);
    if (this.canClickTabHandler?.runWith(index) === false) return;
    this.updateFun?.runWith([index, tab.id]);
    if (!this.refreshTab) return;
    this.curId = tab.id;
    this.updateTab();
  }
}

function iconOf(id: number, isLit: boolean): string {
  return `art/res/tabIcon/tab_icon_${id}_${isLit ? 1 : 2}.png`;
}

function partsOf({ id, box }: IconTab) {
  const smallBox = box!.getChildByName('smallBox') as Box;
  return {
    smallBox,
    ground: box!.getChildByName('bgImg') as Image,
    redTip: box!.getChildByName(`redTipsImg${id}`) as Image,
    label: smallBox.getChildByName('nameLab') as Label,
    icon: smallBox.getChildByName('iconImg') as Image | null,
  };
}
