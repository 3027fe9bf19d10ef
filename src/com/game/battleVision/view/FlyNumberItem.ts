import { CCTween1 } from 'app';
import { type Handler, Loader, Sprite, type Texture } from 'engine';
import { FlyNumber } from './FlyNumber';
import { Flight } from './FlyNumberConst';

/** One step of a flight; `x` and `y` count from its start. What a step leaves out stays as it is. */
interface Step {
  ms: number;
  x?: number;
  y?: number;
  scale?: number;
  alpha?: number;
}

const FLIGHTS: Record<number, readonly Step[]> = {
  [Flight.FAINT]: [
    { ms: 200, y: -5 },
    { ms: 200, y: -10 },
    { ms: 200, y: -15, alpha: 0 },
  ],
  [Flight.POP]: [
    { ms: 100, y: -8, scale: 1.5 },
    { ms: 200, y: -24, scale: 1 },
    { ms: 500, y: -40 },
    { ms: 200, y: -48, alpha: 0 },
  ],
  [Flight.BURST]: [
    { ms: 50, y: -8, scale: 2 },
    { ms: 100, y: -24, scale: 1.2 },
    { ms: 300, y: -40 },
    { ms: 200, y: -48, alpha: 0 },
  ],
};
const ASIDE = { distance: 30, leastAngle: Math.PI / 6, mostAngle: Math.PI / 3 };

/** One number on the screen, with the words and the sign in front of it. */
export class FlyNumberItem extends Sprite {
  static readonly GLOBAL_SCALE = 0.8;
  /** Glyphs overlap. */
  static readonly CHARA_GAP = -15;

  completeHandler: Handler | null = null;
  posX = 0;
  posY = 0;
  flyParent: Sprite | null = null;
  tweenType = 0;
  readonly boxContent = this.addChild(new Sprite()).scale(FlyNumberItem.GLOBAL_SCALE, FlyNumberItem.GLOBAL_SCALE);

  /** Frames that the atlas lacks are left out. */
  SetDataByDamage(
    layer: Sprite,
    x: number,
    y: number,
    tweenType: number,
    style: number,
    text: string | null,
    labels: readonly string[] | null,
  ) {
    this.flyParent = layer;
    this.posX = x;
    this.posY = y;
    this.tweenType = tweenType;
    const words = glyphsOf(labels ?? []);
    const digits = glyphsOf([...(text ?? '')].map((digit) => `flynumber/${style}_${digit}`));
    const glyphs = [...words, ...digits];
    const { CHARA_GAP } = FlyNumberItem;
    const width = glyphs.reduce((sum, glyph) => sum + glyph.width, digits.length * CHARA_GAP);
    const height = Math.max(...glyphs.map((glyph) => glyph.height));
    let left = -width / 2;
    for (const glyph of glyphs) {
      this.boxContent.addChild(glyph).pos(left, (height - glyph.height) / 2);
      left += glyph.width + CHARA_GAP;
    }
  }

  /** Flies by the wall clock, so that it can be read at any speed of the battle. */
  DoFly(done: Handler | null = null) {
    const { posX, posY, tweenType } = this;
    this.completeHandler = done;
    this.flyParent?.addChild(this);
    this.pos(posX, posY);
    CCTween1.removeTweens(this, true);
    const steps = tweenType === Flight.ASIDE ? flightAside() : FLIGHTS[tweenType];
    if (!steps) {
      this.recover();
      return;
    }
    const chain = CCTween1.get(this);
    const at = { x: 0, y: 0, scale: 1, alpha: 1 };
    for (const step of steps) {
      const { x, y, scale, alpha } = Object.assign(at, step);
      chain.to({ x: posX + x, y: posY + y, scaleX: scale, scaleY: scale, alpha, duration: step.ms });
    }
    chain.call(this.recover, this);
  }

  /** Ends, and goes back to the pool. */
  recover() {
    CCTween1.removeTweens(this, true);
    this.alpha = 1;
    this.scale(1, 1).pos(0, 0).removeSelf();
    const { boxContent, completeHandler } = this;
    while (boxContent.childCount > 0) FlyNumber.RecoverSprite(boxContent.getChildAt(0) as Sprite);
    this.flyParent = null;
    this.completeHandler = null;
    completeHandler?.run();
    FlyNumber.recover(this);
  }
}

function glyphsOf(frames: readonly string[]): Sprite[] {
  return frames
    .map((frame) => `${frame}.png`)
    .filter((frame) => (Loader.getRes(frame) as Texture | undefined)?.bitmap)
    .map(FlyNumber.GetSprite);
}

/** Up and to the left, at another angle each time. */
function flightAside(): Step[] {
  const { distance, leastAngle, mostAngle } = ASIDE;
  const angle = leastAngle + Math.random() * (mostAngle - leastAngle);
  const [x, y] = [-distance * Math.cos(angle), -distance * Math.sin(angle)];
  return [
    { ms: 100, x, y, scale: 0.96 },
    { ms: 50, scale: 1.32 },
    { ms: 30, scale: 1.08 },
    { ms: 20, scale: 1.2 },
    { ms: 200 },
    { ms: 300, x: 2 * x, y: 2 * y, alpha: 0 },
  ];
}
