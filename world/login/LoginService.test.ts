import { App } from 'app';
import { CM_Login, SM_LoginPlayerInfoList } from 'com/zkProtocol/player';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { TestClient } from '../game/TestClient';
import { startWorld, type World } from '../world';

let world: World;

beforeEach(async () => {
  quiet('log');
  world = await startWorld();
});
afterEach(() => world.close());

/** Asks as the launcher does: its templates, with these values in place of `$1`, `$2` ... */
async function ask(template: string, values: Record<number, unknown>) {
  const path = template.replace(/\$(\d+)/g, (_, number) => encodeURIComponent(String(values[number] ?? '')));
  return (await fetch(new URL(path, world.url))).json();
}

const guide = (token = world.login.tokenOf('ann')) => ask(App.importListUrl, { 6: token });
const check = ({ account, sign, time }: Record<string, unknown>, serverId = 1) =>
  ask(App.conchLoginCheckUrl, { 6: sign, 7: time, 8: account, 9: serverId });

it('leads an account from its token to the game server', async () => {
  const { state, data } = await guide();
  expect(state).toBe(0);
  expect(data).toMatchObject({ account: 'ann', guideServer: { serverId: 1, state: 0 } });
  expect(JSON.parse(data.ext2)).toEqual({ isNewAccount: 1, wa: false });

  const { data: permit } = await check(data);
  const details = JSON.parse(permit.ext1);
  const client = await TestClient.connect(`http://${details.domain}:${details.port}/`);
  client.send(CM_Login, { account: permit.account, server: details.serverId, time: permit.time, sign: permit.sign });
  expect(await client.next(SM_LoginPlayerInfoList)).toMatchObject({ loginPlayerInfo: null });
});

it('knows the roles of a returning account', async () => {
  await TestClient.play(world.url, 'ann');
  const { data } = await guide();
  expect(JSON.parse(data.ext2)).toMatchObject({ isNewAccount: 0 });
  const { account, sign, time } = data;
  const roles = await ask(App.roleInfoUrl, { 6: account, 7: sign, 8: time });
  expect(roles.data.serverRoleList).toMatchObject([
    { server: { serverId: 1 }, rolesInfoList: [{ playerName: 'ann' }] },
  ]);
  const servers = await ask(App.loginUrl, { 7: sign, 8: time, 9: account });
  expect(servers.data.loginedServerList).toEqual([1]);
  expect(servers.data.servers).toHaveLength(7);
});

it('lets nobody in on the word of another', async () => {
  const { data } = await guide();
  expect(await guide(world.login.tokenOf('ann').replace(/^\w+/, Buffer.from('bob').toString('base64url')))).toEqual({
    state: 1,
  });
  expect(await check({ ...data, account: 'bob' })).toEqual({ state: 1 });
});

it.each([
  ['a full server', () => {}, 6, { state: 1 }],
  ['a server under repair', () => void (world.login.repairedAt = Date.now() + 9000), 1, { state: 4 }],
  ['a refusal', () => void (world.login.refusesAll = true), 1, { state: 1 }],
])('closes %s', async (_case, close, serverId, answer) => {
  const { data } = await guide();
  close();
  expect(await check(data, serverId)).toEqual(answer);
  world.login.whiteList.add('ann');
  if (answer.state === 4) expect(await check(data, serverId)).toMatchObject({ state: 0 });
});

it('fails where it is told to, and nowhere else', async () => {
  const { troubles } = world.pages;
  troubles.set('/cdn1/', 'down');
  troubles.set('/login/guide', 'empty');
  expect(await guide()).toEqual({});
  await expect(fetch(`${world.url}cdn1/inflate.js`)).rejects.toThrow();
  expect((await fetch(`${world.url}cdn2/inflate.js`)).status).toBe(200);
});

it('takes switches from its own page only', async () => {
  const set = (origin: string) =>
    fetch(`${world.url}switches`, {
      method: 'POST',
      headers: { origin },
      body: '["First server","is under repair for 90 s"]',
    });
  expect((await set('http://example.com')).status).toBe(403);
  expect(world.login.repairedAt).toBe(0);
  expect((await set(world.url.slice(0, -1))).status).toBe(200);
  expect(world.login.repairedAt).toBeGreaterThan(Date.now());
  expect(await (await fetch(`${world.url}switches`)).text()).toContain('"is under repair for 90 s"]');
});
