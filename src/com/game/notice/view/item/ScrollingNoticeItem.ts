import { ChatUtil } from 'com/game/chat/model/ChatUtil';
import { Browser } from 'engine';
import { NoticeItem } from './NoticeItem';

/** A line that its control moves. It is drawn once, unless a face in it moves by itself. */
export abstract class ScrollingNoticeItem extends NoticeItem {
  protected override get stay(): number {
    return 0;
  }

  override setText(markup: string) {
    const { msg, face } = ChatUtil.parseFace(markup);
    this.label.cacheAs = face || Browser.native ? 'none' : 'bitmap';
    super.setText(msg);
  }
}
