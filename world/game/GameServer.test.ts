/*
 * Checks the game server from outside, with clients that connect to a real world, and compares
 * what they receive with the server's own state. Every test gets a new world with the same random
 * seed, so accounts and requests from one test do not reach the next. Messages arrive
 * asynchronously: tests wait for a certain message, for a recorded request or for the closing of
 * the line before they look. The trouble settings and world.on bend the server's behaviour for a
 * single test.
 */
import { CM_TakeOnEquip, SM_EquipInfo } from 'com/zkProtocol/equip';
import { CM_OpenMainBox, SM_MainBoxErrorCD, SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import {
  CM_Heartbeat,
  CM_Login,
  SM_LoginFail,
  SM_LoginPlayerDetailInfo,
  SM_ReconnectFail,
  SM_ReconnectSuccess,
  SM_SystemTime,
  SM_UpdateReconnectKey,
} from 'com/zkProtocol/player';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ticketId } from '../features/box/rules';
import { startWorld, type World } from '../world';
import type { Player } from './Player';
import { seeded } from './random';
import { loginOf, TestClient } from './TestClient';

let world: World;
/**
 * Reads the player on the server's side. The cast hides a missing account, so call it only after a
 * login.
 */
const player = (account = 'ann') => world.game.players.find(account) as Player;
/**
 * Keeps the order of arrival, which several tests compare.
 */
const names = (client: TestClient) => client.received.map(({ constructor }) => constructor.name);

beforeEach(async () => {
  // A fixed seed makes random results the same in every run.
  world = await startWorld({ random: seeded(7) });
});
afterEach(() => world.close());

describe('login', () => {
  it('gives a new player everything in the order that clients need', async () => {
    const client = await TestClient.play(world.url, 'ann');
    // biome-ignore format: the order reads best in lines
    const needed = [
      'SM_LoginPlayerInfoList', 'SM_LoginSuccess', 'SM_SystemTime', 'SM_LoginPlayerDetailInfo', 'SM_ClientSetting',
      'SM_BeginnerGuideInfo', 'SM_MiracleHandbookInfo', 'SM_EquipInfo', 'SM_EquipAwakeInfo', 'SM_TaskInfo',
      'SM_MainBoxInfo', 'SM_AllActivity', 'SM_FunctionButtonOpen', 'SM_MailBoxVO', 'SM_SystemTime',
    ];
    // Features add messages of their own in between.
    expect(names(client).filter((name) => needed.includes(name))).toEqual(needed);
    // Index 3 works only while the first four messages stay as listed above; a feature may add its
    // own messages after them, not before.
    const detail = client.received[3] as SM_LoginPlayerDetailInfo;
    expect(detail.detailInfo).toMatchObject({ name: 'ann', level: 1, job: 1001 });
    // An id above 2 ** 32 does not fit into 32 bits, so a client that keeps only the lower half
    // would be found out.
    expect(detail.detailInfo?.id.toNumber()).toBeGreaterThan(2 ** 32);
    expect(detail.detailInfo?.attributeContainerVO?.finalAttribute.get(30)?.toNumber()).toBe(240);
    expect(detail.itemInfos.get(1)).toMatchObject({ itemModelId: ticketId, num: 100 });
    expect(detail).toMatchObject({ isOpenGm: true, firstLogin: true });
  });

  it('lets go of the first page when a second one logs in', async () => {
    const first = await TestClient.play(world.url, 'ann');
    // Taken before the second login, to prove below that the key of the replaced page no longer
    // opens a session.
    const { reconnectSign } = first.received[3] as SM_LoginPlayerDetailInfo;
    const second = await TestClient.play(world.url, 'ann');
    expect(await first.next(SM_LoginFail)).toMatchObject({ code: 14 });
    await first.closed();
    const back = await TestClient.reconnect(world.url, 'ann', player().state.id, reconnectSign);
    expect(await back.next(SM_ReconnectFail)).toMatchObject({ errorCode: 1 });
    // The refused attempt must not disturb the page that took over.
    expect(second.isClosed).toBe(false);
  });

  // Logins are functions because this table is built before beforeEach has made a world. In the
  // maintenance case the assignment yields 16, which is truthy, so && goes on to return the login.
  it.each([
    ['a wrong sign', () => ({ ...loginOf('ann'), sign: 'x' }), 18],
    ['a sign for another account', () => ({ ...loginOf('ann'), account: 'bob' }), 18],
    ['maintenance', () => (world.game.trouble.loginCode = 16) && loginOf('ann'), 16],
  ])('refuses %s and closes', async (_case, login, code) => {
    const client = await TestClient.connect(world.url);
    client.send(CM_Login, login());
    expect(await client.next(SM_LoginFail)).toMatchObject({ code });
    await client.closed();
  });
});

