/*
 * Plays the queue of great news that the model holds. A call to `handleAdd` only starts an idle
 * run; after that, the end of each notice fetches the next until the queue is empty.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { RainbowNoticeItem } from 'com/game/notice/view/item/RainbowNoticeItem';
import { Handler, Pool, single, Tween } from 'engine';

const SIGN = 'com.game.notice.view.item.RainbowNoticeItem';
/** From the lower edge of the screen. */
const HEIGHT = 600;
const STAY = 1000;
const FADE_TIME = 1000;

/** Great news in large letters, one after the other. */
export class RainbowNoticeShowControl {
  static get ins() {
    return single(RainbowNoticeShowControl);
  }

  private isRunning = false;

  handleAdd() {
    if (!this.isRunning) this.playNext();
  }

  private playNext() {
    const notice = NoticeModel.ins.rainbowNotices.popShift();
    // An empty queue ends the run here, so the next `handleAdd` can start a new one.
    this.isRunning = notice !== undefined;
    if (!notice) return;
    const item = Pool.getItemByClass(SIGN, RainbowNoticeItem);
    item.setText(notice.label);
    item.pos(0, FrameworkGlobal.viewHeight - HEIGHT);
    // Index 0 puts it beneath everything else on the tips layer.
    LayerManager.ins.tipsLayer.addChildAt(item, 0);
    // The fade begins after the delay `STAY`, so each notice takes 2000 ms in all.
    Tween.to(item, { alpha: 0 }, FADE_TIME, null, Handler.create(this, this.end, [item]), STAY);
  }

  private end(item: RainbowNoticeItem) {
    item.removeSelf();
    item.setText('');
    // Goes back before the next notice is played, which can then use the same item.
    Pool.recover(SIGN, item);
    this.playNext();
  }
}
