import type { NoticeLook } from './NoticeItem';
import { ScrollingNoticeItem } from './ScrollingNoticeItem';

/** A line of the system marquee; the bar behind it stands still. */
export class SystemNoticeItem extends ScrollingNoticeItem {
  protected override get look(): NoticeLook {
    return { text: { fontSize: 18, color: '#FFFFF2', stroke: 4, strokeColor: '#5C5C5C' } };
  }

  protected override arrange(width: number, height: number) {
    this.fit(width + 10, height);
  }
}
