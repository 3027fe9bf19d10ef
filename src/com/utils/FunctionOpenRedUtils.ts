import { pending, single } from 'engine';

export class FunctionOpenRedUtils {
  static get ins() {
    return single(FunctionOpenRedUtils);
  }

  /** Brings the function's red dot up to date. */
  updateRed(_functionId: number): void {
    return pending('FunctionOpenRedUtils.updateRed');
  }
}
