import { Message } from 'com/common/connect/structure/Message';

const MOST_HELD = 50;

/** A request as it was when it was made: some senders fill the same object again before it can go out. */
class HeldRequest extends Message {
  private readonly id: number;
  private readonly body: Uint8Array;

  constructor(request: Message) {
    super();
    this.id = request.getId();
    this.body = request.write().toBytes();
    request.clear();
  }

  override getId(): number {
    return this.id;
  }
  override writing(): boolean {
    this.buf.writeBytes(this.body);
    return this.body.length > 0;
  }
}

/** Requests that wait for a server that knows the player, in their order. */
export class HeldRequests {
  private requests: Message[] = [];

  add(...requests: Message[]) {
    for (const request of requests) {
      try {
        this.requests.push(new HeldRequest(request));
      } catch (error) {
        console.error(`message ${request.getId()} cannot be sent:`, error);
      }
    }
    for (const lost of this.requests.splice(0, Math.max(0, this.requests.length - MOST_HELD))) {
      console.warn(`message ${lost.getId()} has waited for the connection for too long`);
    }
  }

  take(): Message[] {
    return this.requests.splice(0);
  }
}
