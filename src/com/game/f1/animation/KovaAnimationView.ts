import { TimelineView } from 'app';
import { type IResUser, ResClearManager } from 'com/game/f1/manager/ResClearManager';
import { ClassUtils, type Handler } from 'engine';
import { AnimationBase } from './AnimationBase';

const SIGN = 'com.game.f1.animation.KovaAnimationView';

/** The game's player of timeline animations. Its files are freed some time after their last user let them go. */
export class KovaAnimationView extends TimelineView implements IResUser {
  protected readonly $poolSign = SIGN;
  private _resClearTime = ResClearManager.SKILL;

  static createAnimationView(): KovaAnimationView {
    const view = KovaAnimationView.take(SIGN, KovaAnimationView);
    view._resClearTime = ResClearManager.SKILL;
    return view;
  }

  /** Milliseconds that the atlas stays after its last user. */
  get resClearTime(): number {
    return this._resClearTime;
  }
  set resClearTime(time: number) {
    this._resClearTime = Math.max(time, 0);
  }

  /** Accepted for the sake of callers that may hold either kind of player. */
  frameChangeHandler(_handler: Handler | null) {}

  protected override $holdFile() {
    ResClearManager.ins.useRes(this);
  }
  protected override $letGoFile() {
    ResClearManager.ins.unuseRes(this, this.resUrl);
  }

  protected override $makeLoader(): AnimationBase {
    return new AnimationBase();
  }
}
ClassUtils.register(SIGN, KovaAnimationView);
