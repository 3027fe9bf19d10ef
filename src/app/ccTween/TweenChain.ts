import type { Method } from 'engine';
import { CCTweenData, type StepProps } from './CCTweenData';

/** The class of a chain runs it and keeps the pool. */
interface TweenKit {
  addTween(chain: TweenChain): void;
  removeTween(chain: TweenChain): void;
  recycle(chain: TweenChain): void;
}

/** Steps that one target goes through, at most one a frame. */
export class TweenChain {
  target: any = null;
  /** Ends when its target, a node, has no parent. */
  autoRemove = false;
  /** The steps to come; the first is under way. A list of its own for every use of the chain. */
  tweenDataList: CCTweenData[] = [];
  isRunning = false;
  /** It lies in the pool. */
  isFree = false;

  constructor(private readonly kit: TweenKit) {}

  /** One step that moves properties to the given values; several records can each have their ease. */
  to(props: StepProps | readonly StepProps[]): this {
    const step = this.addStep();
    for (const part of [props].flat() as StepProps[]) step.add(part);
    this.kit.addTween(this);
    return this;
  }

  wait(ms: number): this {
    this.addStep().duration = ms;
    this.kit.addTween(this);
    return this;
  }

  /** Calls with the target and `args` when the step before has ended. Only `to` and `wait` set the chain going. */
  call(method: Method, thisObj: unknown = null, args: unknown = null): this {
    const last = this.tweenDataList.at(-1);
    const step = last && !last.call ? last : this.addStep();
    step.call = method;
    step.thisObj = thisObj;
    step.args = args;
    return this;
  }

  /** Jumps to the end: all end values are set and all functions run. */
  end(): this {
    this.kit.removeTween(this);
    const { target, tweenDataList } = this;
    for (const step of [...tweenDataList]) {
      // A function may have given the chain back.
      if (this.tweenDataList !== tweenDataList) break;
      step.finish(target);
      step.runCall(target);
    }
    return this;
  }

  pause(): this {
    this.kit.removeTween(this);
    return this;
  }

  resume(): this {
    this.kit.addTween(this);
    return this;
  }

  /** Ends without end values or functions, and goes back to the pool. */
  destroy() {
    if (this.isFree) return;
    this.kit.removeTween(this);
    for (const step of this.tweenDataList) step.destroy();
    this.tweenDataList = [];
    this.target = null;
    this.autoRemove = false;
    this.isFree = true;
    this.kit.recycle(this);
  }

  private addStep(): CCTweenData {
    const step = CCTweenData.create();
    // A chain in the pool takes none: they would run for whoever gets it next.
    if (!this.isFree) this.tweenDataList.push(step);
    return step;
  }
}
