import { pending, single } from 'engine';

export class LingBingModel {
  static get ins() {
    return single(LingBingModel);
  }

  /** The log of the ice challenge has news. */
  recordRed = false;

  checkAllRed(): boolean {
    return pending('LingBingModel.checkAllRed') ?? false;
  }
}
