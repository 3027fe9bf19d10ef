import { GeneralNoticeItem } from 'com/game/notice/view/item/GeneralNoticeItem';
import { single, Tween } from 'engine';
import { addNoticeBox, centre } from './noticeLayers';
import { NoticeRing } from './NoticeRing';

const BOTTOM = 505;
const RISE = { from: 60, time: 150 };

/** News of adventures; each rises over the one before. */
export class ExploreNoticeShowControl extends NoticeRing<GeneralNoticeItem> {
  static get ins() {
    return single(ExploreNoticeShowControl);
  }

  protected readonly container = addNoticeBox();

  constructor() {
    super(2);
    this.container.bottom = BOTTOM;
  }

  protected makeItem() {
    return new GeneralNoticeItem();
  }

  protected place(item: GeneralNoticeItem) {
    centre(item);
    item.y = RISE.from;
    Tween.to(item, { y: 0 }, RISE.time, null, null, 0, true);
  }
}
