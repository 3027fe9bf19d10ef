import { ByteBuffer } from '../core/ByteBuffer';
import { EventDispatcher } from '../core/EventDispatcher';
import { transport } from '../host/transport';

/** A binary WebSocket. Raises "open", "message" (an ArrayBuffer, or text as received), "close" and "error". */
export class WebSocketClient extends EventDispatcher {
  /** Makes the address; the launcher chooses the secure form here. */
  static addressOf: (host: string, port: number | string) => string = (host, port) => `ws://${host}:${port}`;

  /** What the next `flush` sends. */
  output = new ByteBuffer();
  private socket: WebSocket | null = null;

  get connected(): boolean {
    return this.socket?.readyState === 1;
  }

  connect(host: string, port: number | string) {
    this.close();
    this.output.clear();
    let socket: WebSocket;
    try {
      socket = transport.socket(WebSocketClient.addressOf(host, port));
    } catch (error) {
      // A malformed or forbidden address; told later, as every other failure to connect is.
      queueMicrotask(() => this.event('error', String(error)));
      return;
    }
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => this.event('open');
    socket.onmessage = ({ data }) => this.event('message', [data]);
    socket.onerror = (error) => this.event('error', error);
    socket.onclose = () => {
      this.socket = null;
      this.event('close');
    };
    this.socket = socket;
  }

  /** Ends the connection; the caller knows, so nothing is raised. */
  close() {
    const { socket } = this;
    if (!socket) return;
    this.socket = null;
    socket.onopen = socket.onmessage = socket.onerror = socket.onclose = null;
    socket.close();
  }

  /** Sends `output` as one message and empties it. */
  flush() {
    if (this.connected && this.output.length > 0) this.socket!.send(this.output.toBytes() as Uint8Array<ArrayBuffer>);
    this.output.clear();
  }
}
