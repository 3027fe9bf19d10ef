import type { BaseHandler } from './BaseHandler';
import type { Message } from './Message';

/** Gives for the id of a server message a new message to read it and a new handler to apply it, or null. */
export interface IMessagePool {
  getMessage(id: number): Message | null;
  getHandler(id: number): BaseHandler | null;
}
