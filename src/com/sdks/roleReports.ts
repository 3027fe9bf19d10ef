import { App, Params } from 'app';
import { UserObj } from 'com/game/model/UserObj';

/** Fields of the reports about a player, whose names belong to their receivers. */
export type RoleRecord = Record<string, string | number | null>;

/** The player as the maker's SDK wants him; `leveledAt` in seconds. */
export function sdkRole(level: number, leveledAt?: number): RoleRecord {
  const { playerInfo, createAccountSecondStr } = UserObj.ins;
  return {
    dsid: Params.SERVER,
    dsname: App.selectedServer?.name ?? null,
    drid: String(playerInfo.personId),
    drname: playerInfo.nickName,
    drlevel: String(level),
    drctime: createAccountSecondStr,
    dpname: playerInfo.allianceName,
    dviplevel: '0',
    drbalance: String(playerInfo.gold),
    drlevelmtime: leveledAt ?? '',
  };
}

/** The player as the phone app's shell wants him. */
export function shellRole(level: number, leveledAt?: number): RoleRecord {
  const { playerInfo, createAccountSecondStr } = UserObj.ins;
  return {
    serverId: Params.SERVER,
    serverName: Params.serverName,
    serverTime: Math.floor((App.selectedServer?.openTime ?? 0) / 1000) || 0,
    roleId: String(playerInfo.personId),
    roleName: playerInfo.nickName,
    roleLevel: String(level),
    balance: String(playerInfo.gold),
    partyName: playerInfo.allianceName,
    vipLevel: 0,
    roleCTime: createAccountSecondStr,
    roleLevelMTime: leveledAt ?? '-1',
  };
}
