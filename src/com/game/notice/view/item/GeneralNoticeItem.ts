import { NoticeItem, type NoticeLook, strip } from './NoticeItem';

const LINE_WIDTH = 460;

/** A floating tip. */
export class GeneralNoticeItem extends NoticeItem {
  protected override get look(): NoticeLook {
    return { ground: strip, text: { fontSize: 18, color: '#FFFFFF', align: 'center', wordWrap: true, leading: 9 } };
  }

  protected override createChildren() {
    super.createChildren();
    this.label.width = LINE_WIDTH;
  }

  protected override arrange(width: number, height: number) {
    this.fit(width + 88, height + 15);
    this.label.pos((this.width - LINE_WIDTH) / 2, 12);
  }
}
