import { Camp, FightResult } from 'com/game/battleVision/constant/codes';
import {
  BattleBrief,
  BattleReportActionVO,
  BattleReportRoleVO,
  BattleReportSkillResultVO,
  BattleReportVO,
  PlayerInfoVO,
} from 'com/zkProtocol/fight';
import { make, toLong } from '../../game/make';
import type { Fighter, Team } from './teams';

const MAX_RING = 20;

/** Provisional, until the rules of fights decide: everybody strikes the first enemy that stands. */
export function fight(own: Team, enemy: Team, _seed: number): BattleReportVO {
  const units = [
    ...own.fighters.map((fighter) => unitOf(fighter, Camp.OWN)),
    ...enemy.fighters.map((fighter) => unitOf(fighter, Camp.ENEMY)),
  ];
  const roles = (camp: number) => units.filter((unit) => unit.camp === camp).map(({ role }) => role);
  const foeOf = (camp: number) => units.find((unit) => unit.camp !== camp && unit.hp > 0);
  const logList: BattleReportActionVO[] = [];
  for (let ringIndex = 1; ringIndex <= MAX_RING; ringIndex++) {
    for (const unit of units) {
      const foe = foeOf(unit.camp);
      if (!foe || unit.hp <= 0) continue;
      foe.hp -= unit.attack;
      const hit = make(BattleReportSkillResultVO, {
        effectCamp: foe.camp,
        effectStation: foe.station,
        hurt: toLong(unit.attack),
        hurtType: [2],
      });
      logList.push(
        make(BattleReportActionVO, {
          ringIndex,
          sourceRoleCamp: unit.camp,
          sourceRoleStation: unit.station,
          skillId: unit.skills[0],
          skillResultList: [hit],
        }),
      );
    }
  }
  const attackerWin = !foeOf(Camp.OWN);
  const [attackerInfo, defenderInfo] = [own, enemy].map((team) => make(PlayerInfoVO, team.player));
  return make(BattleReportVO, {
    section: 1,
    isEnd: 1,
    maxRing: MAX_RING,
    logList,
    selfPlayerInfo: attackerInfo,
    enemyPlayerInfo: defenderInfo,
    selfRoleList: roles(Camp.OWN),
    enemyRoleList: roles(Camp.ENEMY),
    result: attackerWin ? FightResult.WIN : FightResult.LOSS,
    brief: make(BattleBrief, { attackerInfo, defenderInfo, attackerReports: [], defenderReports: [], attackerWin }),
  });
}

function unitOf(fighter: Fighter, camp: number) {
  const { station, roleType, configId, skinId, level, attributes } = fighter;
  const hpMax = attributes?.MAXHP ?? 120 * level;
  const hp = fighter.hp ?? hpMax;
  const role = make(BattleReportRoleVO, {
    camp,
    stationId: station,
    roleType,
    configId,
    skinId,
    level,
    hp: toLong(hp),
    hpMax: toLong(hpMax),
  });
  return { ...fighter, camp, role, hp, attack: attributes?.ATK ?? 20 * level };
}
