import { App, Params, settings } from 'app';
import { Game } from 'com/Game';
import { Base64Utils } from 'com/utils/Base64Utils';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { Browser, ByteBuffer, EventDispatcher, type Handler, timer, URL, WebSocketClient } from 'engine';
import { Connecter } from './Connecter';

const smallestFrame = 3;
/** Marks a compressed body in a frame's length; the body is handed on as it came. */
const compressedMark = 1 << 24;
const debugDelayMs = 2000;

/** One link to a game server. Raises "open", "close" and "error"; what arrives goes to its receive handler. */
export class SocketHandler extends EventDispatcher {
  static readonly CONSTANT_LINK = 1;
  static readonly LINK_STATUS_NOTINITIALIZED = 0;
  static readonly LINK_STATUS_NEEDTOCONNECT = 2;
  static readonly LINK_STATUS_CONNECTED = 4;
  /** A developer's switch: everything received is read two seconds late. */
  static s_debugDelay = false;

  svrIP = '';
  svrPort: number | string = 0;
  /** The connection's number. */
  appID = 0;
  linkStatus = SocketHandler.LINK_STATUS_NOTINITIALIZED;
  private _linkMode = SocketHandler.CONSTANT_LINK;
  private m_socket: WebSocketClient | null = null;
  /** The body of the frame being handled. The next frame takes its place, so nothing may keep it. */
  private msgBuf = new ByteBuffer();
  private _receiveFun: Handler | null = null;

  get connected(): boolean {
    return this.m_socket?.connected ?? false;
  }

  setAddr(connection: number, ip: string, port: number | string, linkMode = SocketHandler.CONSTANT_LINK) {
    this.appID = connection;
    this.svrIP = ip;
    this.svrPort = port;
    this._linkMode = linkMode;
  }

  /** The handler takes the id and the body of each frame. */
  addReceiveHandler(handler: Handler) {
    this._receiveFun = handler;
  }

  connect() {
    if (!this.svrIP) console.log('null svr ip address!!');
    if (this.linkStatus === SocketHandler.LINK_STATUS_CONNECTED) {
      console.log("it's connected ...");
      return;
    }
    this.disconnect();
    const socket = new WebSocketClient();
    socket.on('open', this, this.onOpen);
    socket.on('close', this, this.close);
    socket.on('message', this, this.onMessage);
    socket.on('error', this, this.onError);
    this.m_socket = socket;
    if (Params.isTest) console.log(`连接服务器 ${this.address}:${this.svrPort}`);
    socket.connect(this.address, this.svrPort);
  }

  /** True when there was a WebSocket to close. */
  close(): boolean {
    console.log(`套接字断开\t${this.address}\t${this.svrPort}`);
    const hadSocket = this.disconnect();
    this.linkStatus = SocketHandler.LINK_STATUS_NEEDTOCONNECT;
    this.event('close');
    return hadSocket;
  }

  /** Ends the link without a word. A WebSocket that still connects ends too: it would open later, known to nobody. */
  disconnect(): boolean {
    const socket = this.m_socket;
    if (!socket) return false;
    this.m_socket = null;
    this.linkStatus = SocketHandler.LINK_STATUS_NEEDTOCONNECT;
    socket.clearListeners();
    socket.close();
    return true;
  }

  /** True when the frame went out. */
  sendPackage(frame: ByteBuffer): boolean {
    if (frame.length === 0) {
      console.log('conent is null!');
      return false;
    }
    if (!this.m_socket?.connected) {
      console.log('长连接没有连接成功呢，发啥消息啊');
      return false;
    }
    this.m_socket.output.writeBytes(frame);
    this.m_socket.flush();
    return true;
  }

  /** Mini-game hosts but Alipay reach the server through a relay, which is told the server's address. */
  private get address(): string {
    const { onMiniGame, onVVMiniGame, ttMiniGame } = Browser;
    const { relayName, relayDomain } = settings;
    if (!(onMiniGame || onVVMiniGame || ttMiniGame) || !relayName) return this.svrIP;
    const domain = App.s_needReplaces.find((name) => URL.basePath.includes(name)) ?? relayDomain;
    return `${relayName}.${domain}:9443/?host=${this.svrIP}`;
  }

  private onOpen() {
    if (Params.isTest) console.log(`套接字已连接上\t${this.address}\t${this.svrPort}`);
    this.linkStatus = SocketHandler.LINK_STATUS_CONNECTED;
    this.event('open');
  }

  private onError() {
    this.event('error');
  }

  private onMessage(data: ArrayBuffer | string) {
    if (SocketHandler.s_debugDelay) timer.once(debugDelayMs, this, this.decodeLate, [data], false, true);
    else this.decodeMsg(data);
  }

  private decodeLate(data: ArrayBuffer | string) {
    if (this.connected) this.decodeMsg(data);
  }

  private decodeMsg(data: ArrayBuffer | string) {
    if (Connecter.s_testClose) return;
    const isText = typeof data === 'string';
    if (isText && !Browser.onAlipayMiniGame) {
      console.warn(`a text of ${data.length} characters is no message of the game server`);
      return;
    }
    const receiveBuf = new ByteBuffer(isText ? Base64Utils.decode(data) : data);
    Game.socktetSize += receiveBuf.length;
    this.decodeFrames(receiveBuf);
  }

  /** Frames never span WebSocket messages, so what follows a broken one is dropped. */
  private decodeFrames(buffer: ByteBuffer) {
    let begin = 0;
    while (buffer.remaining >= smallestFrame) {
      const size = readSize(buffer);
      if (size < 2 || size > buffer.remaining) break;
      const id = buffer.readInt16();
      this.msgBuf.clear();
      this.msgBuf.writeBytes(buffer, buffer.position, size - 2);
      this.msgBuf.position = 0;
      buffer.position += size - 2;
      begin = buffer.position;
      this._receiveFun?.runWith([id, this.msgBuf]);
    }
    if (begin < buffer.length) console.warn(`the last ${buffer.length - begin} bytes received are no whole message`);
  }
}

/** Reads up to the id and tells how many bytes id and body have; 0 when the frame is malformed. */
function readSize(buffer: ByteBuffer): number {
  try {
    const length = ByteArrayUtil.readInt(buffer);
    ByteArrayUtil.readInt(buffer); // reserved
    if (length < smallestFrame) return 0;
    const size = length - 1;
    return size & compressedMark ? size & (compressedMark - 1) : size;
  } catch {
    return 0; // The bytes end within a number.
  }
}
