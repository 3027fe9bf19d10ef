import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { NoticeItem, type NoticeLook } from './NoticeItem';

/** Large words across the screen. */
export class RainbowNoticeItem extends NoticeItem {
  protected override get look(): NoticeLook {
    return { text: { fontSize: 30, color: '#ffffff', align: 'center', wordWrap: true } };
  }
  protected override get stay(): number {
    return 0;
  }

  override setText(markup: string) {
    this.label.width = FrameworkGlobal.viewWidth;
    super.setText(markup);
  }

  protected override arrange(_width: number, height: number) {
    this.fit(FrameworkGlobal.viewWidth, height);
  }
}
