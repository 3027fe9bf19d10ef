import type { BattleReportRoleVO, BattleReportVO, PlayerInfoVO } from 'com/zkProtocol/fight';
import { BattleUnitVO } from './BattleUnitVO';

/** The wing of a side's player. */
export class SoulEquipVO {
  constructor(
    public id = 0,
    public stage = 0,
  ) {}
}

/** Who stands on the map when a fight begins. */
export class BattleVisionBeginInfoVO {
  maxRing = 0;
  selfRoles: BattleUnitVO[] = [];
  enemyRoles: BattleUnitVO[] = [];
  selfSoulEquip: SoulEquipVO | null = null;
  enemySoulEquip: SoulEquipVO | null = null;

  static TransFromBattleReport(report: BattleReportVO): BattleVisionBeginInfoVO {
    const vo = new BattleVisionBeginInfoVO();
    vo.maxRing = report.maxRing;
    vo.selfRoles = unitsOf(report.selfRoleList, report.selfPlayerInfo);
    vo.enemyRoles = unitsOf(report.enemyRoleList, report.enemyPlayerInfo);
    vo.selfSoulEquip = wingOf(report.selfPlayerInfo);
    vo.enemySoulEquip = wingOf(report.enemyPlayerInfo);
    return vo;
  }
}

function unitsOf(roles: readonly BattleReportRoleVO[], player: PlayerInfoVO | null): BattleUnitVO[] {
  return roles.map((role) => BattleUnitVO.GetVOFromBattleReportRoleVO(role, player?.playerName ?? ''));
}

function wingOf(player: PlayerInfoVO | null): SoulEquipVO | null {
  return player && player.wingId > 0 ? new SoulEquipVO(player.wingId, player.wingStage) : null;
}
