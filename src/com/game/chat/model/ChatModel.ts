import type { SimpleRoleinfo } from 'com/game/simplerole/model/SimpleRoleinfo';
import type { SM_Chat } from 'com/zkProtocol/chat';
import type { AbstractItem } from 'com/zkProtocol/item';
import { EventDispatcher, pending, single } from 'engine';

export class ChatModel extends EventDispatcher {
  static get ins() {
    return single(ChatModel);
  }

  /** The channel that the chat shows. */
  curChannelId = 1;

  /** Keeps the item or player behind a link. */
  addLink(_key: string, _data: AbstractItem | SimpleRoleinfo): void {
    return pending('ChatModel.addLink');
  }
  /** The item behind a link in the chat. */
  getLinkData(_key: string): AbstractItem | null {
    return pending('ChatModel.getLinkData') ?? null;
  }
  clearAllChannelMsgList(): void {
    return pending('ChatModel.clearAllChannelMsgList');
  }
  /** What the main screen shows of the chat. */
  lastShowMsg: SM_Chat | null = null;
  /** Oldest first. */
  getChannelMsgList(_channel: number): SM_Chat[] {
    return pending('ChatModel.getChannelMsgList') ?? [];
  }
  setUnreadNum(_channel: number, _count: number): void {
    return pending('ChatModel.setUnreadNum');
  }
  getUnreadMsgNum(_channel: number): number {
    return pending('ChatModel.getUnreadMsgNum') ?? 0;
  }
  /** The function that opens a channel. */
  getOpenFuncId(_channel: number): number {
    return pending('ChatModel.getOpenFuncId') ?? -1;
  }
  getChannelWord(_channel: number): string {
    return pending('ChatModel.getChannelWord') ?? '';
  }
  /** The player does not want to read its sender. */
  isReport(_line: SM_Chat): boolean {
    return pending('ChatModel.isReport') ?? false;
  }
}
