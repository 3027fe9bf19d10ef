import { NoticeItem, type NoticeLook, strip } from './NoticeItem';

/** A short answer to a tap. Its control moves it. */
export class DynamicNoticeItem extends NoticeItem {
  declare life: number;

  protected override $initFields() {
    super.$initFields();
    this.life = 0;
  }
  protected override initialize() {
    super.initialize();
    this.anchorX = 0.5;
    this.anchorY = 0;
  }

  protected override get look(): NoticeLook {
    return { ground: strip, text: { fontSize: 18, color: '#ff2c3b' } };
  }
  protected override get stay(): number {
    return this.life;
  }

  protected override arrange(width: number) {
    this.fit(width + 30, 30);
    this.label.pos(15, 5.5);
  }
  protected override leave() {
    this.finish();
  }
}
