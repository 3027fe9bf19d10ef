import { CM_ClientSetting } from 'com/zkProtocol/clientsetting';
import { CM_AddDirectBuy } from 'com/zkProtocol/directbuy';
import { CM_ExitDungeon } from 'com/zkProtocol/dungeon';
import { CM_BattleReportFinish } from 'com/zkProtocol/fight';
import { CM_FunctionClick } from 'com/zkProtocol/functionopen';
import { CM_LodeSceneEnter } from 'com/zkProtocol/lode';
import { CM_CloseWindow } from 'com/zkProtocol/mail';
import { CM_CutIn, CM_CutOut, CM_Heartbeat, SM_SystemTime } from 'com/zkProtocol/player';
import { CM_RedPointRemove } from 'com/zkProtocol/redpoint';
import { Browser, single } from 'engine';
import type { Message } from './structure/Message';

/** An answer that takes longer is lost. */
const LONGEST_MS = 5000;

/** Requests that only tell the server something: it says nothing to them, or not always. */
export const TOLD = [
  CM_AddDirectBuy,
  CM_BattleReportFinish,
  CM_ClientSetting,
  CM_CloseWindow,
  CM_CutIn,
  CM_CutOut,
  CM_ExitDungeon,
  CM_FunctionClick,
  CM_Heartbeat,
  CM_LodeSceneEnter,
  CM_RedPointRemove,
];
const toldIds = TOLD.map(idOf);
const heartbeatAnswer = idOf(SM_SystemTime);

/** A request to which the server owes an answer. */
export class OpenRequest {
  readonly since = Browser.now();
  answeredAt?: number;

  constructor(readonly id: number) {}

  get isOpen(): boolean {
    return this.answeredAt === undefined && Browser.now() - this.since < LONGEST_MS;
  }
}

/**
 * What the server has not answered yet, over whatever link. The wire does not tell which request an answer belongs to,
 * so the next word of the server answers them all.
 */
export class OpenRequests {
  static get ins(): OpenRequests {
    return single(OpenRequests);
  }

  /** The latest, answered or not. */
  last: OpenRequest | null = null;
  private requests: OpenRequest[] = [];

  add(id: number) {
    if (toldIds.includes(id)) return;
    this.last = new OpenRequest(id);
    this.requests = [...this.requests.filter(({ isOpen }) => isOpen), this.last];
  }

  /** The server has said something. */
  hear(id: number) {
    if (id === heartbeatAnswer) return;
    for (const request of this.requests) request.answeredAt = Browser.now();
    this.requests = [];
  }

  /** Whether one of these is open: then nobody knows what the next one costs. */
  has(Request: new () => Message): boolean {
    return this.requests.some(({ id, isOpen }) => isOpen && id === idOf(Request));
  }
}

function idOf(Class: new () => Message): number {
  return Class.prototype.getId();
}
