import { MessagePool } from 'com/common/connect/MessagePool';
import type { Message } from 'com/common/connect/structure/Message';
import { ByteBuffer } from 'engine';
import { make } from 'world/game/make';

/** Has the client take a message of the server: written, read again, and handled by whom the pool names. */
export function receive<M extends Message>(Class: new () => M, fields: Partial<M> = {}) {
  const sent = make(Class, fields);
  const pool = new MessagePool();
  const message = pool.getMessage(sent.getId());
  const handler = pool.getHandler(sent.getId());
  if (!message || !handler) throw new Error(`the server never sends a ${Class.name}`);
  handler.setMessage(message.read(new ByteBuffer(sent.write().toBytes())));
  handler.action();
}
