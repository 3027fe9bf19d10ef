import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { GameLog } from 'com/utils/GameLog';
import { CM_CutIn, CM_CutOut, CM_Heartbeat, CM_Login, CM_Reconnect } from 'com/zkProtocol/player';
import { Browser, ByteBuffer, ClassUtils, EventDispatcher, Handler, LocalStorage, timer } from 'engine';
import { OpenRequests } from './OpenRequests';
import { printable } from './printable';
import { SocketHandler } from './SocketHandler';
import type { BaseHandler } from './structure/BaseHandler';
import type { Message } from './structure/Message';

const SERVER_PREFIX = 'ServerID_';
const heartbeatAnswerId = -1113;
const largeBody = 1024;
const slowMs = 5;

/** Requests that concern one link; whoever opens the next one makes new ones. */
const boundToLink = [CM_Heartbeat, CM_Login, CM_Reconnect, CM_CutIn, CM_CutOut];

interface Request {
  message: Message;
  connection: number;
}

/**
 * The connection to the game server: sends requests, a few a frame, and hands what arrives to its handlers. Raises
 * "open", "close" and "error" of its link, and "RECEIVEMSG" with the id of everything received; senders raise "SENDMSG".
 */
export class Connecter extends EventDispatcher {
  /** Requests written in one frame. */
  static readonly MAX = 2;

  // Developers' switches.
  /** Nothing goes out or comes in, as if the line were cut. */
  static s_testClose = false;
  static s_printNetMsg = false;
  /** Prints large messages. */
  static s_debugSize = false;
  /** Prints slow handlers. */
  static s_debugCost = false;
  static debugError = false;
  /** The time between these two messages is printed; 0 is off. */
  static curSendId = 0;
  static curReciveId = 0;
  private static _unPrintIds: string[] | null = null;

  private socketHandlerMap = new Map<string, SocketHandler>();
  private connectionCnt = 0;
  /** The last request found its link open. */
  private _isLive = true;
  private _sendList: Request[] = [];
  /** Requests that met a dead link before its end was known. */
  private unsent: Request[] = [];
  /** Requests written since the last frame. */
  private written = 0;
  /** A step of sending is scheduled for the next frame. */
  private isNext = false;

  /** Ids that `s_printNetMsg` leaves out, as texts. */
  static get unPrintIds(): string[] {
    Connecter._unPrintIds ??= (LocalStorage.getItem('unPrintIds') ?? '').split(',').filter(Boolean);
    return Connecter._unPrintIds;
  }
  static set unPrintIds(ids: string[]) {
    const text = ids.join(',');
    LocalStorage.setItem('unPrintIds', text);
    console.log(`屏蔽了协议:${text}`);
    Connecter._unPrintIds = ids;
  }

  static isPrinted(id: number): boolean {
    return Connecter.s_printNetMsg && !Connecter.unPrintIds.includes(String(id));
  }

  get isLive(): boolean {
    return (
      this.connectionCnt > 0 && this._isLive && [...this.socketHandlerMap.values()].every((link) => link.connected)
    );
  }

  isSocketLive(connection: number): boolean {
    return this.socketHandlerMap.get(SERVER_PREFIX + connection)?.connected ?? false;
  }

  addConnection(ip: string, port: number | string, connection: number): SocketHandler {
    const key = SERVER_PREFIX + connection;
    this.socketHandlerMap.get(key)?.disconnect();
    const link = new SocketHandler();
    link.setAddr(connection, ip, port);
    for (const type of ['open', 'close', 'error']) link.on(type, this, this.event, [type]);
    link.addReceiveHandler(Handler.create(this, this.receiveData, null, false));
    this.socketHandlerMap.set(key, link);
    this.connectionCnt++;
    return link;
  }

  connect() {
    for (const link of this.socketHandlerMap.values()) if (!link.connected) link.connect();
  }

  close() {
    const links = [...this.socketHandlerMap.values()];
    this.connectionCnt = 0;
    this.socketHandlerMap.clear();
    for (const link of links) link.close();
  }

