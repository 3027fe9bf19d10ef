/*
 * Draws buttons and tiles in lines. The static split breaks a block into lines that fit the width,
 * heightOf gives the height of one such line, and show draws it. Child views are kept and filled
 * anew at each show, so a view has to set or clear whatever an earlier part may have left on it.
 */
import { GameButton } from 'com/common/component/GameButton';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BaseItem } from 'com/game/bag/view/BaseItem';
import { LanUtil } from 'com/lan/LanUtil';
import { Box, type Event, Image } from 'engine';
import { type Button, type Buttons, present, type Tile, type Tiles, type Tone } from '../description';
import { itemDataOf } from '../goods';
import { press } from '../press';
import { DIM, Dot, FittedText, type Look, looks, place } from './look';

/** Buttons and tiles, which stand side by side. */

const GAP = 8;
/** Between the few tiles of a single line, so that their names have room. */
const WIDEST_GAP = 32;
const NARROWEST_BUTTON = 108;
const ITEM_SIDE = 85;
const FRAME_SHARE = 0.1;
const BEST_QUALITY = 9;
const LABEL_HEIGHT = 24;
const CHOSEN = { color: '#6cc94f', width: 4 };

export class ButtonView extends GameButton {
  private readonly dot = this.addChild(new Dot());
  private button?: Button;

  constructor() {
    super();
    this.sizeGrid = '20,22,22,22';
    // Added once, and reads the button at the time of the click, so a reused view acts on what it
    // shows now.
    this.on('click', this, (event: Event) => this.button && press(this.button, event));
  }

  show(button: Button, width: number, { button: { height, fontSize } }: Look) {
    this.button = button;
    this.setSize(width, height);
    this.labelSize = fontSize;
    this.label = button.label;
    this.color = button.quiet ? 'c_style9' : 'c_style10';
    this.disabled = button.enabled === false;
    this.dot.show(button.dot, width);
  }
}

export class TileView extends Box {
  private item?: BaseItem;
  private readonly frame = this.addChild(new Image());
  private readonly icon = this.addChild(new Image());
  private readonly lock = this.addChild(new Image('skins/copy_lock.png'));
  private readonly label = this.addChild(new FittedText('center'));
  private readonly dot = this.addChild(new Dot());
  private tile: Tile = {};

  constructor() {
    super();
    this.mouseThrough = true;
    this.icon.mouseEnabled = this.label.mouseEnabled = true;
  }

  show(tile: Tile, side: number, { colors }: Look, gap = GAP) {
    this.tile = tile;
    // Both calls name the same caller and method, which is how a reused view stops listening when
    // its new tile has no tap.
    if (tile.tap) this.on('click', this, this.tap);
    else this.off('click', this, this.tap);
    this.alpha = tile.dim ? DIM : 1;
    this.showItem(tile, side);
    this.showIcon(tile, side);
    this.lock.visible = Boolean(tile.locked);
    place(this.lock, -2, -2, side * 0.45, side * 0.45);
    const [text, tone] = captionOf(tile);
    // A gap of 32 gives 12 on each side, so a tile of 80 gets a label 104 wide and neighbouring
    // labels stay 8 apart. At the usual gap of 8 it is 4, and the labels just meet.
    const overhang = Math.max(gap - GAP, GAP) / 2;
    place(this.label.write(text, 16, colors[tone]), -overhang, side, side + 2 * overhang, LABEL_HEIGHT);
    this.dot.show(tile.dot, side);
    // The mark of a chosen tile is drawn on this box itself and would otherwise stay when the view
    // is reused.
    this.graphics.clear();
    const { color, width } = CHOSEN;
    if (tile.chosen) this.graphics.drawRect(-1, -1, side + 2, side + 2, '#e0ffd2', color, width);
  }

  private showIcon({ icon = '', quality }: Tile, side: number) {
    // A side of 80 gives an inset of 8 and an icon of 64 within the frame. Without a quality the
    // icon fills the tile.
    const inset = quality ? side * FRAME_SHARE : 0;
    this.frame.skin = quality ? `skins/skins_quality-box_${Math.min(quality, BEST_QUALITY)}.png` : '';
    this.frame.setSize(side, side);
    this.icon.skin = icon;
    this.icon.visible = icon !== '';
    place(this.icon, inset, inset, side - 2 * inset, side - 2 * inset);
  }

  private showItem({ item, isCost, tap }: Tile, side: number) {
    if (this.item) this.item.visible = item !== undefined;
    if (!item) return;
    // Made for the first tile that has an item, then kept and hidden when not needed. Index 0 puts
    // it beneath the other children.
    const cell = (this.item ??= this.addChildAt(new BaseItem(), 0));
    cell.scale(side / ITEM_SIDE, side / ITEM_SIDE);
    cell.isCanLabel = !isCost;
    cell.isCanClick = !tap;
    cell.setItemData(itemDataOf(item));
  }

