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

const hurtTypes = list(int);

export class BattleUnitInfo extends record({
  camp: int,
  stationId: int,
  roleType: int,
  configId: int,
  skinId: int,
  level: int,
  starLevel: int,
}) {}

export class BattleUnitReport extends record({
  battleUnitInfo: BattleUnitInfo,
  damage: long,
  cure: long,
  injure: long,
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
  hurt: long,
  realHurt: long,
  hurtType: hurtTypes,
  cure: long,
  hpMax: long,
  hp: long,
  anger: int,
  soul: int,
  isRebirth: bool,
  shieldOp: int,
  shieldChange: long,
  cureToSource: long,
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
  buffOnlyId: long,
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
  hurt: long,
  realHurt: long,
  hurtType: hurtTypes,
  cure: long,
  anger: int,
  soul: int,
  counterBackHurt: long,
  shieldOp: int,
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
  ringIndex: int,
  turnIndex: int,
  actionType: int,
  sourceRoleCamp: int,
  sourceRoleStation: int,
  earlyPassiveSkill: passiveSkills,
  earlyAddBuff: buffs,
  earlyRemoveBuffs: buffs,
  earlyTurnEffectList: buffEffects,
  skillId: int,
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
  camp: int,
  stationId: int,
  bindStationId: int,
  roleType: int,
  configId: int,
  skinId: int,
  level: int,
  starLevel: int,
  battleScore: long,
  hp: long,
  hpMax: long,
  anger: int,
  soul: int,
  heroSkillMap: map(int, int),
  soulLoopSkillMap: map(int, int),
  showAnger: bool,
  showSoul: bool,
}) {}

export class BattleReportVO extends record({
  reportId: long,
  section: int,
  isEnd: int,
  maxRing: int,
  logList: list(BattleReportActionVO),
  selfPlayerInfo: PlayerInfoVO,
  enemyPlayerInfo: PlayerInfoVO,
  selfRoleList: list(BattleReportRoleVO),
  enemyRoleList: list(BattleReportRoleVO),
  result: int,
  brief: BattleBrief,
}) {}

export class SM_BattleReportSection extends message(1471, { reportVO: BattleReportVO }) {}
export class CM_BattleReport extends message(1472, { dungeonType: int, id: long }) {}

export class CM_BattleReportBrief extends message(1473, { id: long }) {}
export class SM_BattleReportBrief extends message(1474, { id: long, brief: BattleBrief }) {}

export class CM_BattleReportFinish extends message(1475, { id: long }) {}

export class SM_BattleReportLoad extends message(1476, {
  isReplay: bool,
  dungeonType: int,
  mapId: int,
  reportVO: BattleReportVO,
  resultMsg: bytes,
  extraMsg: bytes,
}) {}

export class CM_BattleReportShare extends message(1477, {
  dungeonType: int,
  idList: list(long),
  channelIds: list(int),
}) {}
