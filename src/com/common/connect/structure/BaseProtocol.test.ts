import * as requestTools from 'com/common/connect/requestTools';
import { late } from 'com/f1/late';
import { DuelProtocol } from 'com/game/duel/DuelProtocol';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { UserObj } from 'com/game/model/UserObj';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { CM_Heartbeat, CM_Reconnect } from 'com/zkProtocol/player';
import { Browser, Handler, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Connecter } from '../Connecter';
import { MessagePool } from '../MessagePool';
import { long } from '../utils/long';
import { BaseProtocol } from './BaseProtocol';
import { Message } from './Message';

const sender = new BaseProtocol();
let sent: Message[];
let now = 0;

beforeEach(() => {
  sent = [];
  const connecter = new Connecter();
  connecter.send = (message) => sent.push(message as Message);
  FrameworkGlobal.mainConnecter = connecter;
  late.requestTools = requestTools;
  quiet('log');
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  timer.update();
});

afterEach(() => {
  BaseProtocol.s_checkReconnect = null;
  FrameworkGlobal.mainConnecter = null;
  late.requestTools = undefined;
  vi.restoreAllMocks();
});

function requestOf(id: number): Message {
  return Object.assign(new Message(), { getId: () => id });
}

it('remembers the last 21 requests', () => {
  for (let id = 1; id <= 30; id++) sender.send(requestOf(id));
  expect(BaseProtocol.c_lastMsgs).toEqual(Array.from({ length: 21 }, (_, i) => i + 10));
});

it('asks the gate for everything but a reconnect, and sends nothing that has no id', () => {
  const asked: unknown[] = [];
  BaseProtocol.s_checkReconnect = Handler.create(null, (message) => asked.push(message), null, false);
  const [box, reconnect] = [new CM_OpenMainBox(), new CM_Reconnect()];
  for (const message of [box, reconnect, new Message()]) sender.send(message);
  expect(asked).toEqual([box]);
  expect(sent).toEqual([reconnect]);
});

it.each([
  [undefined, 12],
  [-3, 12],
  [7, 7],
])('challenges on server %s, which is %i', (asked, serverId) => {
  UserObj.ins.serverId = 12;
  new DuelProtocol().ReqDuel(long.ONE, asked);
  expect(sent[0]).toMatchObject({ serverId, target: long.ONE });
});

it('holds requests for the delay test and sends them together, five seconds after the first', () => {
  BaseProtocol.DelayGm = true;
  const requests = [1, 2, 3, 4].map(requestOf);
  for (const request of requests.slice(0, 3)) {
    sender.send(request);
    now += 1000;
    timer.update();
  }
  expect(sent).toEqual([]);
  now += 2000;
  timer.update();
  sender.send(requests[3]);
  expect(sent).toEqual(requests);
});

it('prints requests without their secrets and sends them whole', () => {
  new MessagePool();
  const secrets = { sign: 's1', reconnectSign: 's2', openkey: 's3', QQBSRspsig: 's4' };
  Connecter.s_printNetMsg = true;
  sender.send(Object.assign(new CM_Reconnect(), secrets, { account: 'ann' }));
  sender.send(new CM_Heartbeat());
  Connecter.s_printNetMsg = false;
  const printed = vi.mocked(console.log).mock.calls.flat();
  expect(printed).toHaveLength(1);
  expect(printed[0]).toMatch(
    /^send_com\.zkProtocol\.player\.message\.CM_Reconnect_id:-1125 {4}内容\{.*"account":"ann"/,
  );
  expect(printed[0]).not.toMatch(/s[1-4]"/);
  expect(sent[0]).toMatchObject(secrets);
});
