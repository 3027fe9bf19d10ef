import { BaseSprite } from 'com/game/f1/BaseSprite';
import { Point, type Sprite } from 'engine';

/** Holds the projectile of a ranged attack. The screen that makes it also flies it. */
export class FarAtkLight<Skill = unknown> extends BaseSprite {
  arrow: Sprite | null = null;
  flyTime = 0;

  constructor(public currentSkillInfo: Skill) {
    super();
    this.mouseEnabled = false;
  }

  remove() {
    const { arrow } = this;
    this.removeFromParent(true);
    this.arrow = null;
    // A player of frame animations goes back to its pool when it is destroyed.
    arrow?.destroy();
  }

  /** The point after a step towards a target. The step is measured along the axis with the longer way. */
  countDistine(step: number, targetX: number, targetY: number): Point {
    const [dx, dy] = [targetX - this.x, targetY - this.y];
    const way = Math.max(Math.abs(dx), Math.abs(dy));
    const share = way === 0 ? 0 : step / way;
    return new Point(this.x + dx * share, this.y + dy * share);
  }
}
