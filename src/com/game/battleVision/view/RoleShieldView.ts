import { Image, Sprite, timerDungoen } from 'engine';

const TICK = 20;
/** The mask reaches this far beyond the picture. */
const MARGIN = 2;
const OPAQUE = '#ffffff';

/** The shield around an hp bar. It is uncovered anticlockwise along the bar's outline, from the middle of the top. */
export class RoleShieldView extends Sprite {
  static readonly INTER_TOTAL_TIME = 300;

  readonly imgBar = this.addChild(new Image());
  readonly spMask = new Sprite();
  /** The share of the outline that was drawn last. */
  curRatio = 0;
  /** Of the round ends; also half the height of the mask. */
  private $radius = 0;
  /** Half the length of a straight side. */
  private $halfSide = 0;
  /** The shares of the whole outline that half a straight side and a round end have. */
  private $halfSideShare = 0;
  private $endShare = 0;

  constructor() {
    super();
    this.imgBar.sizeGrid = '0,10,0,10';
    this.imgBar.mask = this.spMask;
  }

  SetSize(width: number, height: number) {
    this.curRatio = 0;
    this.imgBar.setSize(width, height).skin = '_battle/bar_shield.png';
    this.spMask.pos(width / 2, height / 2);
    this.$radius = height / 2 + MARGIN;
    this.$halfSide = width / 2 - this.$radius;
    this.$halfSideShare = this.$halfSide / (this.$halfSide + this.$radius - MARGIN) / 4;
    this.$endShare = 0.5 - 2 * this.$halfSideShare;
  }

  /** Grows or shrinks to a share from 0 to 1, in battle time. */
  SetRatio(ratio: number) {
    timerDungoen.loop(TICK, this, this.$animate, [this.curRatio, ratio, timerDungoen.currTimer]);
  }

  DrawRatio(ratio: number) {
    this.curRatio = ratio;
    const { $radius: radius, $halfSide: halfSide, $halfSideShare: halfSideShare, $endShare: endShare } = this;
    const graphics = this.spMask.graphics.clear();
    let left = ratio;
    /** How much of the next stretch of the outline is uncovered, from 0 to 1. */
    const take = (share: number) => {
      const part = Math.min(left / share, 1);
      left -= share;
      return part;
    };

    const topLeft = take(halfSideShare) * halfSide;
    graphics.drawRect(-topLeft, -radius, topLeft, radius, OPAQUE);
    if (left > 0) graphics.drawSector(-halfSide, 0, radius, 270 - 180 * take(endShare), 270, OPAQUE);
    if (left > 0) graphics.drawRect(-halfSide, 0, take(2 * halfSideShare) * 2 * halfSide, radius, OPAQUE);
    if (left > 0) graphics.drawSector(halfSide, 0, radius, 90 - 180 * take(endShare), 90, OPAQUE);
    if (left <= 0) return;
    const topRight = take(halfSideShare) * halfSide;
    graphics.drawRect(halfSide - topRight, -radius, topRight, radius, OPAQUE);
  }

  Clear() {
    timerDungoen.clear(this, this.$animate);
    this.spMask.graphics.clear();
  }

  private $animate(from: number, to: number, startTime: number) {
    const share = (timerDungoen.currTimer - startTime) / RoleShieldView.INTER_TOTAL_TIME;
    if (share >= 1) timerDungoen.clear(this, this.$animate);
    this.DrawRatio(share >= 1 ? to : from + (to - from) * share);
  }
}
