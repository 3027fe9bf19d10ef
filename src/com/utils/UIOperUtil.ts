import { pending } from 'engine';

export class UIOperUtil {
  /** Whether a function is open; `isTip` tells the player why not. */
  static checkOpen(_functionId: number, _isTip?: boolean): boolean {
    return pending('UIOperUtil.checkOpen') ?? true;
  }
  static closePanelByAll(): void {
    return pending('UIOperUtil.closePanelByAll');
  }
  /** Opens the feature of a function type; false when it may not open now. */
  static openUIByType(_type: number, ..._args: unknown[]): any {
    return pending('UIOperUtil.openUIByType');
  }
}
