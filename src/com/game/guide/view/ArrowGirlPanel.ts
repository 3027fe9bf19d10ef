import type { ACTIVERESOURCE } from 'ResourceSystem/csv';
import { Params } from 'app';
import { Game } from 'com/Game';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { displayFont, textFont } from 'com/utils/fonts';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Handler, Image, Label, loader, type Node, Point, Rectangle, Sprite, TouchManager, timer } from 'engine';
import { GuideMask } from './GuideMask';

const ATLAS = 'res/_guide.json';
const TYPE_MS = 40;

/** From the girl's own place. */
const places = { girl: [24, 112], talk: [24, 384], name: [56, 413], line: [57, 457] } as const;
const darkness = { withGirl: 0.36, alone: 0.5 };
/** Where the bubble of a step without a target points. */
const usualRect = new Rectangle(242, 907, 100, 117);
const hand = { margin: 5, scale: 0.8 };
const bubble = { skin: 'skins/common_sp_0070.png', sizeGrid: '14,22,27,83', width: 32, height: 33, foreignText: 200 };
const bubbleText = { font: textFont, fontSize: 20, color: '#FFFFFF', stroke: 4, strokeColor: '#5C5C5C' };
const lineText = { font: displayFont, fontSize: 24, color: '#FFFFFF', stroke: 4, strokeColor: '#3F7D9B', leading: 4 };

/** The target, the side of an arrow (this view draws none), whether the girl shows, the dialog's place and hers. */
type Placing = [
  x: number,
  y: number,
  width: number,
  height: number,
  side: number,
  hasGirl: number,
  dialogPlace: unknown,
  girlX: number,
  girlY: number,
];

/** Shows one step of the tutorial: a hand on the target, a bubble above it, and a girl who explains. */
export class ArrowGirlPanel extends Sprite {
  /** Takes the tap anywhere of a step without a target. */
  readonly img_bg = new Sprite();
  /** The step shown last was one that the player had to do. */
  isLastForce = false;
  private readonly _imgEff = new Sprite();
  private readonly _qpBg = new Image();
  private readonly _qpText = new Label();
  private readonly img_girl = new Image();
  private readonly img_talk = new Image();
  /** The girl's name. */
  private readonly textXJL = new Image();
  private readonly text_talk = new Label();
  /** Made for the first step that the player must do. */
  private darkScreen: GuideMask | null = null;

  private talkSkin = '_guide/guide_2.png';
  private text_content = '';
  private typed = 0;
  private _lastEffW = 0;
  private _lastEffH = 0;
  /** What the present layout was made for. */
  private row: ACTIVERESOURCE | null = null;
  private globalRect = new Rectangle(0, 0, 0, 0);
  private curParams = '';
  private readonly viewSize = { width: 0, height: 0 };

  constructor() {
    super();
    this.setSize(FrameworkGlobal.RIGHT_WIDTH, FrameworkGlobal.RIGHT_HEIGHT);
    this.mouseEnabled = this.img_bg.mouseEnabled = true;
    this.mouseThrough = true;
    const { _qpBg, _qpText, img_talk, text_talk } = this;
    Object.assign(_qpBg, { anchorX: 0.5, anchorY: 1, skin: bubble.skin, sizeGrid: bubble.sizeGrid });
    Object.assign(_qpText, { x: 16, y: 13, wordWrap: Params.isHwPlat, ...bubbleText });
    Object.assign(img_talk, { width: 524, height: 196, sizeGrid: '50,60,40,50' });
    Object.assign(text_talk, { width: 463, height: 100, wordWrap: true, ...lineText });
    _qpBg.addChild(_qpText);
    for (const part of [this._imgEff, this.img_girl, img_talk, this.textXJL, text_talk]) this.addChild(part);
    loader.load(ATLAS, Handler.create(this, this.showPictures), null, 'atlas');
  }

  setImgTalkSkin(skin: string) {
    this.talkSkin = skin;
    this.img_talk.skin = skin;
  }

  addToParent(parent: Node) {
    parent.addChild(this);
  }

  /** Shows a step; called again and again, it works only when something has changed. */
  updateGuide(row: ACTIVERESOURCE, target: Sprite) {
    this.setVisible(true);
    const { viewWidth: width, viewHeight: height } = FrameworkGlobal;
    const rect = target === this.img_bg ? usualRect : rectOf(target);
    const isSameView = width === this.viewSize.width && height === this.viewSize.height;
    if (row === this.row && isSameView && isEqual(rect, this.globalRect)) return;
    this.row = row;
    this.globalRect = rect;
    Object.assign(this.viewSize, { width, height });

    if (!this.parent) this.addToParent(LayerManager.ins.forceLayer);
    const hasTarget = target !== this.img_bg;
    const place = [rect.x, rect.y, rect.width, rect.height] as const;
    const { arrowPosition, ladyPosition, dialogPosition, coordinates } = row;
    const [x, y] = coordinates ?? [];
    const [girlX, girlY] = x === undefined || y === undefined ? [0, 0] : [width / 2 + x, height / 2 + y];
    this.setText(row.chat);
    this.setArrowPos(...place, arrowPosition, ladyPosition, dialogPosition, girlX, girlY);
    if (hasTarget) {
      this.removeCatcher();
      this.setEffRect(...place);
    } else {
      this.addChild(this.img_bg).setSize(width, height);
      TouchManager.ins.noteOpening(this.img_bg);
      ZkUtil.playSimpleVmc(this._imgEff, null);
    }
    this.showBubble(row.bubbleChat);
    this.updateLayout(...place);
    if (row.isForce === 1) this.darken(row, hasTarget ? rect : null);
    else this.darkScreen?.removeSelf();
  }

