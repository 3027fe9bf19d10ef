import { Browser, Pool, Sprite, Tween } from 'engine';
import { CCTween, CCTween1 } from '../ccTween/CCTween';

/** After a longer gap than this, a hidden page for example, frames are not caught up. */
const LONGEST_GAP = 1000;
const SHORTEST_FRAME = 30;
/** What players tell of a play; whoever listened to one must not hear of the next. */
const PLAY_EVENTS = ['startPlay', 'label', 'complete', 'Event_View_Recover'];

/** What the players of animation files have in common: a clock that counts frames, and a pool. */
export abstract class AnimationPlayer extends Sprite {
  /** Names the pool that it goes back to. */
  protected abstract readonly $poolSign: string;
  /** The file that others may not free meanwhile. */
  abstract readonly resUrl: string;
  /** The time up to which frames were shown; 0: none yet. */
  protected _lastPoseTime = 0;
  /** Counts the animations that it was given, so that a step notices when a callback changed it. */
  protected $poses = 0;
  private $isIdle = false;

  protected static take<Player extends AnimationPlayer>(sign: string, Class: new () => Player): Player {
    const player = Pool.getItemByClass(sign, Class);
    player.$isIdle = false;
    return player;
  }

  /** Goes back to the pool, once. */
  recover() {
    if (this.$isIdle || this.destroyed) return;
    this.$isIdle = true;
    this.event('Event_View_Recover');
    this.$giveUp();
    Tween.clearAll(this);
    CCTween.removeTweens(this, true);
    CCTween1.removeTweens(this, true);
    for (const type of PLAY_EVENTS) this.clearListeners(type);
    resetSprite(this);
    Pool.recover(this.$poolSign, this);
  }

  /** Leaves its parent and ends all that it does, ready for another use. */
  protected abstract $giveUp(): void;
  /** What becomes of it when its parent is reset. */
  abstract onParentReset(): void;
  /** Shows the next frame; false when the play does not go on. */
  protected abstract step(): boolean;
  /** Milliseconds that the present frame shows. */
  protected abstract readonly $frameTime: number;

  /** Tells the release of resources that the file is in use, and that it is not any more. */
  protected $holdFile() {}
  protected $letGoFile() {}

  /** Shows the frames that have become due. They follow the wall clock, so that missed ones are caught up. */
  protected $passFrames(isHeld: boolean) {
    const now = Browser.now();
    if (isHeld) this._lastPoseTime = now;
    else if (!this._lastPoseTime || now - this._lastPoseTime > LONGEST_GAP) {
      this._lastPoseTime = now;
      this.step();
    } else {
      while (now - this._lastPoseTime > this.$frameTime) {
        this._lastPoseTime += this.$frameTime > 0 ? this.$frameTime : SHORTEST_FRAME;
        if (!this.step()) return;
      }
    }
  }
}

/** Makes a used sprite like a new one. Its animations are stopped or go back to their pool. */
export function resetSprite(sprite: Sprite) {
  while (sprite.childCount > 0) {
    const child = sprite.getChildAt(0)!;
    if (child instanceof AnimationPlayer) child.onParentReset();
    child.removeSelf();
  }
  sprite.resetForPool();
}
