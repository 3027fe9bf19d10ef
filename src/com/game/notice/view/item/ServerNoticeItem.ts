import { NoticeItem, type NoticeLook, strip } from './NoticeItem';

/** An announcement of the server. */
export class ServerNoticeItem extends NoticeItem {
  protected override get look(): NoticeLook {
    return { ground: strip, text: { fontSize: 18, color: '#34E973' } };
  }
  protected override get stay(): number {
    return 0;
  }
  protected override initialize() {
    super.initialize();
    this.anchorX = 0.5;
    this.anchorY = 0.5;
  }

  protected override arrange(width: number) {
    this.fit(width + 70, 40);
    this.label.pos(35, 10);
  }
}
