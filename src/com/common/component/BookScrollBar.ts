import { Ease, Handler, ScrollBar, Tween } from 'engine';

/** Turns pages: a drag that is long enough goes one page on, a shorter one springs back. */
export class BookScrollBar extends ScrollBar {
  /** Stage pixels that a drag needs to turn a page. */
  declare toNextMinDistance: number;
  /** Size of a page. */
  declare toNextMaxDistance: number;
  /** A page is turning. */
  declare isMoving: boolean;
  /** The content springs back from past an end, and "end" is raised when it has. */
  declare isElastic: boolean;
  declare private $startValue: number;

  protected override $initFields() {
    super.$initFields();
    this.toNextMinDistance = 0;
    this.toNextMaxDistance = 0;
    this.isMoving = false;
    this.isElastic = false;
    this.$startValue = 0;
  }

  protected override onTargetMouseDown() {
    if (this.isMoving || this.isElastic) return;
    this.$startValue = this.value;
    super.onTargetMouseDown();
  }

  protected override onStageMouseUp2() {
    if (this.isMoving) return;
    this.$release();
    if (this.$isTap) return;
    if (this.$isPastEnd) {
      this.isElastic = true;
      this.once('end', this, this.$endSpring);
      this.$springBack();
    } else this.$turnPage();
  }

  private $turnPage() {
    // No "end" follows.
    this.$isScrolling = false;
    const way = this.$moves.reduce((sum, offset) => sum + offset, 0);
    const isTurned = way !== 0 && Math.abs(way) >= this.toNextMinDistance;
    const goal = this.$startValue - (isTurned ? Math.sign(way) * this.toNextMaxDistance : 0);
    const value = Math.min(Math.max(goal, this.min), this.max);
    this.isMoving = value !== this.value;
    if (!this.isMoving) this.stopMotion();
    else Tween.to(this, { value }, this.elasticBackTime, Ease.sineOut, Handler.create(this, this.$endPage));
  }

  private $endSpring() {
    this.isElastic = false;
  }

  private $endPage() {
    this.isMoving = false;
    this.stopMotion();
  }
}
