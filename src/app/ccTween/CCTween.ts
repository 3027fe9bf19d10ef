import { Browser, faults, Node, timer } from 'engine';
import { keyData } from './CCTweenData';
import { TweenChain } from './TweenChain';

/** A class of tween chains that go by one clock. A target has at most one of them: the next one first finishes it. */
function chainsBy(clock: () => number, ignoresPause: boolean) {
  return class Chain extends TweenChain {
    /** The running chains. */
    static tweenList: TweenChain[] = [];
    static keyData = keyData;
    private static cemetery: TweenChain[] = [];
    /** Chains that ended in this pass. They cannot serve anew before it is over, or it would take them for the old. */
    private static ended: TweenChain[] = [];
    private static isPassing = false;
    /** The clock at the last pass; 0 while no chain runs. */
    private static lastTime = 0;

    constructor() {
      super(Chain);
    }

    /** A chain for the target; its first `to` or `wait` sets it going. */
    static get(target: unknown, autoRemove = false): TweenChain {
      const chain = Chain.create();
      chain.target = target;
      chain.autoRemove = autoRemove && target instanceof Node;
      return chain;
    }

    /** Stops the target's chain where it is. Gives it, unless it is to be dropped for good. */
    static removeTweens(target: unknown, destroy = false): TweenChain | null {
      const chain = Chain.tweenList.find((running) => running.target === target);
      if (!chain) return null;
      Chain.removeTween(chain);
      if (!destroy) return chain;
      chain.destroy();
      return null;
    }

    static create(): TweenChain {
      const chain = Chain.cemetery.pop() ?? new Chain();
      chain.isFree = false;
      return chain;
    }

    static addTween(chain: TweenChain) {
      if (chain.isRunning || chain.isFree) return;
      Chain.removeTweens(chain.target)?.end().destroy();
      // The functions of the old one may have started yet another.
      Chain.removeTweens(chain.target, true);
      chain.isRunning = true;
      Chain.tweenList.push(chain);
      if (Chain.lastTime) return;
      Chain.lastTime = clock();
      timer.frameLoop(1, Chain, Chain.enterFrameHandler, null, true, ignoresPause);
    }

    static removeTween(chain: TweenChain) {
      if (!chain.isRunning) return;
      chain.isRunning = false;
      Chain.tweenList.splice(Chain.tweenList.indexOf(chain), 1);
    }

    static recycle(chain: TweenChain) {
      (Chain.isPassing ? Chain.ended : Chain.cemetery).push(chain);
    }

    private static enterFrameHandler() {
      const now = clock();
      const elapsed = now - Chain.lastTime;
      Chain.lastTime = now;
      Chain.isPassing = true;
      for (const chain of [...Chain.tweenList].reverse()) {
        try {
          if (chain.isRunning) advance(chain, elapsed);
        } catch (error) {
          faults.report(error);
        }
      }
      Chain.isPassing = false;
      Chain.cemetery.push(...Chain.ended);
      Chain.ended.length = 0;
      if (Chain.tweenList.length > 0) return;
      Chain.lastTime = 0;
      timer.clear(Chain, Chain.enterFrameHandler);
    }
  };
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
export const CCTween = chainsBy(() => timer.currTimer, false);
/** Runs by the wall clock, also while the main timer is paused. */
export const CCTween1 = chainsBy(() => Browser.now(), true);
