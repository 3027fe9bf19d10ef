import type { Message } from 'com/common/connect/structure/Message';
import { ClassUtils, pending, single } from 'engine';
import { gameBus } from './gameBus';

export class GlobalData {
  static get ins() {
    return single(GlobalData);
  }

  static readonly dispatcher = gameBus;

  /** A developer's filter: requests whose class name has this text, or whose id is listed, are printed. */
  static debugMsgKey = '';
  /** Without their signs. */
  static debugMsgIds: number[] = [];

  static isDebugMsg(message: Message): boolean {
    const { debugMsgKey: key, debugMsgIds: ids } = GlobalData;
    const name = ClassUtils.nameOf(message);
    if (key && (name.includes(key) || name.includes(key.toLowerCase()))) return true;
    return ids.includes(Math.abs(message.getId()));
  }

  /** Follows the links in rich text. */
  init(): void {
    return pending('GlobalData.init');
  }
}
