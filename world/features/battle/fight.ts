import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import { Camp, FightResult, RoleType } from 'com/game/battleVision/constant/codes';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { WHOLE } from 'com/game/RoundFight/constant/codes';
import { RoundFightControl } from 'com/game/RoundFight/control/RoundFightControl';
import { randomList } from 'com/game/RoundFight/util/chance';
import type { RoundRoleVO } from 'com/game/RoundFight/vo/RoundRoleVO';
import { HeroRoleVO, MonsterRoleVO } from 'com/game/RoundFight/vo/roles';
import {
  BattleBrief,
  type BattleReportActionVO,
  BattleReportRoleVO,
  BattleReportVO,
  PlayerInfoVO,
} from 'com/zkProtocol/fight';
import { useTables } from '../../content/useTables';
import { make, toLong } from '../../game/make';
import type { Tables } from '../../game/tables';
import { Reporter } from './Reporter';
import type { Fighter, Team } from './teams';

export const MAX_RING = 20;
/** The rules miss the ring limit when the last fighters of a ring die before their turn. */
const SPARE_RINGS = 2;
/** How far apart the fighters start in the random list, so that they do not all have the same luck. */
const LUCK_SPACING = 83;
const STATIONS = 5;

/** Without these factors, attack, defence and hp come to 0. */
const UNREVISED = { ATK_REVISE: WHOLE, DEFENSE_REVISE: WHOLE, MAXHP_REVISE: WHOLE };

// biome-ignore format: a table
const RULE_TABLES = [
  'SKILLRESOURCE', 'EFFECTRESOURCE', 'ATTRSHOWRESOURCE', 'STATEVALUERESOURCE', 'OBJECTRESOURCE', 'MONSTERLEVELRESOURCE',
  'CONFIGVALUE',
] as const;

/** The rules are the client's, and read its tables. A client that a test runs in this process has brought them along. */
export function loadRules(tables: Tables) {
  if (CfgManager.cfgObjList.size + CfgManager.cfgObjZipDic.size > 0) return;
  useTables(Object.fromEntries(RULE_TABLES.map((name) => [name, tables.rows(name)])));
}

/**
 * Decides a fight; the same seed gives the same report. `onAction` sees each entry while the fighters are as it leaves
 * them. Features call `decide` or `challenge`, which load the rules and keep the report.
 */
export function fight(own: Team, enemy: Team, seed: number, onAction?: (action: BattleReportActionVO) => void) {
  const control = RoundFightControl.ins;
  const { model } = control;
  const ownRoles = own.fighters.map((fighter) => makeRole(fighter, Camp.OWN));
  const enemyRoles = enemy.fighters.map((fighter) => makeRole(fighter, Camp.ENEMY));
  const report = make(BattleReportVO, {
    section: 1,
    isEnd: 1,
    maxRing: MAX_RING,
    logList: [],
    selfPlayerInfo: make(PlayerInfoVO, own.player),
    enemyPlayerInfo: make(PlayerInfoVO, enemy.player),
    selfRoleList: ownRoles.map(atStart),
    enemyRoleList: enemyRoles.map(atStart),
  });

  control.SetStartInfo(ownRoles, enemyRoles, randomList(seed), MAX_RING, true);
  const reporter = new Reporter(model);
  model.onRecord = (record) => {
    const action = reporter.tell(record);
    report.logList.push(action);
    report.result = record.result;
    onAction?.(action);
  };
  model.DoFightStart();
  const mostTurns = (MAX_RING + SPARE_RINGS) * model.roles.length;
  for (let turn = 1; turn < mostTurns && !model.isEnded; turn++) model.TurnHandler();
  if (!model.isEnded) model.FightEnd(FightResult.OUT_OF_RINGS);

  report.brief = make(BattleBrief, {
    attackerInfo: report.selfPlayerInfo,
    attackerReports: reporter.totalsOf(Camp.OWN),
    defenderInfo: report.enemyPlayerInfo,
    defenderReports: reporter.totalsOf(Camp.ENEMY),
    attackerWin: report.result === FightResult.WIN,
  });
  return report;
}

function makeRole(fighter: Fighter, camp: number): RoundRoleVO {
  const role = fighter.roleType === RoleType.MONSTER ? new MonsterRoleVO() : new HeroRoleVO();
  role.camp = camp;
  role.stationId = fighter.station;
  role.roleType = fighter.roleType;
  role.configId = fighter.configId;
  role.skinId = fighter.skinId;
  role.level = fighter.level;
  role.atkType = fighter.atkType;
  role.randomSeedIndex = LUCK_SPACING * ((camp - 1) * STATIONS + fighter.station);
  for (const [name, value] of [...Object.entries(UNREVISED), ...attributesOf(fighter)]) {
    if (value) role.SetOriginProperty(name, value);
  }
  for (const skillId of fighter.skills) role.AddSkill(skillId, role, fighter.skillLevel);
  role.getReady();
  role.hp = Math.min(role.hp, fighter.hp ?? Infinity);
  return role;
}

function attributesOf({ attributes, configId, level }: Fighter): [name: string, value: number][] {
  if (attributes) return Object.entries(attributes);
  return ObjectresourceCfgObj.ins.getAttrById(configId, level).map(({ type, value }) => [type, value]);
}

function atStart(role: RoundRoleVO): BattleReportRoleVO {
  const { camp, stationId, roleType, configId, skinId, level, anger, skillActiveList, skillPassiveList } = role;
  return make(BattleReportRoleVO, {
    camp,
    stationId,
    roleType,
    configId,
    skinId,
    level,
    anger,
    hp: toLong(role.hp),
    hpMax: toLong(role.hpMax),
    heroSkillMap: new Map([...skillActiveList, ...skillPassiveList].map((skill) => [skill.skillId, skill.level])),
    showAnger: skillActiveList.length > 0,
  });
}
