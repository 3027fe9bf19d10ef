import { Browser, faults, Node, timer } from 'engine';
import { TweenChain } from './TweenChain';

/** The tween chains of one clock. A target has at most one: the next one first finishes it. */
export class TweenKit {
  /** The running chains. */
  readonly tweenList: TweenChain[] = [];
  private readonly cemetery: TweenChain[] = [];
  /** Chains that ended in this pass. They cannot serve anew before it is over, or it would take them for the old. */
  private readonly ended: TweenChain[] = [];
  private isTicking = false;
  private isPassing = false;
  private lastTime = 0;

  constructor(
    private readonly clock: () => number,
    private readonly ignoresPause: boolean,
  ) {}

  /** A chain for the target; its first `to` or `wait` sets it going. */
  get(target: unknown, autoRemove = false): TweenChain {
    const chain = this.create();
    chain.target = target;
    chain.autoRemove = autoRemove && target instanceof Node;
    return chain;
  }

  /** Stops the target's chain where it is. Gives it, unless it is to be dropped for good. */
  removeTweens(target: unknown, destroy = false): TweenChain | null {
    const chain = this.tweenList.find((running) => running.target === target);
    if (!chain) return null;
    this.removeTween(chain);
    if (!destroy) return chain;
    chain.destroy();
    return null;
  }

  create(): TweenChain {
    const chain = this.cemetery.pop() ?? new TweenChain(this);
    chain.isFree = false;
    return chain;
  }

  addTween(chain: TweenChain) {
    if (chain.isRunning || chain.isFree) return;
    this.removeTweens(chain.target)?.end().destroy();
    // The functions of the old one may have started yet another.
    this.removeTweens(chain.target, true);
    chain.isRunning = true;
    this.tweenList.push(chain);
    if (this.isTicking) return;
    this.isTicking = true;
    this.lastTime = this.clock();
    timer.frameLoop(1, this, this.enterFrameHandler, null, true, this.ignoresPause);
  }

  removeTween(chain: TweenChain) {
    if (!chain.isRunning) return;
    chain.isRunning = false;
    this.tweenList.splice(this.tweenList.indexOf(chain), 1);
  }

  recycle(chain: TweenChain) {
    (this.isPassing ? this.ended : this.cemetery).push(chain);
  }

  private enterFrameHandler() {
    const now = this.clock();
    const elapsed = now - this.lastTime;
    this.lastTime = now;
    this.isPassing = true;
    for (const chain of [...this.tweenList].reverse()) {
      try {
        if (chain.isRunning) advance(chain, elapsed);
      } catch (error) {
        faults.report(error);
      }
    }
    this.isPassing = false;
    this.cemetery.push(...this.ended);
    this.ended.length = 0;
    if (this.tweenList.length > 0) return;
    this.isTicking = false;
    timer.clear(this, this.enterFrameHandler);
  }
}

function advance(chain: TweenChain, elapsed: number) {
  const { target, tweenDataList, autoRemove } = chain;
  const [step] = tweenDataList;
  if (!target || !step || (autoRemove && !target.parent) || (target instanceof Node && target.destroyed)) {
    chain.destroy();
    return;
  }
  if (!step.advance(target, elapsed)) return;
  step.runCall(target);
  // Its function may have ended the chain.
  if (chain.tweenDataList !== tweenDataList || tweenDataList[0] !== step) return;
  tweenDataList.shift();
  step.destroy();
  if (tweenDataList.length === 0) chain.destroy();
}

/** Pauses and changes speed with the main timer. */
export const CCTween = new TweenKit(() => timer.currTimer, false);
/** Runs by the wall clock, also while the main timer is paused. */
export const CCTween1 = new TweenKit(() => Browser.now(), true);
