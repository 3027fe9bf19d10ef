/*
 * Marks a rectangle with a frame and with an arrow that can carry a text. setEffRect moves the
 * frame and setArrowPos the arrow; neither moves the other. A changed text is placed only by the
 * next setArrowPos, so the text has to be set first. Numbers already laid out are skipped; new
 * ones restart the swing of the arrow, which goes on until the next layout, close or return_pool.
 */
import { GuideControl } from 'com/game/guide/control/GuideControl';
import { textFont } from 'com/utils/fonts';
import { Box, Ease, Handler, Image, Label, type Node, Sprite, Tween } from 'engine';

const BOB = { way: 20, time: 200 };
const GAP = 4;
const FRAME_MARGIN = 40;

interface Place {
  x: number;
  y: number;
}

/** By the side of the target: how the arrow turns, and the way from the target to it. */
const sides: Readonly<Record<number, Place & { rotation: number }>> = {
  1: { rotation: 0, x: 0, y: -1 },
  2: { rotation: 180, x: 0, y: 1 },
  3: { rotation: -90, x: -1, y: 0 },
  4: { rotation: 90, x: 1, y: 0 },
};

/** The older mark of a target: a frame around it, and a bobbing arrow with a text. */
export class ArrowPanel extends Sprite {
  readonly con = new Box();
  /** Runs once, after the next layout. */
  callBack: Handler | null = null;
  private readonly _imgEff = new Image();
  private readonly borderImg = new Image();
  private readonly _txtDesc = new Label();
  private readonly arrowImg = new Image();
  /**
   * Numbers of the last layout. An empty list matches no input, so the next setArrowPos lays out
   * again.
   */
  private curParams: readonly number[] = [];

  constructor() {
    super();
    const { _imgEff, borderImg, _txtDesc, arrowImg, con } = this;
    Object.assign(_imgEff, { sizeGrid: '32,32,32,32', skin: 'res/unpack/yindao_sp_0022.png' });
    Object.assign(borderImg, { sizeGrid: '0,40,0,40', skin: 'res/unpack/img_talk2.png' });
    Object.assign(_txtDesc, { font: textFont, fontSize: 31, color: '#ffff75', stroke: 3, strokeColor: '#320a00' });
    arrowImg.skin = 'res/unpack/arrow.png';
    for (const part of [borderImg, _txtDesc, arrowImg]) con.addChild(part);
    this.addChild(_imgEff);
    this.addChild(con);
  }

  setText(text: string) {
    if (text === this._txtDesc.text) return;
    this._txtDesc.text = text;
    this.curParams = [];
  }

  /** Points at a rectangle from one side: 1 above, 2 below, 3 left, 4 right. The offset moves the text. */
  setArrowPos(x: number, y: number, width: number, height: number, side: number, offsetX = 0, offsetY = 0) {
    const params = [x, y, width, height, side, offsetX, offsetY];
    if (params.every((value, i) => value === this.curParams[i])) return;
    this.curParams = params;
    this.reLayout();
  }
  setEffRect(x: number, y: number, width: number, height: number) {
    this._imgEff.pos(x, y);
    this._imgEff.setSize(width, height);
  }

  reLayout() {
    const { con, arrowImg } = this;
    const [x, y, width, height, side, offsetX, offsetY] = this.curParams;
    const way = sides[side];
    // A swing still running would pull con back towards its old place. An unknown side stops here
    // too, and callBack then waits for a later layout.
    this.stopBobbing();
    if (!way) return;
    const gap = half(arrowImg.height) + GAP;
    Object.assign(arrowImg, { pivotX: half(arrowImg.width), pivotY: half(arrowImg.height), rotation: way.rotation });
    con.pos(beside(x, width, way.x, gap), beside(y, height, way.y, gap));
    this.placeText(way, offsetX, offsetY);
    this.bob(con, { x: con.x + way.x * BOB.way, y: con.y + way.y * BOB.way });
    const { callBack } = this;
    // Emptied before the run, so that a handler set by the callback itself stays for the next
    // layout.
    this.callBack = null;
    callBack?.run();
  }

  addToParent(parent: Node) {
    parent.addChild(this);
  }
  close() {
    this.stopBobbing();
    this.removeSelf();
  }
  return_pool() {
    this.close();
    this.setText('');
    // setText returns early if the text was empty already, so the numbers are dropped here as
    // well.
    this.curParams = [];
    this.callBack = null;
    GuideControl.instance.arrowPanelPool.push(this);
  }

  /** The text lies behind the arrow, seen from the target. */
  private placeText(way: Place, offsetX: number, offsetY: number) {
    const { borderImg, _txtDesc, arrowImg } = this;
    const isShown = _txtDesc.text !== '';
    borderImg.visible = _txtDesc.visible = isShown;
    if (!isShown) return;
    borderImg.width = _txtDesc.width + FRAME_MARGIN;
    const { width, height } = borderImg;
    const gap = half(arrowImg.height);
    borderImg.x = beside(0, 0, way.x, gap + half(width)) - half(width) + offsetX;
    // Finds the middle, then goes back to the corner. Above the target, with an arrow 60 high and
    // a border 50 high, y is -(30 + 25) - 25 = -80, so the border ends at -30, the arrow's edge.
    borderImg.y = beside(0, 0, way.y, gap + half(height)) - half(height) + offsetY;
    _txtDesc.pos(borderImg.x + half(width - _txtDesc.width), borderImg.y + half(height - _txtDesc.height));
  }

  /** There and back without end. */
  private bob({ x, y }: Place, next: Place) {
    // The two places swap at each turn: 100 to 80, then 80 to 100. They are copied numbers, since
    // con itself moves.
    const back = Handler.create(this, this.bob, [next, { x, y }]);
    Tween.to(this.con, { x: next.x, y: next.y }, BOB.time, Ease.linearNone, back);
  }
  private stopBobbing() {
    Tween.clearAll(this.con);
  }
}

function half(length: number): number {
  return Math.trunc(length / 2);
}

/** The place before (-1), in the middle of (0) or behind (1) a stretch. */
function beside(start: number, length: number, way: number, gap: number): number {
  // With start 100, length 80 and gap 34, way -1 gives 66, 0 gives 140 without the gap, and 1
  // gives 214.
  if (way === 0) return start + half(length);
  return way < 0 ? start - gap : start + length + gap;
}
