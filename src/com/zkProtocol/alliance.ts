/*
 * Declares the records and messages through which the client and the server exchange the
 * alliance's state. CM_ classes carry what the player asks for and SM_ classes what the server
 * reports; the Vo records are the rows inside the reports. The records stand above the messages
 * because `list(...)` reads the class while the module loads, and a class declared further down
 * would throw at that point.
 */
import { bool, byte, int, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { I18nUtils } from './model';

// The alliance: joining, members, positions and mutual help.

export class AllianceApplyVo extends record({
  playerId: long,
  nickName: text,
  rebirthLv: int,
  head: text,
  battleScore: long,
  applyTime: long,
  headDisguise: int,
  dezarType: int,
}) {}

/**
 * One request for help. CM_HelpAssist names it by the id and passes a param along.
 */
export class AllianceAssistVo extends record({
  id: int,
  type: byte, // 1 an alliance task, 2 a treasure box
  playerId: long,
  head: text,
  name: text,
  param: text, // the task's id
  helped: int, // members who have helped
  maxHelp: int,
  helpHeadList: list(text),
  speedUpTotalTime: int,
  alreadyHelp: bool, // the player is one of them
  headDisguise: int,
  dezarType: int,
}) {}

/**
 * One line of the alliance's log, delivered in SM_AllianceDynamicInfo.
 */
export class AllianceDynamicVo extends record({
  happenTime: long,
  type: int,
  memberNickName1: text,
  memberNickName2: text, // empty where the event has one person
  newPosition: int,
}) {}

/**
 * A row for browsing alliances: it has member numbers but no members, which come with
 * SM_ViewAlliance.
 */
export class AllianceListInfoVo extends record({
  allianceId: long,
  flag: int,
  level: int,
  allianceName: text,
  rebirthLv: int,
  leaderName: text,
  memberNumber: int,
  maxMemberNumber: int,
  applyStatus: byte,
}) {}

/**
 * Shared by SM_AllianceMainInfo and SM_ViewAlliance, so a change of a field here alters both
 * messages.
 */
export class AllianceMemberVo extends record({
  serverId: int,
  playerId: long,
  todayAllianceCoin: int,
  totalAllianceCoin: int,
  nickName: text,
  rebirthLv: int,
  battleScore: long,
  head: text,
  position: byte,
  outLineTime: int, // went offline
  headDisguise: int,
  dezarType: int,
  enrollAllianceCompetition: bool, // has signed up for the competition
}) {}

export class CM_AllianceMainInfo extends message(-8001, {}) {}

/**
 * The player's own alliance. Besides what SM_ViewAlliance shows of an alliance, it has the joining
 * rules, the notice and the player's own position.
 */
export class SM_AllianceMainInfo extends message(-8002, {
  allianceId: long,
  joinTime: long,
  level: int,
  experienceProcess: int, // towards the next level
  totalBattleScore: long,
  allianceName: text,
  needLevel: int, // to join
  directJoin: bool, // without approval
  isFightValSort: bool,
  memberNumber: int,
  maxMemberNumber: int,
  notice: text,
  declaration: text,
  flag: int,
  position: byte,
  allianceMembers: list(AllianceMemberVo),
  rank: int,
}) {}

/**
 * Sets directJoin but neither needLevel nor isFightValSort; those two go with CM_AlterJoinSetting.
 */
export class CM_CreateAlliance extends message(-8003, {
  allianceName: text,
  notice: text,
  declaration: text,
  flag: int,
  directJoin: bool,
}) {}

/**
 * Takes a list, so one message can apply to several alliances.
 */
export class CM_ApplyForJoinAlliance extends message(-8004, { allianceIds: list(long) }) {}
/**
 * The three settings travel together, so changing one means sending the other two with their
 * present values.
 */
export class CM_AlterJoinSetting extends message(-8005, { needLevel: int, directJoin: bool, isFightValSort: bool }) {}
export class CM_AlterNotice extends message(-8006, { type: int, notice: text }) {}
export class CM_ExitAlliance extends message(-8007, {}) {}

export class CM_GetApplyList extends message(-8008, {}) {}
export class SM_GetApplyList extends message(-8009, { applyList: list(AllianceApplyVo) }) {}

/**
 * One decision covers the whole list of players; accepting some and rejecting others takes two
 * messages.
 */
export class CM_HandleApply extends message(-8010, {
  playerIds: list(long),
  type: byte, // 1 accept, 2 reject
}) {}

export class CM_KickOutMember extends message(-8011, { targetId: long }) {}
export class CM_SearchAlliance extends message(-8012, { searchKey: text }) {}
export class CM_TransferLeader extends message(-8013, { targetId: long }) {}

/**
 * With type 3 the known list has to be merged by allianceId, since replacing it would lose the
 * entries that did not change.
 */
export class SM_AllianceList extends message(-8014, {
  type: byte, // 2 the whole list, 3 changed entries
  allianceList: list(AllianceListInfoVo),
}) {}

/**
 * The player's own standing, which also exists outside an alliance: allianceId is then 0, while
 * exitNum and exitTime still count.
 */
export class SM_AlliancePlayerBaseInfo extends message(-8015, {
  allianceId: long, // 0 in none
  exitNum: int, // alliances left so far; lengthens the wait for the next
  exitTime: long,
}) {}

export class SM_AssistList extends message(-8016, { assistVoList: list(AllianceAssistVo) }) {}
export class CM_HelpAssist extends message(-8017, { assistId: int, param: text }) {}
/**
 * The arrow function puts off reading the imported class until it is called, so this module can
 * load before that class is ready.
 */
export class SM_CreateAllianceFail extends message(-8018, { info: () => I18nUtils }) {}
export class CM_AllianceLastList extends message(-8019, {}) {}
export class CM_Assist extends message(-8020, { type: int, param: text }) {}
export class CM_ChangePlayerPosition extends message(-8021, { targetPlayerId: long, newPosition: int }) {}

export class CM_AllianceDynamicInfo extends message(-8022, {}) {}
export class SM_AllianceDynamicInfo extends message(-8023, { allianceDynamicVoList: list(AllianceDynamicVo) }) {}

export class CM_RandomJoinAlliance extends message(-8024, {}) {}

/**
 * The alliance is named together with its server, so one from another server can be asked for as
 * well.
 */
export class CM_ViewAlliance extends message(-8025, {
  serverId: int, // -1000 the player's own
  allianceId: long,
}) {}

export class SM_ViewAlliance extends message(-8026, {
  allianceId: long,
  allianceName: text,
  flag: int,
  level: int,
  totalBattleScore: long,
  memberNumber: int,
  maxMemberNumber: int,
  declaration: text,
  allianceMembers: list(AllianceMemberVo),
}) {}
