import type { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import type { ByteBuffer } from 'engine';

const ID_BYTES = 2;

/**
 * The handler of the message that a recorded report carries in these bytes, ready to run. None where there is no
 * message, or one that is unknown or cannot be read.
 */
export function embeddedHandler(bytes: ByteBuffer | null, logPrefix: string): BaseHandler | null {
  if (!bytes || bytes.remaining < ID_BYTES) return null;
  const id = bytes.readInt16();
  console.log(`${logPrefix}protocolId:${id}`);
  const pool = FrameworkGlobal.messagePool;
  const message = pool?.getMessage(id);
  const handler = pool?.getHandler(id);
  if (!message || !handler) return null;
  try {
    handler.setMessage(message.read(bytes));
    return handler;
  } catch (error) {
    console.error(`message ${id} in a battle report failed:`, error);
    return null;
  }
}
