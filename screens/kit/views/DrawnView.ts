import { Box, type Sprite } from 'engine';
import type { Drawn } from '../description';

/** Holds a view that the kit does not know, in the middle of its line. */
export class DrawnView extends Box {
  static heightOf({ height }: Drawn): number {
    return height;
  }

  private view?: Sprite;

  show({ View, fill }: Drawn, width: number) {
    if (this.view?.constructor !== View) {
      this.view?.destroy();
      this.view = this.addChild(new View());
    }
    this.mouseThrough = true;
    fill(this.view);
    this.view.x = (width - this.view.width * this.view.scaleX) / 2;
  }
}
