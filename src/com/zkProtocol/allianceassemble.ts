/*
 * Declares the records and messages of the mass hunt, from gathering a group to the fight and the
 * records kept afterwards. SM_LoadAssemble brings the open assemblies, and SM_UpdateAssemble and
 * SM_DismissAssemble then change single ones, matched by assembleId. AssembleMemberVO comes first
 * because the records below read it while the module loads.
 */
import { bool, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { AttributeContainerVO } from './gameobjects';

// The mass hunt: members of an alliance gather against a target.

export class AssembleMemberVO extends record({
  playerId: long,
  nickerName: text,
  level: int,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  rebirth: int,
  headUrl: text,
}) {}

/**
 * A ranking row by leader, with separate counts for the day and for all time.
 */
export class AssembleCountRecordVO extends record({
  leader: AssembleMemberVO,
  dailyCount: long,
  historyCount: long,
  position: int,
  fightPower: long,
}) {}

/**
 * One finished hunt, with the leader again held apart from the members.
 */
export class AssembleRecordVO extends record({
  recordMillisTime: long,
  targetId: int,
  win: bool,
  point: int,
  leader: AssembleMemberVO,
  members: list(AssembleMemberVO),
}) {}

/**
 * The size of the group is the number of members plus 1: a leader with two members makes three.
 */
export class AssembleVO extends record({
  assembleId: long,
  leader: AssembleMemberVO,
  members: list(AssembleMemberVO), // without the leader
  targetId: int, // row of HUNTINGSOULLEVELRESOURCE
  status: int, // only 1 is listed
  endTime: long,
}) {}

/**
 * Wraps a map so that it can be the value of another: in SM_AssembleInfo a point is found by the
 * outer key first and then by the inner one.
 */
export class HistoryHuntPointVO extends record({ historyPoint: map(int, int) }) {}

export class CM_LoadAssemble extends message(-15001, {}) {}

/**
 * The key `list` does not hide the imported `list` function, because keys of an object literal are
 * not variables.
 */
export class SM_LoadAssemble extends message(-15006, {
  list: list(AssembleVO),
  selfVO: AssembleVO, // the own assembly
}) {}

export class CM_DismissAssemble extends message(-15002, {}) {}
export class SM_DismissAssemble extends message(-15008, { assembleId: long }) {}

export class CM_JoinAssemble extends message(-15003, { assembleId: long }) {}
/**
 * Only the target is sent; the assembleId is first known from the server's AssembleVO.
 */
export class CM_CreateAssemble extends message(-15004, { targetId: int }) {}

/**
 * Names the player by id, while the server's message below gives a name to show and the assembly.
 */
export class CM_RejectAssemble extends message(-15005, { playerId: long }) {}
export class SM_RejectAssemble extends message(-15011, { nickName: text, assembleId: long }) {}

/**
 * Carries the complete assembly whatever the state, so the stored entry can be replaced as a
 * whole.
 */
export class SM_UpdateAssemble extends message(-15007, {
  assembleVO: AssembleVO,
  state: int, // 1, 3 joined; 4, 9, 10 left; 5 changed; 6 fights; 7 is over
}) {}

export class SM_AssembleInfo extends message(-15009, {
  fitness: int, // stamina
  rewardLimit: int, // rewards taken
  unlocklayer: int, // highest layer of targets
  autoJoinTimeOut: long, // joins by itself until then
  huntPoint: map(int, int),
  historyPoint: map(int, HistoryHuntPointVO),
  fitnessUpdateTime: long,
  readRead: int, // 1 shows the daily red dot
}) {}

export class CM_UpdateAutoAssembleTime extends message(-15010, {}) {}
export class CM_InviteAssemble extends message(-15012, {}) {}
export class CM_QuitAssemble extends message(-15013, {}) {}

export class CM_LoadAssembleAttr extends message(-15014, { assembleId: long }) {}
/**
 * Read through a function, so the imported class is needed only when that is called.
 */
export class SM_LoadAssembleAttr extends message(-15015, { container: () => AttributeContainerVO }) {}

export class SM_FightResult extends message(-15016, { attackHpPercent: long, defenderHpPercent: long, win: bool }) {}

export class SM_NoticeAssemble extends message(-15017, {
  num: int, // assemblies open
}) {}

export class CM_RedRead extends message(-15018, {}) {}
export class CM_StopAutoMatch extends message(-15019, {}) {}

export class CM_AssembleRecord extends message(-15020, { begin: int, end: int }) {}

/**
 * A begin of 11 means the eleventh record, which has index 10 in an array.
 */
export class SM_AssembleRecord extends message(-15021, {
  begin: int, // counted from 1
  end: int,
  list: list(AssembleRecordVO),
}) {}

export class CM_AssembleCountRecord extends message(-15022, { begin: int, end: int }) {}

/**
 * Pages like SM_AssembleRecord, but through the ranking by leader.
 */
export class SM_AssembleCountRecord extends message(-15023, {
  begin: int, // counted from 1
  end: int,
  list: list(AssembleCountRecordVO),
}) {}
