/*
 * Gathers name, quality, attack type and figure ids of a unit from the config table that belongs
 * to its role type. A missing row leaves its fields undefined, and an unknown role type gives an
 * empty object, so the caller has to bring the defaults. The keys themselves stay present with
 * undefined, so spreading a look over defaults would overwrite them.
 */
import { SummonCfgObj } from 'ResourceSystem/data/SummonCfgObj';
import { EliteMonsterCfgObj } from 'com/game/elitemonster/model/EliteMonsterCfgObj';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import type { BattleReportRoleVO } from 'com/zkProtocol/fight';
import { AttackType, RoleType } from '../constant/codes';

interface UnitLook {
  name?: string;
  quality?: number;
  atkType?: number;
  spineId?: number;
  dezarSpineId?: number;
}

/** What the table of its role type says about a unit. What a missing row would have said is left out. */
export function lookOf({ roleType, configId, skinId }: BattleReportRoleVO, playerName: string): UnitLook {
  switch (roleType) {
    case RoleType.PLAYER: {
      const row = SettingCfgObj.ins.getPlayerExchangeById(configId);
      // Only the attack type comes from the row; name and figure still work without one.
      return { name: playerName, quality: 1, atkType: row?.atkType, spineId: skinId };
    }
    case RoleType.MONSTER: {
      const row = MonsterCfgObj.ins.getCfgById(configId);
      return {
        name: row?.name,
        quality: 1,
        atkType: row?.atkType,
        spineId: row?.spineId,
        dezarSpineId: row?.dezarSpineId,
      };
    }
    case RoleType.GUARD: {
      const row = GuardCfgObj.ins.getGuardBaseObj(configId);
      // For a guard the skin fills dezarSpineId, and the row gives the main figure.
      return { name: row?.name, quality: 1, atkType: row?.atkType, spineId: row?.spineId, dezarSpineId: skinId };
    }
    case RoleType.ELITE:
      return { name: EliteMonsterCfgObj.ins.getRes(configId)?.name, quality: 1, atkType: AttackType.NEAR };
    case RoleType.SUMMON:
      return { name: SummonCfgObj.ins.GetCfg(configId)?.name, atkType: AttackType.FAR };
    default:
      return {};
  }
}