  private tap(event: Event) {
    if (this.tile.tap) press({ tap: this.tile.tap }, event);
  }
}

/** One line of parts that are equally wide. */
abstract class Strip<Part> extends Box {
  private readonly views: (Box & { show(part: Part, width: number, look: Look, gap: number): void })[] = [];

  protected abstract make(): Strip<Part>['views'][number];

  protected showParts(parts: readonly Part[], partWidth: number, width: number, look: Look, gap = GAP) {
    const pitch = partWidth + gap;
    // The parts take parts.length * pitch - gap, and half of what remains goes to the left: three
    // tiles of 80 with gaps of 8 in a width of 600 start at 172.
    const left = look.isCentred ? (width + gap - parts.length * pitch) / 2 : 0;
    this.mouseThrough = true;
    while (this.views.length < parts.length) this.views.push(this.addChild(this.make()));
    this.views.forEach((view, i) => {
      view.visible = i < parts.length;
      view.x = left + i * pitch;
      if (view.visible) view.show(parts[i], partWidth, look, gap);
    });
  }
}

export class ButtonStrip extends Strip<Button> {
  /** Lines of about the same length. */
  static split(block: Buttons, width: number): Buttons[] {
    const all = present(block.buttons);
    const lines = Math.ceil(all.length / fitting(NARROWEST_BUTTON, width));
    // Seven buttons where five fit need two lines and are dealt out as 4 and 3, not 5 and 2.
    // Without buttons the size is NaN, and chunks returns no lines.
    return chunks(all, Math.ceil(all.length / lines)).map((buttons) => ({ buttons }));
  }
  static heightOf(_block: Buttons, _width: number, look: Look): number {
    return look.button.height;
  }

  show({ buttons }: Buttons, width: number, look: Look) {
    // Four buttons in a width of 600 get 144 each. Three could have 194, but stop at the look's
    // own width, such as 150.
    const share = Math.floor((width + GAP) / buttons.length - GAP);
    this.showParts(present(buttons), Math.min(share, look.button.width), width, look);
  }
  protected make() {
    return new ButtonView();
  }
}

type TileLine = Tiles & { gap?: number };

export class TileStrip extends Strip<Tile> {
  static split(block: Tiles, width: number, look: Look): TileLine[] {
    const [all, side] = [present(block.tiles), sideOf(block, look)];
    const lines = chunks(all, fitting(side, width));
    const isNamed = lines.length === 1 && all.some(({ label }) => label);
    // Six tiles of 80 in a width of 600 get a gap of 21; four could have 72 and are held to 32.
    const gap = isNamed ? Math.min(Math.floor((width + GAP) / all.length) - side, WIDEST_GAP) : GAP;
    return lines.map((tiles) => ({ ...block, tiles, gap }));
  }
  static heightOf(block: Tiles, _width: number, look: Look): number {
    // Reckoned for each line after the split, so two lines of one block can differ in height.
    return sideOf(block, look) + (present(block.tiles).some(({ label, isCost }) => label || isCost) ? LABEL_HEIGHT : 0);
  }

  show(block: TileLine, width: number, look: Look) {
    this.showParts(present(block.tiles), sideOf(block, look), width, look, block.gap);
  }
  protected make() {
    return new TileView();
  }
}

/** Below a cost stands what the player holds of it; inside the cell that would be too small to read. */
function captionOf({ item, isCost, label = '' }: Tile): [string, Tone] {
  if (!item || !isCost) return [label, 'usual'];
  const { modelId, num, needNum } = itemDataOf(item);
  // A needNum of 0 counts as not given, and num is used instead.
  const [held, needed] = [BagModel.ins.getItemNumByModelId(modelId), needNum || num];
  return [[held, needed].map((count) => LanUtil.getTranNumber(count)).join('/'), held >= needed ? 'good' : 'bad'];
}

function sideOf({ small }: Tiles, { tileSide }: Look): number {
  return small ? looks.card.tileSide : tileSide;
}

function fitting(partWidth: number, width: number): number {
  // Parts have one gap fewer than their number, hence the added GAP: 608 / 88 lets six tiles of 80
  // into 600. The minimum of 1 keeps a part that is too wide on a line of its own, and keeps
  // chunks from a size of 0.
  return Math.max(1, Math.floor((width + GAP) / (partWidth + GAP)));
}

function chunks<T>(all: readonly T[], size: number): T[][] {
  return Array.from({ length: Math.ceil(all.length / size) }, (_, i) => all.slice(i * size, (i + 1) * size));
}
