/*
 * Server and role answers go in through App, and the cases read the rebuilt zones, tabs, newest
 * server and search results back. Before each case the same five servers in three zones are set
 * and rebuilt. A case may therefore replace the answers without affecting the next.
 */
import { beforeEach, expect, it } from 'vitest';
import { App, Params } from '../index';

const record = (serverId: number, name: string, zoneName: string, openTime: number) => ({
  serverId,
  name,
  zoneName,
  openTime,
  state: 1,
});

beforeEach(() => {
  Params.gamePlat = 'Morvik';
  Params._language = null;
  App.serverData = {
    servers: [
      record(1, 'Alpha', '老区', 100),
      record(2, 'beta', '新区', 300),
      record(3, 'alphabet', '新区', 200),
      record(4, 'QA', '测试服', 50),
      record(5, 'gamma', '新区', 300),
    ],
  };
  // Server 2 comes with an empty role list, so only server 1 joins the player's own zone.
  App.serverRoleInfo = [
    { server: record(1, 'Alpha', '老区', 100), rolesInfoList: [{ serverId: 1, playerName: '甲' }, { serverId: 1 }] },
    { server: record(2, 'beta', '新区', 300), rolesInfoList: [] },
  ];
  App.DealWithServerData();
});

it('shows own servers, test zones and the newest other zone', () => {
  expect(App.GetSelectServerZoneNameList()).toEqual(['我的区服', '测试服', '新区']);
  expect(App.GetServerList('新区').map(({ serverId }) => serverId)).toEqual([2, 3, 5]);
  expect(App.GetServerList('我的区服').map(({ serverId }) => serverId)).toEqual([1]);
  expect(App.GetServerList('none')).toEqual([]);
  expect(App.GetZoneInfo('新区')?.openTime).toBe(300);
  expect([App.GetRoleInfo(1)?.playerName, App.GetRoleInfo(2)]).toEqual(['甲', null]);
  expect(App.GetServerInfo(1)?.zoneName).toBe('我的区服');
});

it('knows the newest server, also of a later answer', () => {
  // Servers 2 and 5 both opened at 300, and the earlier one in the answer wins.
  expect(App.GetNewestServer()).toBe(App.GetServerInfo(2));
  // An opening time of 1 can win only if the rebuild forgets the 300 from before.
  App.serverData = { servers: [record(9, 'old', '老区', 1)] };
  App.serverRoleInfo = null;
  App.DealWithServerData();
  expect(App.GetNewestServer()?.serverId).toBe(9);
});

it.each([
  ['ALPHA', { 老区: [1], 新区: [3] }],
  ['', { 老区: [1], 新区: [2, 3, 5], 测试服: [4] }],
  ['delta', null],
])('finds servers by %j', (text, expected) => {
  const found = App.SearchServer(text);
  const ids = found && Object.fromEntries([...found].map(([zone, servers]) => [zone, servers.map((s) => s.serverId)]));
  expect(ids).toEqual(expected);
});
