import { Image } from 'engine';
import type { NoticeLook } from './NoticeItem';
import { ScrollingNoticeItem } from './ScrollingNoticeItem';

/** A line with a horn. */
export class SystemBellItem extends ScrollingNoticeItem {
  protected override get look(): NoticeLook {
    return {
      ground: { skin: 'mainIcon/word_bg5.png', sizeGrid: '12,10,12,10' },
      text: { fontSize: 18, color: '#bcc6cf' },
    };
  }
  protected override createChildren() {
    super.createChildren();
    this.fit(254, 35);
    this.label.pos(50, 8);
    this.addChild(Object.assign(new Image(), { skin: 'comm/testHorn.png', x: 8, y: -4 }));
  }

  protected override arrange() {}
}
