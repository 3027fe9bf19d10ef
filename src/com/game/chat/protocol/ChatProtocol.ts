import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { ChatParam } from 'com/zkProtocol/chat';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import { pending } from 'engine';

export class ChatProtocol extends BaseProtocol {
  /** Says something on a public channel. */
  cm_chat(_channel: number, _text: string, _params: ChatParam[] = []): void {
    return pending('ChatProtocol.cm_chat');
  }
  gm(command: string) {
    this.request(CM_GMCommand, { command });
  }
}
