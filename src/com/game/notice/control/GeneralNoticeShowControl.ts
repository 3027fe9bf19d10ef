/*
 * Stacks up to three texts upwards from a fixed lowest line. The ring sets the text before it
 * calls `place`, which then works out the lines from the items' heights and lifts the box when all
 * three are in use.
 */
import { GeneralNoticeItem } from 'com/game/notice/view/item/GeneralNoticeItem';
import { single, Tween } from 'engine';
import { NoticeRing } from './NoticeRing';
import { addNoticeBox, centre } from './noticeLayers';

const TOP = 480;
const NEWEST_Y = 68;
const GAP = 3;
const LIFT = { y: TOP - 20, time: 150 };

/** The floating tips: the newest lies lowest. */
export class GeneralNoticeShowControl extends NoticeRing<GeneralNoticeItem> {
  static get ins() {
    return single(GeneralNoticeShowControl);
  }

  protected readonly container = addNoticeBox();

  constructor() {
    super(3);
  }

  protected makeItem() {
    return new GeneralNoticeItem();
  }

  protected place(item: GeneralNoticeItem) {
    const { container } = this;
    centre(item);
    Tween.clearAll(container);
    container.y = TOP;
    let y = NEWEST_Y;
    for (const shown of this.shown) {
      // Each older item goes up by its own height and the gap: with heights of 30, the lines stand
      // at 68, 35 and 2.
      if (shown !== item) y -= shown.height + GAP;
      shown.y = y;
    }
    if (this.isFull) Tween.to(container, { y: LIFT.y }, LIFT.time);
  }
}
