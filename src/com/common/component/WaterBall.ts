import { Image, Sprite, timer } from 'engine';

/** Levels whose surfaces differ by less count as equal. */
const SAME_LEVEL = 0.0001;

/** Two mirrored copies of a picture that tile the ball's width. */
class Wave {
  readonly first = new Image();
  readonly second = new Image();
  height = 0;

  constructor() {
    this.second.scaleX = -1;
  }

  setSkin(url: string, height: number) {
    if (this.first.skin === url) return;
    this.height = height;
    this.first.skin = url;
    this.second.skin = url;
  }

  move(offset: number, surface: number, ballSize: number) {
    const y = surface - this.height + 1;
    this.first.pos(offset < ballSize ? offset : offset - 2 * ballSize, y);
    this.second.pos(offset, y);
  }
}

/** A round gauge filled with a liquid that moves. */
export class WaterBall extends Sprite {
  /** Diameter. */
  ballSize = 256;
  /** Pixels that the waves move in a frame. */
  fixOffX = 3;
  /** At or below the first ratio, and from the second up to a full ball, the waves may stand still. */
  interval: readonly [low: number, high: number] = [0.001, 1];
  /** Whether they do while the level stays. */
  needStop = true;

  private $per = 0.5;
  private readonly $water = new Image();
  private readonly $front = new Wave();
  private readonly $back = new Wave();
  private $offset = 0;
  /** The surface at which the waves came to rest. */
  private $lastSurface = Number.NaN;

  constructor() {
    super();
    const { $back: back, $front: front, $water: water } = this;
    for (const part of [back.first, back.second, water, front.first, front.second]) this.addChild(part);
    this.on('display', this, this.$start);
    this.on('undisplay', this, this.$rest);
  }

  /** How full it is, from 0 to 1. */
  get per(): number {
    return this.$per;
  }
  set per(value: number) {
    this.$per = Math.min(Math.max(value, 0), 1) || 0;
  }

  get waterSkin(): string {
    return this.$water.skin;
  }
  set waterSkin(url: string) {
    const margin = this.ballSize / 6;
    this.$water.skin = url;
    this.$water.width = this.ballSize + 2 * margin;
    this.$water.x = -margin;
  }
  setFrontSkin(url: string, height: number) {
    this.$front.setSkin(url, height);
  }
  setBackSkin(url: string, height: number) {
    this.$back.setSkin(url, height);
  }

  override destroy(destroyChildren = true) {
    this.$rest();
    this.mask?.destroy();
    super.destroy(destroyChildren);
  }

  private $start() {
    this.mask ??= this.$makeMask();
    this.$draw();
    timer.frameLoop(1, this, this.$draw);
  }
  private $rest() {
    timer.clear(this, this.$draw);
  }

  private $makeMask(): Sprite {
    const mask = new Sprite();
    const middle = this.ballSize / 2;
    mask.graphics.drawCircle(middle, middle, middle + 1, '#ffffff');
    return mask;
  }

  private $draw() {
    if (!this.visible) return;
    const { ballSize, $per: per, interval } = this;
    const surface = (1 - per) * ballSize;
    this.$water.y = surface;
    if ((per <= interval[0] || per >= interval[1]) && per !== 1) {
      if (this.needStop && Math.abs(surface - this.$lastSurface) < SAME_LEVEL) return;
      this.$lastSurface = surface;
    }
    const offset = this.$offset % (2 * ballSize);
    this.$front.move(offset, surface, ballSize);
    this.$back.move(2 * ballSize - offset, surface, ballSize);
    this.$offset += this.fixOffX;
  }
}
