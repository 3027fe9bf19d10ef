import { OpenRequests } from 'com/common/connect/OpenRequests';
import { late } from 'com/f1/late';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { EventDispatcher, type Handler } from 'engine';
import type { Message } from './Message';

const keptIds = 21;
const reconnectId = -1125;

type Fields<M extends Message> = Partial<Omit<M, keyof Message>>;

/** Base of the features' senders, and the only way of a request to the server. */
export class BaseProtocol extends EventDispatcher {
  /** Serial number of every request; the wire does not carry it. */
  static SN = 0;
  /** Ids of the last requests, oldest first. */
  static c_lastMsgs: number[] = [];
  /** Takes a request and answers true when it holds it back; set by the login. */
  static s_checkReconnect: Handler | null = null;

  /** The delay test holds all requests. */
  static DelayGm = false;
  static c_delayMsgs: Message[] = [];
  /** The delay test's time is running. */
  static isAdd = false;

  send(message: Message) {
    const id = message.getId();
    const ids = BaseProtocol.c_lastMsgs;
    if (ids.length >= keptIds) ids.shift();
    ids.push(id);
    const { requestTools } = late;
    requestTools?.logRequest(message);
    if (requestTools && BaseProtocol.DelayGm) requestTools.holdRequest(message);
    else this.sendPkg(id, message);
  }

  /** Hands a request to the connection, unless the link is down and it has to wait. */
  sendPkg(id: number, message: Message) {
    if (id === 0) return;
    if (id !== reconnectId && BaseProtocol.s_checkReconnect?.runWith(message)) {
      OpenRequests.ins.add(id, true);
      return;
    }
    const { mainConnecter, serverId } = FrameworkGlobal;
    if (!mainConnecter) {
      console.log('mainConnecter null');
      return;
    }
    mainConnecter.event('SENDMSG', id);
    BaseProtocol.SN = 0;
    mainConnecter.send(message, BaseProtocol.SN, false, serverId);
  }

  /**
   * Sends a new request with these fields. After what was free nobody knows that the next one costs something until the
   * answer has come: such a request goes alone, that is, never while the last of its kind is unanswered.
   */
  protected request<M extends Message>(Request: new () => M, fields: Fields<M> = {}, isAlone = false) {
    if (isAlone && OpenRequests.ins.has(Request)) return;
    this.send(Object.assign(new Request(), fields));
  }
}
