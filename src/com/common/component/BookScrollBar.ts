import { Ease, Handler, ScrollBar, Tween } from 'engine';

/** Turns pages: a drag that is long enough goes one page on, a shorter one springs back. */
export class BookScrollBar extends ScrollBar {
  /** Stage pixels that a drag needs to turn a page. */
  declare toNextMinDistance: number;
  /** Size of a page. */
  declare toNextMaxDistance: number;
  /** A page is turning. */
  declare isMoving: boolean;
  declare private startValue: number;

  protected override initFields() {
    super.initFields();
    this.toNextMinDistance = 0;
    this.toNextMaxDistance = 0;
    this.isMoving = false;
    this.startValue = 0;
  }

  /** The value lies past an end. */
  get isElastic(): boolean {
    return this.isPastEnd;
  }

  protected override onTargetMouseDown() {
    if (this.isMoving || this.isElastic) return;
    this.startValue = this.value;
    super.onTargetMouseDown();
  }

  protected override onStageMouseUp2() {
    if (this.isMoving) return;
    this.release();
    if (this.isTap) return;
    if (this.isElastic) {
      this.springBack();
      return;
    }
    const way = this.moves.reduce((sum, offset) => sum + offset, 0);
    const isTurned = way !== 0 && Math.abs(way) >= this.toNextMinDistance;
    const goal = this.startValue - (isTurned ? Math.sign(way) * this.toNextMaxDistance : 0);
    const value = Math.min(Math.max(goal, this.min), this.max);
    this.isMoving = value !== this.value;
    if (!this.isMoving) this.stopMotion();
    else Tween.to(this, { value }, this.elasticBackTime, Ease.sineOut, Handler.create(this, this.endPage));
  }

  private endPage() {
    this.isMoving = false;
    this.stopMotion();
  }
}
