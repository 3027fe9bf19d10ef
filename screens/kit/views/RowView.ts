/*
 * Draws one row as a card: rank and picture or head at the left, name and middle blocks beside
 * them, value and buttons at the right. `measure` works out the widths and heights for both
 * `heightOf` and `show`, so the height reserved for a row matches the card drawn at the same
 * width. `show` also keeps the row, because a later tap on the card reads its `tap` from there.
 */
import { RoleHeadItem } from 'com/game/player/view/RoleHeadItem';
import { Box, type Event, type Node } from 'engine';
import { type Block, type Head, present, type Row } from '../description';
import { press } from '../press';
import { DIM, Dot, FittedText, looks, place, stretched } from './look';
import { middleOf, sideButtonsOf } from './rowParts';
import { arrange, Stack } from './Stack';
import { TileView } from './strips';

const PAD = 14;
const GAP = 10;
const PICTURE = 64;
const HEAD_SIDE = 78;
const RANK_WIDTH = 40;
const NAME_HEIGHT = 28;
const SIDE_WIDTH = looks.card.button.width;
const MEDALS = ['#e8a010', '#8792a8', '#c0703a'];
const SKINS = { usual: 'skins/board_card.png', chosen: 'skins/board_card_chosen.png' };

/** Where the parts of a card stand. */
function measure(row: Row, width: number) {
  const hasPicture = Boolean(row.icon || row.item || row.head);
  const pictureX = PAD + (row.rank === undefined ? 0 : RANK_WIDTH);
  // Without a rank, a row with an icon has its picture at 14 and its middle at 14 + 64 + 10 = 88;
  // a rank moves both 40 to the right.
  const middleX = pictureX + (hasPicture ? PICTURE + GAP : 0);
  const sideBlocks = present<Block>([
    row.value !== undefined && { text: String(row.value), tone: 'heading', centred: true },
    { buttons: sideButtonsOf(row) },
  ]);
  const side = arrange(sideBlocks, SIDE_WIDTH, looks.card);
  const middleWidth = width - PAD - middleX - (side.height > 0 ? SIDE_WIDTH + GAP : 0);
  const middle = arrange(middleOf(row), middleWidth, looks.card);
  // The 2 is the gap under the name, which `show` adds again when it places the middle; the two
  // must stay equal.
  const middleHeight = NAME_HEIGHT + (middle.height > 0 ? middle.height + 2 : 0);
  const height = Math.max(hasPicture ? PICTURE : 0, middleHeight, side.height) + 2 * PAD;
  return { pictureX, middleX, middleWidth, middleHeight, middle, side, height };
}

export class RowView extends Box {
  static heightOf(row: Row, width: number): number {
    return measure(row, width).height;
  }

  private readonly card = this.addChild(stretched(SKINS.usual, 20));
  private readonly rank = this.addChild(new FittedText('center'));
  private readonly picture = this.addChild(new TileView());
  private readonly nameText = this.addChild(new FittedText());
  private readonly middle = this.addChild(new Stack());
  private readonly side = this.addChild(new Stack());
  private readonly dot = this.addChild(new Dot());
  private head?: RoleHeadItem;
  private row?: Row;

  constructor() {
    super();
    this.mouseThrough = true;
    this.card.mouseEnabled = true;
    this.on('click', this, this.tap);
  }

  show(row: Row, width: number) {
    const { pictureX, middleX, middleWidth, middleHeight, middle, side, height } = measure(row, width);
    const { colors } = looks.card;
    const centred = (partHeight: number) => Math.round((height - partHeight) / 2);
    this.row = row;
    this.card.skin = row.chosen ? SKINS.chosen : SKINS.usual;
    this.card.setSize(width, height);
    // The picture gets `dim` through its own `show`; the side is left out, so value and buttons
    // are not faded here.
    for (const part of [this.card, this.nameText, this.middle]) part.alpha = row.dim ? DIM + 0.15 : 1;

    // Rank 0 is written as a dash and a missing rank as nothing. Neither finds a medal: `Number`
    // gives NaN or 0, so the index misses and the colour is `faint`, as for ranks from 4 up.
    const rank = row.rank === undefined ? '' : row.rank || '–';
    place(this.rank.write(rank, 26, MEDALS[Number(rank) - 1] ?? colors.faint), PAD - 6, 0, RANK_WIDTH, height);
    this.picture.show({ icon: row.icon, quality: row.quality, item: row.item, dim: row.dim }, PICTURE, looks.card);
    this.picture.pos(pictureX, centred(PICTURE));
    this.showHead(row.head, pictureX, centred(PICTURE) - 2);

    const top = centred(middleHeight);
    place(this.nameText.write(row.name, 22, colors.heading), middleX, top, middleWidth, NAME_HEIGHT);
    this.middle.pos(middleX, top + NAME_HEIGHT + 2);
    this.middle.show(middle);
    this.side.pos(width - PAD - SIDE_WIDTH, centred(side.height));
    this.side.show(side);
    this.dot.show(row.dot, width - 6);
    this.dot.y = 2;
  }

  /** Buttons, items, heads and links on the card keep their taps to themselves. */
  private tap(event: Event) {
    // Climbs from the tapped node towards the card and gives up at the first part with a click
    // listener of its own. The walk must stop before `this`, which has one itself, or no tap would
    // ever count.
    for (let part: Node | null = event.target; part && part !== this; part = part.parent)
      if (part.hasListener('click')) return;
    if (this.row?.tap) press({ tap: this.row.tap }, event);
  }

  private showHead(looksLike: Head | undefined, x: number, y: number) {
    // A head is made for the first row that needs one, then hidden or reused for later rows.
    if (this.head) this.head.visible = looksLike !== undefined;
    if (!looksLike) return;
    const { id = null, headDisguise, headUrl, dezarType, serverId } = looksLike;
    const head = (this.head ??= this.addChild(new RoleHeadItem()));
    head.scale(PICTURE / HEAD_SIDE, PICTURE / HEAD_SIDE).pos(x, y);
    head.updateInfo(id, headDisguise, headUrl, dezarType, serverId);
  }
}
