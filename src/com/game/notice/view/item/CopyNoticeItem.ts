import { Ease, Handler, Tween } from 'engine';
import { NoticeItem, type NoticeLook } from './NoticeItem';

const SIZE = { width: 365, height: 38 };
const LINE_WIDTH = 400;
const ZOOM = { from: 2, time: 800 };
const STAY = 2700;
const SHRINK = { to: 0.1, time: 400 };

/** A line that zooms in, stays, and shrinks away around its middle. */
export class CopyNoticeItem extends NoticeItem {
  protected override createChildren() {
    super.createChildren();
    this.fit(SIZE.width, SIZE.height);
    this.label.width = LINE_WIDTH;
    this.label.pos((SIZE.width - LINE_WIDTH) / 2, 11);
  }
  protected override initialize() {
    super.initialize();
    this.anchorX = 0.5;
    this.anchorY = 0.5;
  }

  protected override get look(): NoticeLook {
    return {
      ground: { skin: 'zk_comp/bg_notice4.png', sizeGrid: '3,24,3,36' },
      text: { fontSize: 18, color: '#34E973', align: 'center', wordWrap: true },
    };
  }
  protected override get stay(): number {
    return 0;
  }

  play(markup: string, done: Handler) {
    this.setText(markup);
    this.scale(ZOOM.from, ZOOM.from);
    const { to } = SHRINK;
    const shrink = () => Tween.to(this, { alpha: 0, scaleX: to, scaleY: to }, SHRINK.time, null, done, STAY);
    Tween.to(this, { scaleX: 1, scaleY: 1 }, ZOOM.time, Ease.backInOut, Handler.create(null, shrink));
  }

  protected override arrange() {}
}
