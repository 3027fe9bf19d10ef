import { Sprite } from 'engine';

/** One square of a burst. */
export class GraphicRectBoomItem extends Sprite {
  private rectSize = 0;
  /** The colour that it has now. */
  private curColor = '';

  SetSize(side: number) {
    this.rectSize = side;
  }

  DrawRect(color: string) {
    if (color === this.curColor) return;
    this.curColor = color;
    const { rectSize: side, graphics } = this;
    graphics.clear();
    graphics.drawRect(-side / 2, -side / 2, side, side, color);
  }
}
