import type { OpenId } from 'com/zkProtocol/functionopen';
import { EventDispatcher, pending, single } from 'engine';

/** What the function buttons of the main screen show beside their icons. */
export class GameMenuModel extends EventDispatcher {
  static get ins() {
    return single(GameMenuModel);
  }

  /** Function → what the server last told of its opening. */
  openIds: Record<number, OpenId | undefined> = {};

  /** Sets a function's red value: 0 for none, else a count. */
  setRed(_functionId: number, _value: number, _showText = false): void {
    return pending('GameMenuModel.setRed');
  }
}
