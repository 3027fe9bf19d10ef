import { Message } from 'com/common/connect/structure/Message';

/** A request as it was when it was made: some senders fill the same object again before it can go out. */
export class HeldRequest extends Message {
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
