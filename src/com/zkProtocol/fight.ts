import {
  bool,
  bytes,
  int,
  list,
  long,
  map,
  message,
  record,
  selfReading,
  text,
} from 'com/common/connect/structure/declare';
import type { ByteBuffer } from 'engine';
import { ReportRoleVO } from './i18n';

// Battle reports: the server computes every fight, the client plays its report.

// The records of a report's log come by the thousand, so they read themselves.

const hurtTypes = list(int);

export class BattleUnitInfo extends record({
  camp: int,
  stationId: int,
  roleType: int, // 1 player, 2 monster, 3 guard, 4 elite monster, 5 summoned
  configId: int,
  skinId: int,
  level: int,
  starLevel: int,
}) {}

export class BattleUnitReport extends record({
  battleUnitInfo: BattleUnitInfo,
  damage: long,
  cure: long,
  injure: long, // damage taken
}) {}

export class PlayerInfoVO extends record({
  serverId: int,
  playerId: long,
  playerName: text,
  playerAccount: text,
  headId: int,
  headRes: text,
  wingId: int,
  wingStage: int,
  roleType: int,
  configId: int,
  dezarType: int,
  dungeonCfgId: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  hpPercent: int,
}) {}

export class BattleBrief extends record({
  attackerInfo: PlayerInfoVO,
  attackerReports: list(BattleUnitReport),
  defenderInfo: PlayerInfoVO,
  defenderReports: list(BattleUnitReport),
  attackerWin: bool,
}) {}

export class BattleReportBuffEffectVO extends selfReading({
  sourceCamp: int,
  sourceStation: int,
  effectCamp: int,
  effectStation: int,
  buffId: int,
  hurt: long, // 0 or less: a heal
  realHurt: long, // hit points lost, where they differ from the number shown
  hurtType: hurtTypes, // DamageType codes
  cure: long,
  hpMax: long, // new value, 0 as it was
  hp: long, // new value, 0 as it was
  anger: int,
  soul: int,
  isRebirth: bool,
  shieldOp: int, // 1 add, 2 lost, 3 set
  shieldChange: long,
  cureToSource: long, // heals the unit that placed the buff
}) {
  constructor(source?: ByteBuffer) {
    super(source);
    if (!source) return;
    this.sourceCamp = int.read(source);
    this.sourceStation = int.read(source);
    this.effectCamp = int.read(source);
    this.effectStation = int.read(source);
    this.buffId = int.read(source);
    this.hurt = long.read(source);
    this.realHurt = long.read(source);
    this.hurtType = hurtTypes.read(source);
    this.cure = long.read(source);
    this.hpMax = long.read(source);
    this.hp = long.read(source);
    this.anger = int.read(source);
    this.soul = int.read(source);
    this.isRebirth = bool.read(source);
    this.shieldOp = int.read(source);
    this.shieldChange = long.read(source);
    this.cureToSource = long.read(source);
  }
}

const buffEffects = list(BattleReportBuffEffectVO);

export class BattleReportBuffVO extends selfReading({
  buffOnlyId: long, // tells several buffs of one id apart
  buffId: int,
  buffLayer: int,
  effectCamp: int,
  effectStation: int,
}) {
  constructor(source?: ByteBuffer) {
    super(source);
    if (!source) return;
    this.buffOnlyId = long.read(source);
    this.buffId = int.read(source);
    this.buffLayer = int.read(source);
    this.effectCamp = int.read(source);
    this.effectStation = int.read(source);
  }
}

const buffs = list(BattleReportBuffVO);

export class BattleReportPassiveSkillVO extends selfReading({
  sourceRoleCamp: int,
  sourceRoleStation: int,
  passiveId: int,
  soul: int,
}) {
  constructor(source?: ByteBuffer) {
    super(source);
    if (!source) return;
    this.sourceRoleCamp = int.read(source);
    this.sourceRoleStation = int.read(source);
    this.passiveId = int.read(source);
    this.soul = int.read(source);
  }
}

const passiveSkills = list(BattleReportPassiveSkillVO);

export class BattleReportSkillResultVO extends selfReading({
  effectCamp: int,
  effectStation: int,
  hurt: long, // negative together with `realHurt`: a heal
  realHurt: long, // hit points lost, where they differ from the number shown
  hurtType: hurtTypes, // DamageType codes
  cure: long,
  anger: int,
  soul: int,
  counterBackHurt: long, // change for the acting unit; negative hurts
  shieldOp: int, // 1 add, 2 lost, 3 set
  shieldChange: long,
}) {
  constructor(source?: ByteBuffer) {
    super(source);
    if (!source) return;
    this.effectCamp = int.read(source);
    this.effectStation = int.read(source);
    this.hurt = long.read(source);
    this.realHurt = long.read(source);
    this.hurtType = hurtTypes.read(source);
    this.cure = long.read(source);
    this.anger = int.read(source);
    this.soul = int.read(source);
    this.counterBackHurt = long.read(source);
    this.shieldOp = int.read(source);
    this.shieldChange = long.read(source);
  }
}

