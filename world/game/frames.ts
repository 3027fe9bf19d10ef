import type { Message } from 'com/common/connect/structure/Message';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { wireClasses } from 'com/zkProtocol';
import { ByteBuffer } from 'engine';

/**
 * What clients may send, by id. Some ids stand for another message when the server sends them. Where two requests
 * share one, they are both empty, and the later name is the one that clients send.
 */
export const requests = new Map<number, new () => Message>();
for (const [name, Class] of [...wireClasses()].sort(([a], [b]) => (a < b ? -1 : 1))) {
  if (name.includes('.CM_')) requests.set(Class.prototype.getId(), Class);
}

/** The requests in one WebSocket message, in order. One that is unknown or malformed costs a line and nothing else. */
export function readRequests(data: Uint8Array): Message[] {
  const received: Message[] = [];
  for (const { id, body } of splitFrames(data)) {
    const Request = requests.get(id);
    try {
      if (Request) received.push(new Request().read(body));
      else console.warn(`no request has the id ${id}`);
    } catch (error) {
      console.warn(`request ${id} ${Request?.name} is malformed: ${error}`);
    }
  }
  return received;
}

/** A message as it goes to a client. */
export function writeFrame(message: Message): Uint8Array {
  const body = message.write().toBytes();
  message.clear();
  return frameOf(message.getId(), body);
}

/** Any id with any body; the length counts everything behind it. */
export function frameOf(id: number, body: Uint8Array): Uint8Array {
  const frame = new ByteBuffer();
  ByteArrayUtil.writeInt(frame, body.length + 3);
  frame.writeUint8(0);
  frame.writeInt16(id);
  frame.writeBytes(body);
  return frame.toBytes();
}

/** A client's length counts the id and the body, but not the zero before them. */
function splitFrames(data: Uint8Array): { id: number; body: ByteBuffer }[] {
  const frames: { id: number; body: ByteBuffer }[] = [];
  const buffer = new ByteBuffer(data);
  try {
    while (buffer.remaining > 0) {
      const size = ByteArrayUtil.readInt(buffer);
      buffer.readUint8();
      frames.push({ id: buffer.readInt16(), body: new ByteBuffer(buffer.readBytes(size - 2)) });
    }
  } catch {
    console.warn('a client sent a frame that is not whole');
  }
  return frames;
}
