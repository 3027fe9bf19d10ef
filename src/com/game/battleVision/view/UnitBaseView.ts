import { type Handler, Sprite, timerDungoen } from 'engine';
import { BattleVisionEvent } from '../constant/BattleVisionEvent';

const TICK = 30;

/** Something that stands on the battle map and can be moved in battle time. */
export class UnitBaseView extends Sprite {
  /** Asks the battle map to draw it over the others. */
  isZOrderTop = false;
  private startX = 0;
  private startY = 0;
  private endX = 0;
  private endY = 0;
  private beginTimeStep = 0;
  private duration = 0;
  private handler: Handler | null = null;

  SetPos(x: number, y: number) {
    if (x === this.x && y === this.y) return;
    this.pos(x, y);
    this.event(BattleVisionEvent.UNIT_POS_CHANGED);
    this.OnPosChanged();
  }

  /** Replaces a move that is under way. */
  TweenPos(x: number, y: number, duration: number, onArrived: Handler | null = null) {
    this.startX = this.x;
    this.startY = this.y;
    this.endX = x;
    this.endY = y;
    this.beginTimeStep = timerDungoen.currTimer;
    this.duration = duration;
    this.handler = onArrived;
    timerDungoen.loop(TICK, this, this.$move);
  }

  Clear() {
    timerDungoen.clear(this, this.$move);
    this.handler = null;
    this.isZOrderTop = false;
  }

  protected OnPosChanged() {}

  private $move() {
    const { startX, startY, endX, endY, duration, handler } = this;
    const passed = timerDungoen.currTimer - this.beginTimeStep;
    if (passed < duration) {
      this.SetPos(startX + ((endX - startX) * passed) / duration, startY + ((endY - startY) * passed) / duration);
      return;
    }
    timerDungoen.clear(this, this.$move);
    this.handler = null;
    this.SetPos(endX, endY);
    handler?.run();
  }
}