const skillResults = list(BattleReportSkillResultVO);

export class BattleReportActionVO extends selfReading({
  ringIndex: int, // round
  turnIndex: int,
  actionType: int, // 0 normal, 1 double hit, 2 counter, 3 assist
  sourceRoleCamp: int,
  sourceRoleStation: int,
  earlyPassiveSkill: passiveSkills,
  earlyAddBuff: buffs,
  earlyRemoveBuffs: buffs,
  earlyTurnEffectList: buffEffects,
  skillId: int, // no skill is shown for an unknown one
  skillResultList: skillResults,
  endPassiveSkill: passiveSkills,
  endAddBuff: buffs,
  endRemoveBuffs: buffs,
  endTurnEffectList: buffEffects,
}) {
  constructor(source?: ByteBuffer) {
    super(source);
    if (!source) return;
    this.ringIndex = int.read(source);
    this.turnIndex = int.read(source);
    this.actionType = int.read(source);
    this.sourceRoleCamp = int.read(source);
    this.sourceRoleStation = int.read(source);
    this.earlyPassiveSkill = passiveSkills.read(source);
    this.earlyAddBuff = buffs.read(source);
    this.earlyRemoveBuffs = buffs.read(source);
    this.earlyTurnEffectList = buffEffects.read(source);
    this.skillId = int.read(source);
    this.skillResultList = skillResults.read(source);
    this.endPassiveSkill = passiveSkills.read(source);
    this.endAddBuff = buffs.read(source);
    this.endRemoveBuffs = buffs.read(source);
    this.endTurnEffectList = buffEffects.read(source);
  }
}

export class BattleReportLogVO extends record({
  reportId: long,
  attacker: () => ReportRoleVO,
  defender: () => ReportRoleVO,
  result: int,
}) {}

export class BattleReportLogBundleVO extends record({
  dungeonType: int,
  mapId: int,
  attackers: list(() => ReportRoleVO),
  defenders: list(() => ReportRoleVO),
  reportInfoList: list(BattleReportLogVO),
  result: int,
}) {}

export class BattleReportRoleVO extends record({
  camp: int, // 1 `selfRoleList`, 2 `enemyRoleList`
  stationId: int, // place within the camp
  bindStationId: int, // of a summoned unit: the station where it is drawn
  roleType: int, // as in `BattleUnitInfo`
  configId: int, // row of the table for its role type
  skinId: int,
  level: int,
  starLevel: int,
  battleScore: long,
  hp: long,
  hpMax: long,
  anger: int,
  soul: int,
  heroSkillMap: map(int, int), // skills shown on the unit are its keys
  soulLoopSkillMap: map(int, int),
  showAnger: bool,
  showSoul: bool,
}) {}

export class BattleReportVO extends record({
  reportId: long,
  section: int, // counted from 1
  isEnd: int, // 1 in the last section
  maxRing: int, // rounds after which the fight ends
  logList: list(BattleReportActionVO),
  selfPlayerInfo: PlayerInfoVO,
  enemyPlayerInfo: PlayerInfoVO,
  selfRoleList: list(BattleReportRoleVO),
  enemyRoleList: list(BattleReportRoleVO),
  result: int, // 1 camp 2 is beaten, 2 camp 1 is beaten, 3 out of rounds
  brief: BattleBrief,
}) {}

export class SM_BattleReportSection extends message(1471, { reportVO: BattleReportVO }) {}
export class CM_BattleReport extends message(1472, { dungeonType: int, id: long }) {}

export class CM_BattleReportBrief extends message(1473, { id: long }) {}
export class SM_BattleReportBrief extends message(1474, { id: long, brief: BattleBrief }) {}

export class CM_BattleReportFinish extends message(1475, { id: long }) {}

/** The client reads it as `SM_BattleReportLoadOveride`, in the package of the battle reports. */
export class SM_BattleReportLoad extends message(1476, {
  isReplay: bool,
  dungeonType: int,
  mapId: int,
  reportVO: BattleReportVO,
  resultMsg: bytes, // message for the end of the playback
  extraMsg: bytes, // message for now
}) {}

export class CM_BattleReportShare extends message(1477, {
  dungeonType: int,
  idList: list(long),
  channelIds: list(int),
}) {}
