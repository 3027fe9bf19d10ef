/*
 * Shows up to two texts in a box that itself stays still. The ring hands each new item to `place`,
 * which starts it below its line and moves all that show.
 */
import { GeneralNoticeItem } from 'com/game/notice/view/item/GeneralNoticeItem';
import { single } from 'engine';
import { NoticeRing } from './NoticeRing';
import { addNoticeBox, centre } from './noticeLayers';

const BOTTOM = 505;
const LINE_HEIGHT = 42;
const RISE = { from: 60, time: 150 };

/** News of adventures; each rises to its place and lifts the one before. */
export class ExploreNoticeShowControl extends NoticeRing<GeneralNoticeItem> {
  static get ins() {
    return single(ExploreNoticeShowControl);
  }

  protected readonly container = addNoticeBox();

  constructor() {
    super(2);
    this.container.height = LINE_HEIGHT;
    this.container.bottom = BOTTOM;
  }

  protected makeItem() {
    return new GeneralNoticeItem();
  }

  protected place(item: GeneralNoticeItem) {
    centre(item);
    item.y = RISE.from;
    // The newest, at age 0, rises from 60 to 0; the one before it goes to -42.
    this.shown.forEach((shown, age) => {
      shown.moveTo(-LINE_HEIGHT * age, RISE.time);
    });
  }
}
