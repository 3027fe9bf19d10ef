import type { AbstractItem } from 'com/zkProtocol/item';
import { EventDispatcher, pending, single } from 'engine';

export class ChatModel extends EventDispatcher {
  static get ins() {
    return single(ChatModel);
  }

  /** The item behind a link in the chat. */
  getLinkData(_key: string): AbstractItem | null {
    return pending('ChatModel.getLinkData') ?? null;
  }
  clearAllChannelMsgList(): void {
    return pending('ChatModel.clearAllChannelMsgList');
  }
}
