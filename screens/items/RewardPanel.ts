/*
 * Shows received items in rows of five that pop up one after another, and closes after a few
 * seconds. onOpen takes the list from the opening parameter and leaves the rest to updateView,
 * which removes old cells, places the new ones, fits the panel, band and hint to the number of
 * rows and starts the clock. Because it clears first, it can run again on an open panel. Closing
 * stops the clock and the running animations before the cells go.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { BaseItem } from 'com/game/bag/view/BaseItem';
import type { ItemInfo } from 'com/zkProtocol/item';
import { Ease, type Image, type Panel, Tween, timer, type ViewDescription } from 'engine';
import { say } from '../kit';

const usualSeconds = 3;
const columns = 5;
const pitchX = 100;
const pitchY = 122;
const middle = 288;
const cellSize = 85;
const itemsY = 392;
const margin = 16;
const mostRowsShown = 4;
/** Between two cells that appear. */
const stepMs = 60;

interface Opening {
  itemInfos: ItemInfo[];
  /** Seconds; below 0 the usual ones. */
  closeTime: number;
}

/** What the player has got. It closes by itself. */
export class RewardPanel extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      {
        type: 'Image',
        props: { x: 0, y: 218, width: 576, height: 220, skin: 'res/unpack/success_effects_bg.png' },
      },
      {
        type: 'Image',
        props: { var: 'band', y: itemsY - margin, width: 576, skin: 'mainIcon/word_bg5.png', sizeGrid: '12,10,12,10' },
      },
      { type: 'Image', props: { x: 68, y: 304, width: 440, skin: 'skins/skins_biaoti.png' } },
      {
        type: 'UILabelEx',
        props: {
          x: 68, y: 310, width: 440, align: 'center', text: say('获得奖励', 'Rewards'), font: 'FZCuYuan-M03S', fontSize: 30,
          color: '#ffffff', stroke: 4, strokeColor: '#2b4a9a',
        },
      },
      {
        type: 'Panel',
        props: { var: 'items', y: itemsY, width: 576, scrollDir: 'vertical' },
      },
      { type: 'Image', props: { var: 'hint', centerX: 0, skin: 'comm/clickReturn.png' } },
    ],
  };

  declare band: Image;
  declare items: Panel;
  declare hint: Image;
  declare itemInfos: ItemInfo[];

  protected override $initFields() {
    super.$initFields();
    this.layerKind = 650;
    this.itemInfos = [];
  }

  override onOpen() {
    const { itemInfos } = this.openParam as Opening;
    // updateView reads the list from this field, but the closing time from openParam.
    this.itemInfos = itemInfos;
    this.updateView();
  }
  override onClose() {
    timer.clearAll(this);
    this.clear();
  }

  /** Shows the rewards anew; the time starts again. */
  updateView() {
    this.clear();
    // With 21 rewards there are five rows, of which four fit: the panel becomes 488 + 16 = 504
    // high and its content 610 + 16 = 626, which leaves 122 to scroll.
    const rows = Math.ceil(this.itemInfos.length / columns);
    const height = Math.min(rows, mostRowsShown) * pitchY;
    this.itemInfos.forEach((info, i) => this.showItem(info, i));
    // Names stand below their cells, and may have a second line.
    this.items.realContentHeigth = rows * pitchY + margin;
    this.items.height = height + margin;
    this.items.refresh();
    this.band.height = height + 2 * margin;
    this.hint.y = itemsY + height + 2 * margin;
    const { closeTime } = this.openParam as Opening;
    // A closeTime of 0 also means the usual three seconds.
    const seconds = closeTime > 0 ? closeTime : usualSeconds;
    timer.once(1000 * seconds, this, this.close);
  }

  /** Each row stands in the middle. */
  private showItem({ item }: ItemInfo, index: number) {
    // The place of an entry without an item stays empty, because the index still counts it.
    if (!item) return;
    const row = Math.floor(index / columns);
    // A last row may be shorter. Of 7 rewards the second row holds 2, and they stand at 238 and
    // 338, on both sides of 288.
    const inRow = Math.min(columns, this.itemInfos.length - row * columns);
    const cell = this.items.addChild(new BaseItem());
    cell.isShowName = true;
    cell.SetNameTextStyle('#ffffff', 17, '#3a3277');
    cell.setItemData(BaseItemData.CreateByAbstract(item));
    // With the anchor in the middle a cell grows from its centre, and the position below is that
    // of the centre, hence the half cellSize.
    cell.anchorX = cell.anchorY = 0.5;
    cell.pos(middle + pitchX * ((index % columns) - (inRow - 1) / 2), 14 + cellSize / 2 + pitchY * row);
    cell.scale(0, 0);
    // Each cell starts 60 ms after the one before: the first at 80 ms, the 21st at 1280 ms,
    // full-sized at 1540 ms.
    Tween.to(cell, { scaleX: 1, scaleY: 1 }, 260, Ease.backOut, null, 80 + stepMs * index);
  }
  private clear() {
    for (const cell of [...this.items.content._children]) {
      // A tween that is still running would go on changing a destroyed cell, so it is stopped
      // first.
      Tween.clearAll(cell);
      cell.destroy();
    }
  }
}
