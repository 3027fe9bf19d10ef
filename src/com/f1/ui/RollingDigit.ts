import { Image, Sprite } from 'engine';

/** Share of the whole way that a digit rolls in a frame. */
const STEP = 0.015;

/** A digit that rolls up from 0: two pictures one above the other, of which the upper moves below again and again. */
export class RollingDigit extends Sprite {
  static PICTURES = 2;

  private $pictures: Image[];
  /** The digit that comes into sight next. */
  private $next = RollingDigit.PICTURES;
  private $passes = 1;

  constructor(
    private readonly $digit: number,
    private readonly $pictureOf: (digit: number) => string,
  ) {
    super();
    this.$pictures = [0, 1].map((shown) => this.addChild(new Image($pictureOf(shown))));
    const [upper, lower] = this.$pictures;
    lower.y = upper.height;
    this.setSize(Math.max(upper.width, lower.width), upper.height + lower.height);
  }

  get isLoaded(): boolean {
    return this.$pictures.every(({ source }) => source !== null);
  }

  /** One frame; false when the digit has arrived. */
  roll(): boolean {
    const glyphHeight = this.height / RollingDigit.PICTURES;
    const way = this.$digit * glyphHeight;
    if (Math.abs(this.y - way * STEP) >= way) {
      this.$arrive();
      return false;
    }
    this.y -= way * STEP;
    if (Math.ceil(-this.y / glyphHeight) <= this.$passes) return true;
    this.$passes++;
    if (this.$next > this.$digit) return true;
    const [upper, lower] = this.$pictures;
    upper.y = lower.y + glyphHeight;
    upper.skin = this.$pictureOf(this.$next++);
    this.$pictures = [lower, upper];
    return true;
  }

  /** Keeps the picture of the digit alone. */
  private $arrive() {
    const [upper, lower] = this.$pictures;
    const [gone, kept] = this.$digit > 0 ? [upper, lower] : [lower, upper];
    gone.destroy();
    this.$pictures = [kept];
    kept.y = 0;
    this.y = 0;
  }
}
