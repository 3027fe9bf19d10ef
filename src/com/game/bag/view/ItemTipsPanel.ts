/*
 * Builds a tips window out of a head, a scrolling description, a box below and the ways to get the
 * item. `setData` stores the request and draws it at once if the window is open; otherwise
 * `onOpen` does so later. `$update` then takes down the former item, fills head and content, sets
 * the heights and lastly places the ways, which need the final height. A handler from
 * `ItemTipsFactory` can supply the content, the box below and the ways instead of the usual ones.
 * Texts taken down are kept in an idle list for the next item.
 */
import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { LevelShowCfgObj } from 'ResourceSystem/data/LevelShowCfgObj';
import { App } from 'app';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { GetPopBox } from 'com/game/bag/item/GetPopBox';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import type { AccessWay } from 'com/game/getWin/control/GetPopWinControl';
import { UserObj } from 'com/game/model/UserObj';
import { Lan } from 'com/lan/Lan';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { TipsHelper } from 'com/utils/TipsHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { inOwnWords } from 'com/utils/zkutil/texts';
import type { Box, Button, HTMLDivElement, Image, Node, Panel, ViewDescription } from 'engine';
import type { BaseItem } from './BaseItem';
import { type ItemTipsBaseHandler, ItemTipsFactory } from './ItemTipsFactory';

const width = 410;
const headHeight = 110;
const mostContentHeight = 640;
const needsLevel = 13502;
const grey = '#929aa1';
const red = '#ff2c3b';

