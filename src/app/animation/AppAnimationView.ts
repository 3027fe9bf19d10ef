/*
 * Gives timeline players a pool of their own; taking, returning and registering must use the same
 * sign.
 */
import { ClassUtils } from 'engine';
import { TimelineView } from './TimelineView';

const SIGN = 'app.animation.AppAnimationView';

/** The launcher's player of timeline animations. */
export class AppAnimationView extends TimelineView {
  protected readonly $poolSign = SIGN;

  static createAnimationView(): AppAnimationView {
    return AppAnimationView.take(SIGN, AppAnimationView);
  }
}
ClassUtils.register(SIGN, AppAnimationView);
