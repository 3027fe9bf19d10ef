/*
 * Brings two unlike sources, a player packet and a monster's config row, into the same
 * `BossPlayerVO` shape, so an avatar can be built from either. Both functions fill a fresh record
 * and keep no state.
 */
import { SpineCfgObj } from 'ResourceSystem/data/SpineCfgObj';
import { long } from 'com/common/connect/utils/long';
import { BossPlayerVO } from 'com/game/dungeon/vo/BossPlayerVO';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';

// What avatars are made from.

export function playerRecord(player: NeutralBossPlayerVO): BossPlayerVO {
  const record = new BossPlayerVO();
  record.playerId = player.playerId;
  record.account = player.account ?? '';
  record.nickname = player.nickname ?? '';
  record.battleScore = player.battleScore;
  record.showVO = player.showVO;
  record.hpPercent = player.hpPercent;
  record.totalDamage = player.totalDamage;
  record.fullTired = player.fullTired;
  // Narrowed from a long to a plain number, which is exact up to 2^53; `playerId` stays a long.
  record.allianceId = player.allianceId.toNumber();
  record.allianceName = player.allianceName ?? '';
  record.serverId = player.serverId;
  record.serverName = player.serverName ?? '';
  return record;
}

/** Null when there is no such monster. */
export function bossRecord(monsterId: number, levelText: string): BossPlayerVO | null {
  const monster = MonsterCfgObj.ins.getCfgById(monsterId);
  if (!monster) return null;
  const record = new BossPlayerVO();
  // The monster's id stands in for a player id, so it is wrapped as a long; `bossId` keeps the
  // plain number.
  record.playerId = long.fromNumber(monsterId);
  record.bossId = monsterId;
  record.nickname = `${monster.name}[${levelText}]`;
  record.skinCfg = SpineCfgObj.ins.GetCfgById(monster.spineId) ?? null;
  return record;
}
