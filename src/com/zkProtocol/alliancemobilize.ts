/*
 * Declares the messages and records of the alliance's point tasks: taking, refreshing, giving up
 * and finishing a task, rewards, bought attempts, ranks and a log. SM_AllianceTaskMobilizeInfo
 * carries the whole state; smaller messages carry parts of it, tied to a task by taskType and
 * taskIndex. A record passed by its bare name must be declared higher up, because the field list
 * is evaluated as soon as the class is. Imported records are passed as arrow functions, so their
 * names are looked up only when the function is called, which lets modules import each other.
 */
import { bool, int, list, long, map, message, record, text } from 'com/common/connect/structure/declare';
import { EquipmentHoldVO } from './equip';
import { BaseTaskVO } from './modeltask';
import { WingVO } from './wing';

// Alliance mobilisation: tasks for points, a few at a time. A `taskType` of 1 is personal, else public.

export class AcceptMobilizeTaskVo extends record({
  id: int, // row of ALLIANCEMOBILIZATIONTASKRESOURCE
  taskIndex: int,
  taskStatus: int, // 1 running, 2 done, 3 over
  executeProgress: long,
  endTime: long,
}) {}

export class AllianceMobilizeRankVO extends record({
  allianceId: long,
  serverId: int,
  name: text,
  flag: int,
  score: int,
}) {}

export class AllianceMobilizeRecord extends record({
  name: text,
  taskType: int,
  taskId: int,
  score: int,
  updateTime: long,
}) {}

export class AllianceMobilizeTaskVO extends record({
  taskIndex: int,
  taskId: int,
  appearTime: long, // can be taken from then on
}) {}

export class PlayerMobilizeRankVO extends record({
  allianceId: long,
  score: int,
  updateTime: long,
  serverId: int,
  nickName: text,
  job: int,
  level: int,
  rebirthLv: int,
  head: text,
  allianceName: text,
  // A record field may be marked absent and is then null, so a row has to be shown without wings
  // too.
  wingVO: () => WingVO,
  equipmentHoldVOs: list(() => EquipmentHoldVO),
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  guardId: int,
  guardDezarSkinId: int,
  id: long,
  value: long,
  rank: int,
}) {}

/**
 * Has the same fields in the same order as AllianceMobilizeTaskVO, but fills the personal task map
 * while the other fills the public one. A field added to one does not reach the other.
 */
export class PlayerMobilizeTaskVO extends record({ taskIndex: int, taskId: int, appearTime: long }) {}

export class ResultPlayerRank extends record({
  self: PlayerMobilizeRankVO, // the player's own row
  selfRank: int,
  begin: int,
  end: int,
  ranks: list(PlayerMobilizeRankVO),
}) {}

/**
 * The index means something only together with taskType, as personal and public tasks are held in
 * separate maps.
 */
export class CM_AllianceMobilizeAcceptTask extends message(3451, { taskType: int, taskIndex: int }) {}

export class SM_AllianceMobilizeAcceptTask extends message(3452, {
  taskType: int,
  taskIndex: int,
  appearTime: long,
  newTaskId: int,
  endTime: long,
  playerId: long,
  baseTaskVOList: list(() => BaseTaskVO), // the first is the task taken
}) {}

export class CM_AllianceMobilizeRefreshTask extends message(3453, { taskType: int, taskIndex: int }) {}

/**
 * Numbered 3464, not next to its request 3453: the number 3454 belongs to
 * CM_AllianceMobilizeGiveUpTask. A message's number can't be worked out from its neighbours.
 */
export class SM_AllianceMobilizeRefreshTask extends message(3464, {
  taskType: int,
  taskIndex: int,
  taskId: int,
  appearTime: long,
}) {}

/**
 * Sends no index. The kind is enough, since the main info holds one accepted personal task and one
 * accepted public task for each player.
 */
export class CM_AllianceMobilizeGiveUpTask extends message(3454, { taskType: int }) {}

export class SM_AllianceMobilizeGiveUpTask extends message(3455, {
  taskType: int,
  taskIndex: int,
  taskId: int,
  appearTime: long,
}) {}

export class CM_AllianceMobilizeGainAllScoreReward extends message(3456, {}) {}

export class SM_AllianceMobilizeGainAllScoreReward extends message(3457, {
  personalRewardList: list(int),
  allianceRewardList: list(int),
}) {}

export class CM_AllianceMobilizeBuyAcceptTimes extends message(3458, { buyTimes: int }) {}

export class SM_AllianceMobilizeAcceptTimesUpdate extends message(3459, {
  remainAcceptTimes: int,
  todayBuyTimes: int,
  totalBuyTimes: int,
}) {}

export class SM_AllianceMobilizeScoreUpdate extends message(3460, {
  playerId: long,
  personalScore: int,
  allianceScore: int,
}) {}

/**
 * The long keys of publicAcceptTaskInfoVOMap arrive as decimal texts, so look a player up by the
 * text of the id, not by a long object.
 */
export class SM_AllianceTaskMobilizeInfo extends message(3461, {
  personalScore: int,
  allianceScore: int,
  stage: int, // selects the reward rows
  remainAcceptTimes: int, // tasks that can still be taken
  todayBuyTimes: int,
  totalBuyTimes: int,
  personalRewardList: list(int),
  allianceRewardList: list(int),
  personalTaskVOMap: map(int, PlayerMobilizeTaskVO),
  personalAcceptTaskInfoVO: AcceptMobilizeTaskVo,
  publicTaskVOMap: map(int, AllianceMobilizeTaskVO),
  publicAcceptTaskInfoVOMap: map(long, AcceptMobilizeTaskVo), // by the player who took it
}) {}

export class CM_PlayerMobilizeScoreRank extends message(3462, { begin: int, end: int }) {}
export class SM_PlayerMobilizeScoreRank extends message(3463, { resultPlayerRank: ResultPlayerRank }) {}

export class CM_AllianceMobilizeDateInfo extends message(3466, {}) {}

export class SM_AllianceMobilizeDateInfo extends message(3465, {
  startTime: long,
  endTime: long,
  join: bool, // the alliance takes part
}) {}

export class CM_AllianceMobilizeRecord extends message(3467, {}) {}

export class SM_AllianceMobilizeRecord extends message(3468, {
  allianceMobilizeRecordList: list(AllianceMobilizeRecord),
}) {}

export class SM_AllianceMobilizeFinishTask extends message(3469, {
  taskType: int,
  taskIndex: int,
  playerId: long,
  baseTaskVOList: list(() => BaseTaskVO), // the first is the task's new state
}) {}

/**
 * The sign is part of the number: -3470 here and 3470 in SM_AllianceMobilizeGiveUpPublicTask are
 * two different messages.
 */
export class CM_AllianceMobilizationRank extends message(-3470, {}) {}
export class SM_AllianceMobilizationRank extends message(-3471, { list: list(AllianceMobilizeRankVO) }) {}

export class SM_AllianceMobilizeGiveUpPublicTask extends message(3470, { playerId: long }) {}
export class CM_AllianceMobilizationReason extends message(3472, {}) {}
