/*
 * Turns the last server and role answers into lookup maps on App, which the getters, the tabs and
 * the search then read. DealWithServerData has to run again whenever an answer changes, as the
 * readers never look at the answers themselves. It adds the listed servers first and those with
 * roles second, both through AddServerToZone, which also tracks the newest server. A server in
 * both answers thus stands in two zones, as separate objects.
 */
import { App } from '../App';
import { Params } from '../Params';
import { RoleInfoVO } from '../server/RoleInfoVO';
import { ServerVO } from '../server/ServerVO';
import { ZoneVO } from '../server/ZoneVO';

/** Builds zones, servers and roles anew from the last answers. */
export function DealWithServerData() {
  App.zoneNameToZoneDic = new Map();
  App.zoneNameToServerListDic = new Map();
  App.serverIdToServerDic = new Map();
  App.serverIdToRoleDic = new Map();
  App.newestServer = null;
  for (const record of App.serverData?.servers ?? []) {
    const server = ServerVO.GenerateFromServerData(record);
    App.serverIdToServerDic.set(server.serverId, server);
    App.AddServerToZone(server);
  }
  const own = new ZoneVO();
  own.zoneName = Params.ZONE_MY_SERVER;
  // Registered even when no server has a role, so the zone can be looked up while it has no
  // servers.
  App.zoneNameToZoneDic.set(own.zoneName, own);
  for (const { server: record, rolesInfoList } of App.serverRoleInfo ?? []) {
    if (!rolesInfoList?.length) continue;
    const role = RoleInfoVO.GenerateFromServerData(rolesInfoList[0]);
    App.serverIdToRoleDic.set(role.serverId, role);
    const server = ServerVO.GenerateFromServerData(record);
    server.zoneName = own.zoneName;
    // Replaces the object of the first pass: a lookup by id now tells the player's own zone, while
    // the regular zone's list keeps the earlier object.
    App.serverIdToServerDic.set(server.serverId, server);
    App.AddServerToZone(server);
  }
}

export function AddServerToZone(server: ServerVO) {
  const { zoneId, zoneOrder, openTime } = server;
  const zoneName = server.zoneName ?? '';
  let zone = App.zoneNameToZoneDic.get(zoneName);
  if (!zone) {
    zone = Object.assign(new ZoneVO(), { zoneId, zoneName, zoneOrder, openTime: 0 });
    App.zoneNameToZoneDic.set(zoneName, zone);
  }
  if (openTime > zone.openTime) zone.openTime = openTime;
  // A tie keeps the server added first: of two that opened at 300, the earlier one stays.
  if (!App.newestServer || openTime > App.newestServer.openTime) App.newestServer = server;

  const servers = App.zoneNameToServerListDic.get(zoneName) ?? [];
  App.zoneNameToServerListDic.set(zoneName, servers);
  if (!servers.some(({ serverId }) => serverId === server.serverId)) servers.push(server);
}

export function GetServerInfo(serverId: number): ServerVO | null {
  return App.serverIdToServerDic.get(serverId) ?? null;
}

export function GetRoleInfo(serverId: number): RoleInfoVO | null {
  return App.serverIdToRoleDic.get(serverId) ?? null;
}

export function GetZoneInfo(zoneName: string): ZoneVO | null {
  return App.zoneNameToZoneDic.get(zoneName) ?? null;
}

/**
 * Hands out the stored array itself, so sorting it would reorder the zone for later readers too.
 */
export function GetServerList(zoneName: string): ServerVO[] {
  return App.zoneNameToServerListDic.get(zoneName) ?? [];
}

/** The server that opened last. Compare by id: every server list makes new objects. */
export function GetNewestServer(): ServerVO | null {
  return App.newestServer;
}

/** The tabs of the server list: the account's own servers, the test zones and the newest other zone. */
export function GetSelectServerZoneNameList(): string[] {
  const own = Params.ZONE_MY_SERVER;
  const zones = [...App.zoneNameToZoneDic.values()].filter(({ zoneName }) => zoneName !== own);
  const isTest = ({ zoneName }: ZoneVO) => Params.TEST_ZONES.includes(zoneName as string);
  // With regular zones at 100 and 300 the tab goes to the one at 300; without a regular zone it is
  // left out.
  const newest = zones.filter((zone) => !isTest(zone)).sort((a, b) => b.openTime - a.openTime)[0];
  return [own, ...[...zones.filter(isTest), ...(newest ? [newest] : [])].map(({ zoneName }) => zoneName as string)];
}

/** Zone name → servers whose name holds the text; null when there is none. */
export function SearchServer(text: string): Map<string, ServerVO[]> | null {
  const found = new Map<string, ServerVO[]>();
  for (const [zoneName, servers] of App.zoneNameToServerListDic) {
    if (zoneName === Params.ZONE_MY_SERVER) continue;
    // Empty text matches every server that has a name; one without a name never matches.
    const matching = servers.filter(({ name }) => name?.toLowerCase().includes(text.toLowerCase()));
    if (matching.length > 0) found.set(zoneName, matching);
  }
  return found.size > 0 ? found : null;
}
