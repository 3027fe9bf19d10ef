/*
 * Takes announcements from the model's queue and shows them with a single item that is used again
 * each time. Both the end of the fade and a new arrival lead through `end`, which clears the
 * screen and plays what waits next.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { ServerNoticeItem } from 'com/game/notice/view/item/ServerNoticeItem';
import { Handler, single, Tween } from 'engine';
import { NoticeControl } from './NoticeControl';

const GROW = { from: 0.8, time: 200 };
const STAY = 1700;
const FADE_TIME = 750;

/** Middle of the marquee by the kind of its place. */
const places: Readonly<Record<number, number>> = { 0: 335, 2: 295, 3: 207, 5: 180, 6: 210, 7: 128, 8: 450, 9: 450 };
const USUAL_PLACE = 250;

/** Announcements of the server, one at a time. */
export class ServerNoticeShowControl {
  static get ins() {
    return single(ServerNoticeShowControl);
  }

  private item: ServerNoticeItem | null = null;
  private isShowing = false;

  /** Shows the waiting text; one that is on the screen goes at once. */
  handleAdd() {
    if (this.isShowing) this.end();
    else this.playNext();
  }

  /**
   * With nothing waiting it returns at once, and `isShowing` stays false as `end` has left it.
   */
  private playNext() {
    const notice = NoticeModel.ins.serverNotices.popShift();
    if (!notice) return;
    this.item ??= new ServerNoticeItem();
    const { item } = this;
    this.isShowing = true;
    item.setText(notice.label);
    // A kind of place without an entry uses the usual height: kind 1 stands at 250, kind 5 at 180.
    item.pos(FrameworkGlobal.viewWidth / 2, places[NoticeControl.ins.getCurPlaseType] ?? USUAL_PLACE);
    item.scale(GROW.from, GROW.from);
    LayerManager.ins.tipsLayer.addChild(item);
    Tween.to(item, { scaleX: 1, scaleY: 1 }, GROW.time);
    // The fade waits for growing and staying, 200 + 1700 = 1900 ms, and the text is gone after
    // 2650 ms.
    Tween.to(item, { alpha: 0 }, FADE_TIME, null, Handler.create(this, this.end), GROW.time + STAY);
  }

  private end() {
    // Cleared before `playNext`, which sets it again only if another text waits.
    this.isShowing = false;
    this.item?.rest();
    this.item?.removeSelf();
    this.playNext();
  }
}
