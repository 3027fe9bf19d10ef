import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { DynamicNoticeItem } from 'com/game/notice/view/item/DynamicNoticeItem';
import { type Event, Handler, Point, type Sprite, single, stage, Tween, timer } from 'engine';
import { NoticeRing } from './NoticeRing';

/** Milliseconds between two texts; those that come sooner are dropped. */
const PAUSE = 200;
const FIRST_HALF_WIDTH = 85;
/** From the touch up to a text above it, beside the configured step. */
const ABOVE_FINGER = 26;

/** Shows short texts where the player has last touched the screen. */
export class DynamicPosShowControl extends NoticeRing<DynamicNoticeItem> {
  static get ins() {
    return single(DynamicPosShowControl);
  }

  private readonly offset: number;
  private readonly riseTime: number;
  private readonly fadeTime: number;
  /** Below it texts stand above the finger. */
  private readonly topLimit = ConfigCfgObj.ins.getInteger(50202);
  private readonly step = ConfigCfgObj.ins.getInteger(50203);
  private readonly margin = ConfigCfgObj.ins.getInteger(50204);
  private readonly touch = new Point();
  private halfWidth = FIRST_HALF_WIDTH;
  private lastTime = Number.NEGATIVE_INFINITY;

  constructor() {
    super(5);
    [this.offset = 0, this.riseTime = 0, this.fadeTime = 0] = ConfigCfgObj.ins.getArray(50201).map(Number);
    stage.on('mousedown', this, this.keepTouch);
  }

  override handleAdd(text: string) {
    if (timer.currTimer - this.lastTime < PAUSE) return;
    this.lastTime = timer.currTimer;
    super.handleAdd(text);
  }

  protected get container(): Sprite {
    return LayerManager.ins.tipsLayer;
  }

  protected makeItem() {
    const item = new DynamicNoticeItem();
    item.life = this.riseTime + this.fadeTime;
    return item;
  }

  protected place(item: DynamicNoticeItem) {
    const { touch, offset, riseTime, fadeTime } = this;
    this.halfWidth = item.width / 2;
    this.moveTouch();
    const { x, y } = touch;
    item.pos(x, y + offset);
    const fade = Handler.create(null, () => Tween.to(item, { y, alpha: 0 }, fadeTime));
    Tween.to(item, { y: y + offset / 2 }, riseTime, null, fade, 0, true);
  }

  private keepTouch({ stageX, stageY }: Event) {
    const { x, y } = this.container.toLocal(new Point(stageX, stageY));
    this.touch.x = x;
    this.touch.y = y;
  }

  /** From under the finger to where the text can be read. The next text without a touch goes on from there. */
  private moveTouch() {
    const { touch, halfWidth, margin, offset, step } = this;
    const { viewWidth } = FrameworkGlobal;
    if (touch.y < this.topLimit) {
      touch.y += step;
      touch.x += touch.x <= viewWidth / 2 ? halfWidth : -halfWidth;
      return;
    }
    touch.y -= step + ABOVE_FINGER + offset;
    if (touch.x < halfWidth) touch.x = halfWidth + margin;
    else if (touch.x > viewWidth - halfWidth) touch.x = viewWidth - halfWidth - margin;
  }
}