/** Tells what an item is, and how to get it. */
export class ItemTipsPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 395, height: 300 },
    child: [
      {
        type: 'Image',
        props: { var: 'bg', width, skin: 'comm/content3.png', sizeGrid: '35,35,33,35', mouseEnabled: true },
      },
      { type: 'Box', props: { var: 'wayHolder' } },
      { type: 'Box', props: { var: 'topBox', y: 4 } },
      { type: 'Box', props: { var: 'bottomBox', y: 4 } },
      {
        type: 'Panel',
        props: { var: 'scrollPanel', y: headHeight, width, scrollDir: 'vertical', cacheAs: 'bitmap' },
      },
      { type: 'BaseItem', props: { var: 'headItem', runtime: 'com.game.bag.view.BaseItem', x: 30, y: 13 } },
      {
        type: 'Button',
        props: { var: 'closeBtn', x: 372, y: -12, skin: 'comm/btn_close_1.png', stateNum: 1, soundId: 1004 },
      },
    ],
  };

  declare bg: Image;
  declare wayHolder: Box;
  declare topBox: Box;
  declare bottomBox: Box;
  declare scrollPanel: Panel;
  declare headItem: BaseItem;
  declare closeBtn: Button;
  declare protected itemId: number;
  /** What the opener says of the item. */
  declare protected $itemRecord: any;
  declare protected $extraData: any;
  declare protected $tipsType: number;
  declare protected $areWaysShown: boolean;
  /** An item was given before the window was open. */
  declare private $isItemWaiting: boolean;
  declare private $nameText: HTMLDivElement;
  declare private $ways: readonly AccessWay[];
  declare private $wayBox: GetPopBox | null;
  declare private $special: ItemTipsBaseHandler | null;
  declare private $shownTexts: HTMLDivElement[];
  declare private $idleTexts: HTMLDivElement[];

  /**
   * The fields are only declared, which creates nothing at run time, so their starting values come
   * from here.
   */
  protected override $initFields() {
    super.$initFields();
    this.layerKind = 700;
    this.itemId = 0;
    this.$itemRecord = null;
    this.$extraData = null;
    this.$tipsType = -1;
    this.$isItemWaiting = false;
    this.$ways = [];
    this.$wayBox = null;
    this.$areWaysShown = false;
    this.$special = null;
    this.$shownTexts = [];
    this.$idleTexts = [];
  }

  /** The window has no frame that would bring one. */
  override get closeButton(): Button {
    return this.closeBtn;
  }

  override onFirstLoad() {
    // Made without the two lists, so `$clearItem` leaves it alone and `$showHead` rewrites the
    // same text for each item.
    this.$nameText = TipsHelper.createText(this.topBox, 124, 6, '#ffffff', '#000000', '', 'left', null, null, 24, 240);
  }
  override onOpen() {
    // Without a waiting item nothing is drawn, so opening first and calling `setData` afterwards
    // looks up no id 0.
    if (this.$isItemWaiting) this.$update();
  }
  override onClose() {
    this.$clearItem();
    this.$wayBox?.destroy();
    this.$wayBox = null;
    this.$areWaysShown = false;
  }

  setData(itemId: number, itemRecord?: any, extraData?: any, tipsType = -1) {
    this.itemId = itemId;
    this.$itemRecord = itemRecord;
    this.$extraData = extraData;
    this.$tipsType = tipsType;
    if (this.isOpen) this.$update();
    else this.$isItemWaiting = true;
  }

  protected get $descriptionWidth(): number {
    return 400;
  }
  /** Fills the box under the description and gives the height that it takes. */
  protected $fillBottom(_item: ITEMRESOURCE): number {
    return 0;
  }
  /** The ways to get the item come and go with every call. */
  protected get $wantsWays(): boolean {
    // An item without ways leaves the flag down, so the next one still shows its own.
    return !this.$areWaysShown;
  }
  /** Shows the ways under the window, which moves up for them. */
  protected $showWays(isShown: boolean) {
    const { $ways: ways } = this;
    this.$areWaysShown = isShown && ways.length > 0;
    if (this.$wayBox) this.$wayBox.visible = this.$areWaysShown;
    // Back to the middle first, so hiding the ways also undoes the move.
    this.centerY = 0;
    if (!this.$areWaysShown) return;
    this.$wayBox ??= this.wayHolder.addChild(new GetPopBox(true));
    this.$wayBox.itemId = this.itemId;
    this.$wayBox.data = ways;
    // Relies on `$setHeights` having run for this item; before that the background has the former
    // item's height.
    this.$wayBox.y = this.bg.height;
    this.centerY = ways.length <= 3 ? -95 : -151;
  }

  private $update() {
    // Lowered before the lookup, so an unknown id is reported once and not again at the next
    // opening.
    this.$isItemWaiting = false;
    const item = BagCfgObj.ins.getItemById(this.itemId);
    if (!item) {
      const error = `ITEMRESOURCE -- 找不到对应配置！！！——itemID==${this.itemId}`;
      console.error(`外网这里报错了,${error}`);
      App.sendError(error);
      return;
    }
    // Must come before the new handler is stored, since this closes whatever `$special` holds.
    this.$clearItem();
    this.$special = ItemTipsFactory.getTipsHandler(this.$tipsType, this.itemId, this);
    this.$showHead(item);
    // A handler's height counts even when it is 0; the usual description is added only when there
    // is no handler.
    const contentHeight = this.$special?.getContentHeight() ?? this.$addDescription(item);
    this.$setHeights(contentHeight, this.$special?.getBottomHeight() ?? this.$fillBottom(item));
    this.$ways = this.$special?.getGetList() ?? item.waybutton;
    this.$showWays(this.$wantsWays);
  }

  private $showHead({ id, chinaname, quality, soulLevel }: ITEMRESOURCE) {
    this.headItem.setDataById(id);
    this.headItem.canClick = false;
    this.$nameText.style.color = nameColor(quality);
    this.$nameText.innerHTML = inOwnWords(chinaname);
    if (soulLevel <= 0) return;
    // Reaching the level exactly is enough: at 80 a demand of 80 is grey, at 79 it is red.
    const color = UserObj.ins.playerInfo.level >= soulLevel ? grey : red;
    const level = HtmlTextUtil.color(LevelShowCfgObj.ins.getLevelShowStr(soulLevel), color);
    this.$addText(this.topBox, 124, 36, '#000000', Lan.getLan(needsLevel) + level, 20, 240);
  }
  private $addDescription({ itemDescribe }: ITEMRESOURCE): number {
    const text = inOwnWords(itemDescribe);
    const { contextHeight } = this.$addText(this.scrollPanel, 15, 10, '#0f0901', text, 24, this.$descriptionWidth);
    return 10 + contextHeight + 10;
  }
  private $addText(
    parent: Node,
    x: number,
    y: number,
    strokeColor: string,
    markup: string,
    size: number,
    wide: number,
  ) {
    // Read anew on each call, because `$clearItem` puts a new array in place of `$shownTexts`.
    const { $idleTexts: idleTexts, $shownTexts: shownTexts } = this;
    return TipsHelper.createText(parent, x, y, grey, strokeColor, markup, 'left', idleTexts, shownTexts, size, wide);
  }

  /** A long description scrolls. */
  private $setHeights(contentHeight: number, bottomHeight: number) {
    // Content of 700 with a box of 50 below shows 640, makes the window 110 + 640 + 50 = 800 high
    // and leaves the rest to scrolling; content of 200 would make it 360.
    const shown = Math.min(contentHeight, mostContentHeight);
    this.height = headHeight + shown + bottomHeight;
    this.bg.height = this.height;
    this.bottomBox.y = headHeight + shown;
    this.scrollPanel.height = shown - 8;
    this.scrollPanel.realContentHeigth = contentHeight;
    this.scrollPanel.refresh();
    // Otherwise a new item could start where the last one was scrolled to.
    this.scrollPanel.scrollTo(0, 0);
  }

  private $clearItem() {
    for (const text of this.$shownTexts) {
      text.removeSelf();
      text.clearListeners();
      // An idle text may come back for another use, so the outline and spacing of this one must
      // not stay on it.
      Object.assign(text.style, { stroke: 0, strokeColor: null, leading: 10 });
    }
    this.$idleTexts.push(...this.$shownTexts);
    this.$shownTexts = [];
    this.$special?.close();
    this.$special = null;
  }
}

/** The usual colours; one of them is made for white ground only. */
function nameColor(quality: number): string {
  const color = ToolKit.getTipsColorByQuality(quality);
  return color === '#000000' ? '#c173ea' : color;
}
