import { EventDispatcher, pending, single } from 'engine';

/** Raises "UPDATE_LING_BING_STATE", "UPDATE_INFO" and "UPDATE_TIME". */
export class LingBingModel extends EventDispatcher {
  static get ins() {
    return single(LingBingModel);
  }

  /** The log of the ice challenge has news. */
  recordRed = false;

  checkAllRed(): boolean {
    return pending('LingBingModel.checkAllRed') ?? false;
  }
  /** 1: before the start, 2: running, 3: over. */
  getState(): number {
    return pending('LingBingModel.getState') ?? 3;
  }
  /** When it starts, in milliseconds. */
  getStarTime(): number {
    return pending('LingBingModel.getStarTime') ?? 0;
  }
  /** What the countdown to the end of a stage says. */
  getDesByTimeType(_stage: number): string {
    return pending('LingBingModel.getDesByTimeType') ?? '';
  }
  /** The countdown strip shows. */
  timeVisible = false;
}
