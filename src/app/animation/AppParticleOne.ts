/*
 * A pooled sprite that plays one particle from birth to its return to the pool. `begin` draws the
 * start values by chance, and `live` then sets size, turn and alpha anew in each call as start
 * value plus the change for the present age, so errors in them don't add up. The place is
 * different: it is the sum of small steps, so each span of time must be passed to `live` once.
 * `isOver` tells when to call `recover`, after which the sprite may come back from `create` as
 * another particle.
 */
import { Pool, Sprite, type Texture } from 'engine';
import type { AppParticleShowCxt } from './AppParticleShowCxt';

const SIGN = 'app.animation.AppParticleOne';
const RADIANS = Math.PI / 180;

/** One particle, with what chance gave it at its birth. */
export class AppParticleOne extends Sprite {
  /** Milliseconds that it lives. */
  timeLife = 0;
  startTime = 0;
  startSizeX = 0;
  startSizeY = 0;
  startDir = 0;
  startSpeed = 0;
  startRotate = 0;
  startAlpha = 0;

  static create(): AppParticleOne {
    return Pool.getItemByClass(SIGN, AppParticleOne);
  }

  begin(cxt: AppParticleShowCxt, texture: Texture | null, now: number) {
    this.texture = texture;
    // The area is centred on the parent's origin: a `rangX` of 100 gives −50 to below 50.
    this.pos((Math.random() - 0.5) * cxt.rangX, (Math.random() - 0.5) * cxt.rangY);
    this.startTime = now;
    this.timeLife = cxt.lifeTime.randomValue;
    this.startSizeX = cxt.sizeX.start.randomValue;
    this.startSizeY = cxt.sizeY.start.randomValue;
    this.startDir = cxt.moveDir.start.randomValue;
    this.startSpeed = cxt.moveSpeed.start.randomValue;
    this.startRotate = cxt.rotation.start.randomValue;
    this.startAlpha = cxt.alpha.start.randomValue;
    this.scale(this.startSizeX, this.startSizeY);
    this.rotation = this.startRotate;
    this.alpha = this.startAlpha;
  }

  isOver(now: number): boolean {
    return this.timeLife === 0 || now - this.startTime >= this.timeLife;
  }

  /** Moves and changes it for the `delta` milliseconds before `now`. */
  live(cxt: AppParticleShowCxt, now: number, delta: number) {
    // Share of the life that is over: born at 5000 with 2000 to live, it is 0.25 at 5500.
    const age = (now - this.startTime) / this.timeLife;
    this.scaleX = this.startSizeX + cxt.sizeX.timelife.getRangeValue(age, cxt.sizeXRange, cxt.sizeXRate);
    this.scaleY = this.startSizeY + cxt.sizeY.timelife.getRangeValue(age, cxt.sizeYRange, cxt.sizeYRate);
    const turn = cxt.moveDir.timelife.getRangeValue(age, cxt.moveDirRange, cxt.moveDirRate);
    const pull = cxt.gravityDir.timelife.getRangeValue(age, cxt.gravityDirRange, cxt.gravityDirRate);
    const speed = this.startSpeed + cxt.moveSpeed.timelife.getRangeValue(age, cxt.moveSpeedRange, cxt.moveSpeedRate);
    this.$drift(this.startDir + turn, speed * delta);
    // The pull is a second step, whose way grows with age: force 0.2 at age 0.5 over 16
    // milliseconds moves it 1.6 pixels.
    this.$drift(this.startDir + pull, cxt.gravityForce * age * delta);
    this.rotation = this.startRotate + cxt.rotation.timelife.getRangeValue(age, cxt.rotationRange, cxt.rotationRate);
    this.alpha = this.startAlpha + cxt.alpha.timelife.getRangeValue(age, cxt.alphaRange, cxt.alphaRate);
  }

  recover() {
    this.removeSelf();
    // A sprite waiting in the pool must not hold on to its picture.
    this.texture = null;
    this.timeLife = this.startTime = this.startSizeX = this.startSizeY = 0;
    this.startDir = this.startSpeed = this.startRotate = this.startAlpha = 0;
    Pool.recover(SIGN, this, false);
  }

  private $drift(direction: number, way: number) {
    if (way === 0) return;
    // Turns "0 is down, 90 right" into the angle that cosine and sine need: 0 becomes 90, which
    // only raises y, and 90 becomes 0, which only raises x.
    const angle = (90 - direction) * RADIANS;
    this.pos(this.x + way * Math.cos(angle), this.y + way * Math.sin(angle), true);
  }
}
