import { BaseSprite } from 'com/game/f1/BaseSprite';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { Box, type Node } from 'engine';

/** The dark mask under panels; it takes the clicks beside them. */
export class CueMaskGrayView extends BaseSprite {
  constructor(x?: number, y?: number) {
    super();
    const width = FrameworkGlobal.RIGHT_WIDTH2;
    const height = FrameworkGlobal.RIGHT_HEIGHT + 300;
    this.setSize(width, height);
    this.hitTestFirst = true;
    const picture = this.addChild(new Box());
    // A sixth more on each side reaches the edges of every screen.
    picture.graphics.drawRect(0, 0, (width * 4) / 3, (height * 4) / 3, '#000000');
    picture.pos(x ?? -width / 6, y ?? -height / 6);
  }

  /** Lays the mask under everything in the parent. */
  open(parent: Node | null = null, alpha = 1) {
    this.alpha = alpha;
    if (parent) parent.addChildAt(this, 0);
    else LayerManager.ins.popLayer.addChild(this);
  }

  close() {
    this.removeSelf();
  }
}