describe('reconnect', () => {
  it('continues with what a lost answer left out, and changes the key', async () => {
    const client = await TestClient.play(world.url, 'ann');
    const { reconnectSign } = client.received[3] as SM_LoginPlayerDetailInfo;
    const { freeEquipmentList } = await open(client);
    client.send(CM_TakeOnEquip, { objId: freeEquipmentList[0].objectId, posId: 1 });
    // Waits until the server has the request. Cut any earlier, the line could lose the request
    // itself and not just its answer.
    await vi.waitFor(() => expect(world.game.requests(CM_TakeOnEquip)).toHaveLength(1));
    client.cut();

    const back = await TestClient.reconnect(world.url, 'ann', player().state.id, reconnectSign);
    await back.next(SM_ReconnectSuccess);
    const renewed = await back.next(SM_UpdateReconnectKey);
    // One piece worn and none left free show that the request took effect once, although its
    // answer went missing.
    expect((await back.next(SM_EquipInfo)).equipmentHoldVOs).toHaveLength(1);
    expect((await back.next(SM_MainBoxInfo)).freeEquipmentList).toEqual([]);
    // The full login data must not come again, as this session continues.
    expect(names(back)).not.toContain('SM_LoginPlayerDetailInfo');

    // As long as no heartbeat follows, the new key may have been lost with the line.
    let last = back;
    // Comes back five times with the same old key. Each return hands out a new key, yet the old
    // one must stay valid until the client shows that it received its successor.
    for (let i = 0; i < 5; i++) {
      last.cut();
      last = await TestClient.reconnect(world.url, 'ann', player().state.id, reconnectSign);
      await last.next(SM_UpdateReconnectKey);
      await last.next(SM_SystemTime);
    }
    // The heartbeat is that sign. Afterwards the old key is refused, and so is the first renewed
    // one, which later reconnects have replaced.
    await last.beat();
    expect(player().hasKey(reconnectSign)).toBe(false);
    expect(player().hasKey(renewed.reconnectSign)).toBe(false);
  });
});

describe('hostile clients', () => {
  // The text "null" is what browsers send as the origin of a page without one, such as a sandboxed
  // frame.
  it.each(['http://example.com', 'null'])('cannot connect from %s', async (origin) => {
    const client = await TestClient.connect(world.url, { origin });
    expect(client.isClosed).toBe(true);
  });

  it.each([
    ['a game request before the login', (client: TestClient) => client.send(CM_OpenMainBox, { count: 1 })],
    ['nonsense before the login', (client: TestClient) => client.sendBytes(new Uint8Array([255, 255, 255]))],
    ['a huge message', (client: TestClient) => client.sendBytes(new Uint8Array(100_000))],
  ])('are cut off after %s', async (_case, attack) => {
    // Silences the warnings expected here, so they do not clutter the test output.
    const warn = quiet('warn');
    const client = await TestClient.connect(world.url);
    attack(client);
    await client.closed();
    warn.mockRestore();
    // A normal login afterwards proves that the server itself survived.
    await TestClient.play(world.url, 'ann');
  });
});

describe('tests', () => {
  it('can answer in place of the server, before it, late or not at all', async () => {
    const client = await TestClient.play(world.url, 'ann');
    // The handler stands in front of the server's own answer, which is sent only when usual is
    // called. The function returned takes the handler away again.
    const end = world.on(CM_OpenMainBox, (_, player, usual) => {
      player.send(SM_MainBoxErrorCD);
      usual();
    });
    const known = client.received.length;
    await open(client);
    // Looks only at what came after the count was taken: the handler's message first, then the
    // start of the usual answer.
    expect(names(client).slice(known, known + 2)).toEqual(['SM_MainBoxErrorCD', 'SM_Pack_ReduceItem']);
    end();

    Object.assign(world.game.trouble, { delayMs: 30 });
    client.send(CM_OpenMainBox, { count: 1 });
    // Two, because the open above was counted as well. Only now is the delay lifted, so it applies
    // to this request alone.
    await vi.waitFor(() => expect(world.game.requests(CM_OpenMainBox)).toHaveLength(2));
    Object.assign(world.game.trouble, { delayMs: 0 });
    await client.beat();
    // The delayed answer still comes before that of the heartbeat sent later, so a shorter delay
    // does not change the order.
    expect(names(client).slice(-2)).toEqual(['SM_MainBoxInfo', 'SM_SystemTime']);

    Object.assign(world.game.trouble, { isSilent: true });
    const before = client.received.length;
    client.send(CM_Heartbeat, { clientTime: '0' });
    // Silence gives nothing to wait for, so the test allows 50 ms in which an answer would have
    // shown up.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(client.received).toHaveLength(before);
  });
});

async function open(client: TestClient, count = 1): Promise<SM_MainBoxInfo> {
  client.send(CM_OpenMainBox, { count });
  return client.next(SM_MainBoxInfo);
}
