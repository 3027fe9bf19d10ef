// Gives the messages their full names, which the developers' prints show.
import 'com/zkProtocol';
import { serverMessages } from './serverMessages';
import type { BaseHandler } from './structure/BaseHandler';
import type { IMessagePool } from './structure/IMessagePool';
import type { Message } from './structure/Message';

export type HandlerClass = new () => BaseHandler;

/** Knows for every message of the server how to read it and who handles it; `serverMessages` is the list. */
export class MessagePool implements IMessagePool {
  /** The handlers of all features by name. `com/f1/fillLate.ts` puts them here, so that the wire loads no feature. */
  static handlerClasses: Record<string, HandlerClass> = {};

  private messages = new Map<number, new () => Message>();
  private handlers = new Map<number, HandlerClass>();

  constructor() {
    for (const [id, Received, handler] of serverMessages) {
      const HandledBy = MessagePool.handlerClasses[handler];
      if (HandledBy) this.registerMsg(id, Received, HandledBy);
    }
  }

  registerMsg(id: number, Received: new () => Message, HandledBy: HandlerClass) {
    this.messages.set(id, Received);
    this.handlers.set(id, HandledBy);
  }

  getMessage(id: number): Message | null {
    const Received = this.messages.get(id);
    return Received ? new Received() : null;
  }

  getHandler(id: number): BaseHandler | null {
    const HandledBy = this.handlers.get(id);
    return HandledBy ? new HandledBy() : null;
  }
}
