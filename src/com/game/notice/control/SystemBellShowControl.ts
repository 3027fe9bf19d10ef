/*
 * Queues short texts and slides them one after the other across a screen that is loaded on first
 * use. Adding a text while idle opens the screen; its box_show event starts the run, and each
 * finished slide takes the next text from the queue. An empty queue closes the screen, and
 * box_hide brings the state back to idle.
 */
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { LoopArray } from 'com/game/model/LoopArray';
import type { WaitingNotice } from 'com/game/notice/model/NoticeModel';
import { SystemBellItem } from 'com/game/notice/view/item/SystemBellItem';
import { Handler, Rectangle, Sprite, single, Tween, timer } from 'engine';

const SCREEN = 'sub.chat.view.SystemBellPanel';
const SCREEN_WIDTH = 576;
const SLIDE_TIME = 700;
const STAY = 2000;

interface BellScreen extends BaseBox {
  tipsLayer: Sprite;
}

/** Lines that slide in and out on a screen of their own. */
export class SystemBellShowControl {
  static get ins() {
    return single(SystemBellShowControl);
  }

  private readonly waiting = new LoopArray<WaitingNotice>(3);
  private state: 'idle' | 'opening' | 'running' = 'idle';
  private screen: BellScreen | null = null;
  private readonly container = new Sprite();
  private readonly item = new SystemBellItem();

  constructor() {
    this.container.mouseEnabled = false;
    this.container.addChild(this.item);
  }

  handleAdd(label: string, index = 0) {
    if (!label) return;
    this.waiting.push({ label, index });
    // While the screen is opening or running, the text only waits: playNext will reach it.
    if (this.state === 'idle') this.open();
  }

  private open() {
    this.state = 'opening';
    if (this.screen) this.show(this.screen);
    else {
      const missing = () => {
        // Back to idle, so that the next added text tries to load again; those already queued
        // stay.
        this.state = 'idle';
      };
      ModuleUtil.ins.loadJsByClass(SCREEN, Handler.create(this, this.show), false, missing);
    }
  }

  /** On this layer it covers no panel and does not count as one. */
  private show(screen: BellScreen) {
    this.screen = screen;
    screen.on('box_show', this, this.start);
    screen.on('box_hide', this, this.end);
    LayerManager.ins.tipsLayer.addChild(screen);
    screen.open();
  }

  private start() {
    const { tipsLayer } = this.screen!;
    this.state = 'running';
    // The clip follows hiddenX: with tipsLayer.x at 100, hiddenX is 476 and the clip reaches from
    // -5 to 481.
    this.container.scrollRect = new Rectangle(-5, -5, this.hiddenX + 10, 60);
    tipsLayer.addChild(this.container);
    this.playNext();
  }

  private playNext() {
    const { item, hiddenX } = this;
    const notice = this.waiting.popShift();
    if (!notice) {
      this.screen?.close();
      return;
    }
    item.setText(notice.label);
    item.pos(hiddenX, 0);
    const next = Handler.create(this, this.playNext);
    // One text takes 700 ms in, 2000 ms of rest and 700 ms out, 3400 ms in all; STAY is the delay
    // of the second tween.
    const leave = () => Tween.to(item, { x: hiddenX }, SLIDE_TIME, null, next, STAY);
    Tween.to(item, { x: 0 }, SLIDE_TIME, null, Handler.create(null, leave), 0, true);
  }

  /** Something else may have closed the screen: texts that still wait open it again. */
  private end() {
    this.state = 'idle';
    this.item.rest();
    this.container.removeSelf();
    this.screen?.removeSelf();
    if (this.waiting.length > 0) timer.callLater(this, this.openAgain);
  }
  private openAgain() {
    // Checked again, since a text added in the meantime may have opened the screen already.
    if (this.state === 'idle' && this.waiting.length > 0) this.open();
  }

  /** Beside the screen's right edge. */
  private get hiddenX(): number {
    return SCREEN_WIDTH - (this.screen?.tipsLayer.x ?? 0);
  }
}
