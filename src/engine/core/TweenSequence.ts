/*
 * Plays stored tween settings as a chain. Each started tween carries a handler that calls runStep
 * with the next index, so the end of one tween starts its successor, and an index past the last
 * step raises the event.
 */
import type { EaseFunction } from './Ease';
import { EventDispatcher } from './EventDispatcher';
import { Handler } from './Handler';
import { Tween, type TweenProps } from './Tween';

interface Step {
  target: object;
  props: TweenProps;
  duration: number;
  ease: EaseFunction | null;
}

/** Tweens that run one after another. Raises "complete" after the last. */
export class TweenSequence extends EventDispatcher {
  private steps: Step[] = [];
  private running: Tween | null = null;

  to(target: object, props: TweenProps, duration: number, ease: EaseFunction | null = null): this {
    this.steps.push({ target, props, duration, ease });
    return this;
  }

  /** Starts with the first step. */
  play() {
    // Clearing runs no callbacks, so an earlier chain still under way ends here instead of
    // advancing beside the new one.
    this.running?.clear();
    this.runStep(0);
  }

  destroy() {
    this.running?.clear();
    this.running = null;
    this.steps = [];
    this.clearListeners();
  }

  private runStep(index: number) {
    const step = this.steps[index];
    if (!step) {
      this.running = null;
      // With no steps added, play gets here at once and raises the event before it returns.
      this.event('complete');
      return;
    }
    const next = Handler.create(this, this.runStep, [index + 1]);
    this.running = Tween.to(step.target, step.props, step.duration, step.ease, next);
  }
}