  /** Queues a request. The wire carries neither serial nor flag: every request goes with its body. */
  send(message: Message | null, _serial = 0, _isHeaderOnly = false, connection = 1): number {
    if (Connecter.s_testClose || !message) return 0;
    this._sendList.push({ message, connection });
    OpenRequests.ins.add(message.getId());
    this.writeSome();
    return 0;
  }

  /** Gives up what has not left, for the connection that follows this one. */
  takeUnsent(): Message[] {
    const requests = [...this.unsent, ...this._sendList];
    this.unsent = [];
    this._sendList = [];
    return requests.map(({ message }) => message).filter((message) => !isBoundToLink(message));
  }

  callZloading(a: unknown, b: unknown) {
    FrameworkGlobal.connectCallBack?.(a, b);
  }

  /** Applies one received message, at once. Whatever goes wrong with it stays with it. */
  receiveData(id: number, body: ByteBuffer) {
    let message: Message | null = null;
    try {
      this.event('RECEIVEMSG', id);
      if (Connecter.debugError && id !== heartbeatAnswerId) console.error(`收到协议${id}`);
      const pool = FrameworkGlobal.messagePool;
      message = pool?.getMessage(id) ?? null;
      if (!pool || !message) {
        GameLog.log(`协议未注册${id}`);
        return;
      }
      const size = body.length;
      message.read(body);
      OpenRequests.ins.hear(message);
      printReceived(message, id, size);
      const handler = pool.getHandler(id) as BaseHandler;
      handler.setMessage(message);
      run(handler, id, size);
    } catch (error) {
      console.error(`message ${id} ${ClassUtils.nameOf(message)} failed:`, error);
    }
  }

  private writeSome() {
    while (this.written < Connecter.MAX && this._sendList.length > 0) {
      this.written++;
      this.writeDecode(this._sendList.shift() as Request);
    }
    if (this.isNext || this.written === 0) return;
    this.isNext = true;
    timer.frameOnce(1, this, this.onFrame, null, true, true);
  }

  private onFrame() {
    this.isNext = false;
    this.written = 0;
    this.writeSome();
  }

  /** Writes a request as it is now: the length of id and body, a zero, the id, the body. */
  private writeDecode(request: Request) {
    const { message, connection } = request;
    try {
      const body = message.write();
      const frame = new ByteBuffer();
      ByteArrayUtil.writeInt(frame, body.length + 2);
      frame.writeUint8(0);
      frame.writeInt16(message.getId());
      frame.writeBytes(body);
      this._isLive = this.socketHandlerMap.get(SERVER_PREFIX + connection)?.sendPackage(frame) ?? false;
      if (!this._isLive) this.unsent.push(request);
    } catch (error) {
      console.error(`message ${message.getId()} ${ClassUtils.nameOf(message)} cannot be sent:`, error);
    } finally {
      message.clear();
    }
  }
}

function isBoundToLink(message: Message): boolean {
  return boundToLink.some((Request) => message instanceof Request);
}

function printReceived(message: Message, id: number, size: number) {
  if (id !== heartbeatAnswerId && Connecter.isPrinted(id)) {
    const name = ClassUtils.nameOf(message);
    console.info(`recv_${name}   id:${id}  长度:${size}字节   内容:`, printable(message));
  }
  if (Connecter.s_debugSize && size > largeBody) console.log(describe(message, id, size), printable(message));
}

function run(handler: BaseHandler, id: number, size: number) {
  const begin = Browser.now();
  handler.action();
  const cost = Browser.now() - begin;
  if (!Connecter.s_debugCost || cost <= slowMs) return;
  console.log(`cost net:${cost}  ${describe(handler.message, id, size)}`, printable(handler.message));
}

function describe(message: Message, id: number, size: number): string {
  return `recv_${ClassUtils.nameOf(message)}   id:${id}  len:${size}bytes   content:`;
}
