import { Graphics, HitArea, type Rectangle, Sprite } from 'engine';

const BLACK = '#000000';

/** Darkens the screen around a hole, and lets taps through in the hole only. */
export class GuideMask extends Sprite {
  private readonly blackMask = new Sprite();
  /** Wipes the hole out of the darkness, for which both are drawn as one picture. */
  private readonly showTargetMask = new Sprite();
  private readonly area = new Graphics();
  private readonly hole = new Graphics();

  constructor() {
    super();
    this.mouseEnabled = true;
    this.cacheAs = 'bitmap';
    this.hitArea = new HitArea(this.area, this.hole);
    this.blackMask.mouseEnabled = false;
    this.showTargetMask.blendMode = 'erase';
    this.addChild(this.blackMask);
    this.addChild(this.showTargetMask);
  }

  set darkness(alpha: number) {
    this.blackMask.alpha = alpha;
  }

  /** Covers the whole view. */
  cover(width: number, height: number) {
    this.setSize(width, height);
    for (const graphics of [this.blackMask.graphics, this.area]) {
      graphics.clear();
      graphics.drawRect(0, 0, width, height, BLACK);
    }
    this.showTargetMask.graphics.clear();
    this.hole.clear();
  }
  /** The light may be larger than what can be tapped. A round one is as wide as its rectangle. */
  open(light: Rectangle, isRound: boolean, target: Rectangle) {
    const { graphics } = this.showTargetMask;
    const radius = light.width / 2;
    if (isRound) graphics.drawCircle(light.x + radius, light.y + radius, radius, BLACK);
    else graphics.drawRect(light.x, light.y, light.width, light.height, BLACK);
    this.hole.drawRect(target.x, target.y, target.width, target.height, BLACK);
  }
}
