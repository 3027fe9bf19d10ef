/*
 * Plays texts with two items that move between `free` and `shown`. A new text takes a free item
 * and pushes the older line up; an item goes back when its play ends or its place is needed.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CopyNoticeItem } from 'com/game/notice/view/item/CopyNoticeItem';
import { Handler, single } from 'engine';
import { addNoticeBox } from './noticeLayers';

const MOST = 2;
const NEWEST_Y = 335;
const LINE_HEIGHT = 42;
const MOVE_TIME = 150;

/** News of a copy: two lines that zoom in; the newest lies lowest. */
export class CopyNoticeShowControl {
  static get ins() {
    return single(CopyNoticeShowControl);
  }

  private readonly container = addNoticeBox();
  private readonly free = Array.from({ length: MOST }, () => new CopyNoticeItem());
  /** Oldest first. */
  private readonly shown: CopyNoticeItem[] = [];

  handleAdd(text: string) {
    if (!text) return;
    // Frees the oldest line early, so that the `pop` below always finds an item.
    if (this.shown.length === MOST) this.recover(this.shown[0]);
    const item = this.free.pop()!;
    item.play(text, Handler.create(this, this.recover, [item]));
    // Starts one line too low at 377 if another text shows, then moves to 335 while the older goes
    // to 293.
    item.pos(FrameworkGlobal.viewWidth / 2, this.shown.length > 0 ? NEWEST_Y + LINE_HEIGHT : NEWEST_Y);
    this.container.addChild(item);
    this.shown.push(item);
    this.shown.forEach((each, position) => {
      each.moveTo(NEWEST_Y - LINE_HEIGHT * (this.shown.length - 1 - position), MOVE_TIME);
    });
  }

  /**
   * The item must be in `shown`: for an index of -1, `splice` would take out the last one.
   */
  private recover(item: CopyNoticeItem) {
    item.rest();
    item.removeSelf();
    this.shown.splice(this.shown.indexOf(item), 1);
    this.free.push(item);
  }
}