  /** Leaves the screen, ready for the next step. */
  return_pool() {
    this.removeCatcher();
    this.darkScreen?.removeSelf();
    this.removeSelf();
    this.setVisible(true);
    this.row = null;
    this.curParams = '';
    this.setText('');
  }

  /** Types the girl's line; one that she is saying already goes on. */
  setText(text: string) {
    if (text === this.text_content) return;
    this.text_content = text;
    this.curParams = '';
    this.typed = 0;
    this.text_talk.text = '';
    timer.clear(this, this.typeNext);
    if (!text) return;
    timer.loop(TYPE_MS, this, this.typeNext);
    this.typeNext();
  }

  /** Lays the view out, unless all is as it was. */
  setArrowPos(...placing: Placing) {
    const params = placing.join();
    if (params === this.curParams) return;
    this.curParams = params;
    this.layout(...placing);
  }
  /** Places the girl and her line. */
  layout(...[, , , , , hasGirl, , girlX, girlY]: Placing) {
    const place = (part: Sprite, [x, y]: readonly [number, number]) => part.pos(girlX + x, girlY + y);
    place(this.img_girl, places.girl);
    place(this.img_talk, places.talk);
    place(this.textXJL, places.name);
    place(this.text_talk, places.line);
    this.img_girl.visible = hasGirl > 0;
    for (const part of [this.img_talk, this.textXJL, this.text_talk]) part.visible = this.text_content !== '';
    this.updateBlackAlpha();
  }
  updateBlackAlpha() {
    if (this.darkScreen) this.darkScreen.darkness = this.img_girl.visible ? darkness.withGirl : darkness.alone;
  }

  /** Puts the hand on a rectangle. It keeps its size, so it starts anew for a target of another one. */
  setEffRect(x: number, y: number, targetWidth: number, targetHeight: number) {
    const { _imgEff } = this;
    const width = targetWidth + 2 * hand.margin;
    const height = targetHeight + 2 * hand.margin;
    if (width !== this._lastEffW || height !== this._lastEffH) ZkUtil.playSimpleVmc(_imgEff, null);
    this._lastEffW = width;
    this._lastEffH = height;
    const inset = (1 - hand.scale) / 2;
    _imgEff.setSize(width, height).scale(hand.scale, hand.scale);
    _imgEff.pos(x - hand.margin + inset * width, y - hand.margin + inset * height);
    ZkUtil.playSimpleVmc(_imgEff, ResourceNames.getEffectUrl('zhiyin_01'), width / 2, height / 2, 1, true);
  }

  /** Puts the bubble above a rectangle, and inside the view. */
  updateLayout(x: number, y: number, width: number, _height: number) {
    const { _qpBg, _qpText } = this;
    const { textWidth, textHeight } = _qpText.textField;
    const bubbleWidth = (Params.isHwPlat ? bubble.foreignText : textWidth) + bubble.width;
    _qpBg.setSize(bubbleWidth, textHeight + bubble.height);
    const half = bubbleWidth / 2;
    _qpBg.pos(Math.max(half, Math.min(x + width / 2, FrameworkGlobal.viewWidth - half)), y);
  }

  private removeCatcher() {
    TouchManager.ins.noteClosing(this.img_bg);
    this.img_bg.removeSelf();
  }
  private setVisible(isVisible: boolean) {
    this.visible = isVisible;
    if (this.darkScreen) this.darkScreen.visible = isVisible;
  }
  private showPictures() {
    this.img_girl.skin = '_guide/guide_0.png';
    this.img_talk.skin = this.talkSkin;
    this.textXJL.skin = '_guide/guide_3.png';
  }
  private showBubble(text: string) {
    if (Params.isHwPlat) this._qpText.width = bubble.foreignText;
    this._qpText.text = text;
    if (text) this.addChild(this._qpBg);
    else this._qpBg.removeSelf();
  }
  private typeNext() {
    if (Game.gameCaller?.isLoginLoading) return;
    this.typed++;
    this.text_talk.text = this.text_content.slice(0, this.typed);
    if (this.typed >= this.text_content.length) timer.clear(this, this.typeNext);
  }

  private darken({ mask, offset }: ACTIVERESOURCE, rect: Rectangle | null) {
    const { forceLayer } = LayerManager.ins;
    this.darkScreen ??= new GuideMask();
    const { darkScreen } = this;
    this.updateBlackAlpha();
    darkScreen.cover(this.viewSize.width, this.viewSize.height);
    if (rect) {
      const [dx = 0, dy = 0, dw = 0, dh = 0] = offset ?? [];
      const light = new Rectangle(rect.x + dx, rect.y + dy, rect.width + dw, rect.height + dh);
      darkScreen.open(light, mask === 1, rect);
    }
    if (darkScreen.parent) return;
    forceLayer.addChildAt(darkScreen, forceLayer.getChildIndex(this));
    // Until the picture of the darkness is there, in the next frame.
    this.setVisible(false);
  }
}

/** The target in the layer that the tutorial lies in. */
function rectOf(target: Sprite): Rectangle {
  const { forceLayer } = LayerManager.ins;
  const from = forceLayer.toLocal(target.toGlobal(new Point(0, 0)));
  const to = forceLayer.toLocal(target.toGlobal(new Point(target.width, target.height)));
  return new Rectangle(from.x, from.y, to.x - from.x, to.y - from.y);
}

function isEqual(a: Rectangle, b: Rectangle): boolean {
  return a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
}
