/*
 * Stacks up to three texts in one box. The ring picks an item for each text and calls `place`,
 * which lays out all that show and lifts the box when the ring is full.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { BattleNoticeItem } from 'com/game/notice/view/item/BattleNoticeItem';
import { single, Tween } from 'engine';
import { NoticeRing } from './NoticeRing';
import { addNoticeBox, centre } from './noticeLayers';

const LINE_HEIGHT = 44;
const LIFT = { height: 40, time: 150 };

/** News of battles, in the upper half of the screen. */
export class BattleNoticeShowControl extends NoticeRing<BattleNoticeItem> {
  static get ins() {
    return single(BattleNoticeShowControl);
  }

  protected readonly container = addNoticeBox();

  constructor() {
    super(3, 'BATTLE_NOTICE_COMPLETE');
  }

  protected makeItem() {
    return new BattleNoticeItem();
  }

  protected place(item: BattleNoticeItem) {
    const { container, count } = this;
    centre(item);
    // A lift still under way would go on moving the box after the reset below.
    Tween.clearAll(container);
    container.y = FrameworkGlobal.viewHeight / 2 - 300;
    this.shown.forEach((shown, age) => {
      // With three showing, the newest stands at 88, the others at 44 and 0.
      shown.y = (count - 1 - age) * LINE_HEIGHT;
    });
    if (this.isFull) Tween.to(container, { y: container.y - LIFT.height }, LIFT.time);
  }
}
