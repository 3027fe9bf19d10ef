/*
 * Keeps the player's view of the alliance mobilisation and tells the screens of changes by events.
 * Messages from the server enter through the update methods: `updateInfo` stores the whole state,
 * and those for tasks and scores alter that object in place, so they do nothing until it has come.
 * State and red dots are brought up to date before an event is sent, which lets listeners read
 * finished data. The task list is not stored but built on demand from slots and accepted tasks, by
 * `getTaskVo` at first and by `getTaskVo2` to keep the order on screen.
 */
import { sortRows } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { long } from 'com/common/connect/utils/long';
import { TaskStatus, type TaskUpdate } from 'com/game/activity/model/tasks';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { GameLog } from 'com/utils/GameLog';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type * as wire from 'com/zkProtocol/alliancemobilize';
import {
  AcceptMobilizeTaskVo,
  AllianceMobilizeRankVO,
  AllianceMobilizeTaskVO,
  PlayerMobilizeRankVO,
  PlayerMobilizeTaskVO,
} from 'com/zkProtocol/alliancemobilize';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { EventDispatcher, single } from 'engine';
import { AllianceMobilizationControl } from '../control/AllianceMobilizationControl';
import { AllianceMobilizationCfgObj } from './AllianceMobilizationCfgObj';
import { AllianceMobiPublicAccVo } from './AllianceMobiPublicAccVo';
import { MOBILIZATION_FUNCTION, PERSONAL } from './codes';

/** A line of the task list: a personal slot, a public one, or a public task that a member has accepted. */
export type TaskLine = PlayerMobilizeTaskVO | AllianceMobilizeTaskVO | AllianceMobiPublicAccVo;

/**
 * Ranks count from 1, and 0 stands for an alliance outside the ranking. `changeColor` is set only
 * on the ranked own line that `getMyAllianceRank` gives out.
 */
export interface AllianceRankLine {
  rank: number;
  vo: AllianceMobilizeRankVO;
  isSelf: boolean;
  changeColor?: boolean;
}

/** The mobilisation: members accept one task at a time, and its score counts for them and for their alliance. */
export class AllianceMobilizationModel extends EventDispatcher<
  | 'UPDATE_OPEN_INFO'
  | 'MYTEAM_IN'
  | 'UPDATE_TASK_TIMES'
  | 'UPDATE_TASK'
  | 'UPDATE_SCORE'
  | 'UPDATE_WARORDER'
  | 'UPDATE_RECORD'
  | 'UPDATE_RANK'
  | 'UPDATE_ALLIANCE_RANK'
> {
  static get ins() {
    return single(AllianceMobilizationModel);
  }

  /** The page of the ranking that the screens show. */
  begin = 0;
  end = 0;
  /** The screens have not been opened since the login. */
  loginRed = true;

  private dates: wire.SM_AllianceMobilizeDateInfo | null = null;
  /**
   * Slots are kept in maps by `taskIndex`. Accepted public tasks are kept by the member's id as
   * text, one for each member, whereas the accepted personal task is a single field.
   */
  private info: wire.SM_AllianceTaskMobilizeInfo | null = null;
  private records: wire.AllianceMobilizeRecord[] = [];
  private playerRanks: PlayerMobilizeRankVO[] = [];
  private ownRank: PlayerMobilizeRankVO | null = null;
  private allianceRanks: AllianceMobilizeRankVO[] | null = null;

  constructor() {
    super();
    gameBus.on('BUTTON_SWITCH_SHOW', this, this.updateAllRed);
  }

  setFuncOpenInfo(dates: wire.SM_AllianceMobilizeDateInfo) {
    this.dates = dates;
    if (!this.isActOpen()) AllianceMobilizationControl.ins.closeAllianceMobilizationPanel();
    this.updateAllRed();
    this.event('UPDATE_OPEN_INFO');
  }
  updateInfo(info: wire.SM_AllianceTaskMobilizeInfo) {
    this.info = info;
    this.updateAllRed();
    this.event('MYTEAM_IN');
  }

  updateAcceptTimes({ remainAcceptTimes, todayBuyTimes, totalBuyTimes }: wire.SM_AllianceMobilizeAcceptTimesUpdate) {
    if (!this.info) return GameLog.log('协议下发错误SM_AllianceMobilizeAcceptTimesUpdate');
    this.info.remainAcceptTimes = remainAcceptTimes;
    this.info.todayBuyTimes = todayBuyTimes;
    this.info.totalBuyTimes = totalBuyTimes;
    this.updateTimeRed();
    this.event('UPDATE_TASK_TIMES');
  }

  updateAcceptTask(message: wire.SM_AllianceMobilizeAcceptTask) {
    // A personal slot keeps its task when that is accepted. A public slot gets its next task at
    // once, with the time at which it appears, and the accepted one moves to the map under the id
    // of whoever took it.
    const { taskType, taskIndex, appearTime, newTaskId, endTime, playerId, baseTaskVOList } = message;
    const [task] = baseTaskVOList;
    if (!this.info || !task) return;
    const accepted = this.createAcceptVo(task, taskIndex, endTime);
    if (taskType === PERSONAL) this.info.personalAcceptTaskInfoVO = accepted;
    else {
      this.fillSlot({ taskType, taskIndex, taskId: newTaskId, appearTime });
      this.info.publicAcceptTaskInfoVOMap.set(playerId.toString(), accepted);
    }
    this.refreshTaskVo();
  }

  refreshTask(slot: wire.SM_AllianceMobilizeRefreshTask) {
    if (!this.info) return;
    // A refresh replaces the task of a slot, so an accepted task from the same slot goes with it:
    // one from slot 2 survives a refresh of slot 1.
    if (slot.taskType === PERSONAL && this.personalTask?.taskIndex === slot.taskIndex) {
      this.info.personalAcceptTaskInfoVO = null;
    }
    this.fillSlot(slot);
    this.ownTaskChanged();
  }

  giveUpTask(slot: wire.SM_AllianceMobilizeGiveUpTask) {
    if (!this.info) return;
    // The personal slot receives a new task now. The public one was already refilled by
    // `updateAcceptTask`, so only the player's entry has to go.
    if (slot.taskType === PERSONAL) {
      this.info.personalAcceptTaskInfoVO = null;
      this.fillSlot(slot);
    } else this.info.publicAcceptTaskInfoVOMap.delete(ownId());
    this.ownTaskChanged();
  }

  giveUpPublicTask({ playerId }: wire.SM_AllianceMobilizeGiveUpPublicTask) {
    if (!this.info) return;
    this.info.publicAcceptTaskInfoVOMap.delete(String(playerId));
    this.ownTaskChanged();
  }

  updateTaskFinish({ playerId, taskIndex, baseTaskVOList: [task] }: wire.SM_AllianceMobilizeFinishTask) {
    if (!this.info || !task) return;
    this.advancePublicTask(playerId.toString(), task, taskIndex);
    this.ownTaskChanged();
  }

  /** The progress of the accepted personal task. */
  updateMyTask({ tasks: [task] }: TaskUpdate) {
    const { info, personalTask: accepted } = this;
    // An update counts only if its task is the one in the slot from which the personal task was
    // accepted; progress of other tasks is ignored.
    if (!info || !accepted || !task || info.personalTaskVOMap.get(accepted.taskIndex)?.taskId !== task.id) return;
    info.personalAcceptTaskInfoVO = this.createAcceptVo(task, accepted.taskIndex, accepted.endTime);
    this.ownTaskChanged();
  }

  /** The progress of the public task that the player has accepted. */
  updateMyPublicTask({ tasks: [task] }: TaskUpdate) {
    const accepted = this.publicTaskOf(ownId());
    if (!accepted || !task) return;
    this.advancePublicTask(ownId(), task, accepted.taskIndex);
    this.ownTaskChanged();
  }

  /** For a task whose time has run out; one that is done stays. */
  resetTaskVo(type: number, _index: unknown, playerId: string | null = null) {
    if (!this.info) return;
    const accepted = type === PERSONAL ? this.personalTask : this.publicTaskOf(playerId);
    if (accepted?.taskStatus === TaskStatus.IN_PROGRESS) {
      if (type === PERSONAL) this.info.personalAcceptTaskInfoVO = null;
      else this.info.publicAcceptTaskInfoVOMap.delete(String(playerId));
    }
    this.refreshTaskVo();
  }
  refreshTaskVo() {
    this.event('UPDATE_TASK');
  }

  updateScore({ playerId, personalScore, allianceScore }: wire.SM_AllianceMobilizeScoreUpdate) {
    if (!this.info) return;
    this.info.allianceScore = allianceScore;
    // The message may be about another member: the alliance's score is taken over all the same,
    // but the player's own stays as it was.
    if (playerId.toString() === ownId()) this.info.personalScore = personalScore;
    this.updateWarorderRed();
    this.event('UPDATE_SCORE');
  }
  updateWarorderReward({ personalRewardList, allianceRewardList }: wire.SM_AllianceMobilizeGainAllScoreReward) {
    if (!this.info) return;
    this.info.personalRewardList = personalRewardList;
    this.info.allianceRewardList = allianceRewardList;
    this.updateWarorderRed();
    this.event('UPDATE_WARORDER');
  }

  updateTaskRecord({ allianceMobilizeRecordList }: wire.SM_AllianceMobilizeRecord) {
    this.records = allianceMobilizeRecordList;
    this.event('UPDATE_RECORD');
  }
  updateRankInfo({ resultPlayerRank: page }: wire.SM_PlayerMobilizeScoreRank) {
    this.playerRanks = page?.ranks ?? [];
    this.ownRank = page?.self ?? null;
    this.event('UPDATE_RANK');
  }
  updateAllianceRankInfo({ list }: wire.SM_AllianceMobilizationRank) {
    // The negative key puts the highest score first, and `getAllianceRankList` takes the place in
    // this order as the rank.
    this.allianceRanks = sortRows(list, ({ score }) => -score);
    this.event('UPDATE_ALLIANCE_RANK');
  }
  clearRankData() {
    this.allianceRanks = null;
    this.ownRank = null;
  }

  isJoin(): boolean {
    return this.dates?.join ?? false;
  }
  getStarTime(): number {
    return this.dates?.startTime.toNumber() ?? 0;
  }
  getEndTime(): number {
    return this.dates?.endTime.toNumber() ?? 0;
  }
  isActOpen(): boolean {
    const now = ToolKit.getServerTimeMS();
    // Both ends are exclusive. Without dates they are both 0, so the event counts as closed.
    return this.getStarTime() < now && now < this.getEndTime();
  }

  getInfoVo(): wire.SM_AllianceTaskMobilizeInfo | null {
    return this.info;
  }
  getStage(): number {
    return this.info?.stage ?? 0;
  }
  /** Acceptances left. */
  getTaskLeftTime(): number {
    return this.info?.remainAcceptTimes ?? 0;
  }
  getWarorderPersonGotReward(): number[] {
    return this.info?.personalRewardList ?? [];
  }
  getWarorderAllianceGotReward(): number[] {
    return this.info?.allianceRewardList ?? [];
  }

  getMyTask(): PlayerMobilizeTaskVO[] {
    return [...(this.info?.personalTaskVOMap.values() ?? [])];
  }
  getAllianceTask(): AllianceMobilizeTaskVO[] {
    return [...(this.info?.publicTaskVOMap.values() ?? [])];
  }
  /** The public tasks at which the other members work. */
  getAcceptTask(): AllianceMobiPublicAccVo[] {
    // The player's own task is left out because the lists place it themselves, and so are players
    // whom `AllianceModel` does not find. Tasks that have run out give null, which `flatMap` drops
    // as an empty list.
    return [...(this.info?.publicAcceptTaskInfoVOMap.keys() ?? [])]
      .filter((id) => id !== ownId() && AllianceModel.ins.getMemberInfoByPlayerId(id))
      .flatMap((id) => this.activeLineOf(id) ?? []);
  }

  getTaskVo(): TaskLine[] {
    const own = this.activeLineOf(ownId());
    return [...this.getMyTask(), ...(own ? [own] : []), ...this.getAllianceTask(), ...this.getAcceptTask()];
  }

  /** The task list in the order of one that is on the screen, so that its lines do not jump. */
  getTaskVo2(shown: readonly TaskLine[]): TaskLine[] {
    // Built once, because `activeLineOf` makes a new object at each call and the set below
    // recognises repeats only by identity.
    const own = this.activeLineOf(ownId());
    const personal = shown.filter((line) => line instanceof PlayerMobilizeTaskVO);
    // A set, since two lines may lead to the player's own task.
    const lines = new Set<TaskLine>(personal.flatMap((line) => this.info?.personalTaskVOMap.get(line.taskIndex) ?? []));
    // Slots whose task is yet to appear go behind the others. If the player accepts the task of
    // slot 2 out of 1, 2 and 3, and the next one there appears later, the order becomes 1, his
    // task, 3 and then slot 2.
    const notYetThere: TaskLine[] = [];
    for (const line of shown) {
      if (own && line instanceof AllianceMobiPublicAccVo && line.playerId === own.playerId) lines.add(own);
      // The shown lines only give the order: each slot is read anew by its index, and one that is
      // gone is skipped. Other members' tasks are skipped as well and added afresh at the end. An
      // empty `shown` therefore yields only those, so the first list has to come from `getTaskVo`.
      const slot = line instanceof AllianceMobilizeTaskVO && this.info?.publicTaskVOMap.get(line.taskIndex);
      if (!slot) continue;
      if (!isAhead(slot.appearTime)) lines.add(slot);
      else {
        notYetThere.push(slot);
        if (own?.taskIndex === slot.taskIndex) lines.add(own);
      }
    }
    return [...lines, ...notYetThere, ...this.getAcceptTask()];
  }

  /** How a line of the list stands. */
  getTaskVoById(type: number, index: number, taskId: number, playerId: string | null = null): AcceptMobilizeTaskVo {
    // For a personal line the index must be that of the accepted task; for a public one the
    // player's id decides. With a personal task accepted from slot 2, slot 1 gets a blank task of
    // status 0, and so does slot 2 once an unfinished task has run out of time.
    const accepted = type === PERSONAL ? this.personalTask : this.publicTaskOf(playerId);
    const isMeant = type !== PERSONAL || accepted?.taskIndex === index;
    return accepted && isMeant && isActive(accepted) ? accepted : this.createTaskVo(taskId, index);
  }

  isAcceptingTask(): boolean {
    const task = this.personalTask;
    // A personal task in progress counts only while its slot exists; a finished one counts without
    // it, since its reward is still to be claimed.
    const hasSlot = task && this.info?.personalTaskVOMap.has(task.taskIndex);
    return isDone(task) || Boolean(hasSlot && isActive(task)) || isActive(this.publicTaskOf(ownId()));
  }

  /** A task that nobody has accepted. */
  createTaskVo(id: number, taskIndex: number): AcceptMobilizeTaskVo {
    const task = { id, taskStatus: 0, executeProgress: long.fromNumber(0) };
    return this.createAcceptVo(task, taskIndex, long.fromNumber(0));
  }
  createAcceptVo(
    { id, taskStatus, executeProgress }: Pick<BaseTaskVO, 'id' | 'taskStatus' | 'executeProgress'>,
    taskIndex: number,
    endTime: long,
  ): AcceptMobilizeTaskVo {
    return Object.assign(new AcceptMobilizeTaskVo(), { id, taskStatus, executeProgress, taskIndex, endTime });
  }
  createAllianceAccVo(accepted: AcceptMobilizeTaskVo | null, playerId: string): AllianceMobiPublicAccVo | null {
    if (!accepted) return null;
    const { taskIndex, id: taskId, endTime } = accepted;
    return Object.assign(new AllianceMobiPublicAccVo(), { taskIndex, taskId, endTime, playerId });
  }

  /** The latest first. */
  getRecord(): wire.AllianceMobilizeRecord[] {
    // Sorts the stored array itself and gives it out, so a caller that changes it changes the
    // model's records.
    return this.records.sort((a, b) => b.updateTime.toNumber() - a.updateTime.toNumber());
  }

  getPersonRankList(): PlayerMobilizeRankVO[] {
    return this.playerRanks;
  }
  getPlayerRank(): PlayerMobilizeRankVO {
    return this.ownRank ?? new PlayerMobilizeRankVO();
  }
  getPlayerRankIndex(): number {
    return this.isJoin() ? this.getPlayerRank().rank : 0;
  }

  getAllianceRankList(): AllianceRankLine[] {
    const { allianceId } = AllianceModel.ins;
    const ranks = this.allianceRanks ?? [];
    // Scores of 500, 400 and 400 give the ranks 1, 2 and 3: the position alone decides, even
    // between equals.
    return ranks.map((vo, i) => ({ rank: i + 1, vo, isSelf: vo.allianceId.toNumber() === allianceId }));
  }
  getMyAllianceRank(): AllianceRankLine {
    const ranked = this.getAllianceRankList().find(({ isSelf }) => isSelf);
    return ranked ? { ...ranked, changeColor: true } : { rank: 0, vo: unrankedAlliance(), isSelf: true };
  }
  getAllianceRank(): number {
    return this.isJoin() ? this.getMyAllianceRank().rank : 0;
  }

  isShowRed(): boolean {
    // `setRed` asks this for each dot, so once a missing condition is met the dots have to be
    // worked out again to light what was held back.
    return UIOperUtil.checkOpen(MOBILIZATION_FUNCTION) && this.isActOpen() && this.info !== null && this.isJoin();
  }
  checkAllRed(): boolean {
    return ReddotControl.ins.GetValue(ReddotConst.ALLIANCE_MOBILIZATION) > 0;
  }
  setLoginRed() {
    // Has to come first, as `updateJoinRed` reads it. Nothing here sets it back, so that dot stays
    // out.
    this.loginRed = false;
    this.updateJoinRed();
  }
  updateAllRed() {
    this.updateTaskRed();
    this.updateTimeRed();
    this.updateWarorderRed();
    this.updateJoinRed();
  }

  private updateTaskRed() {
    const hasDoneTask = isDone(this.personalTask) || isDone(this.publicTaskOf(ownId()));
    this.setRed(ReddotConst.ALLIANCE_MOBILIZATION_TASK, hasDoneTask);
  }
  private updateTimeRed() {
    // Looks at the next purchase: after 2 today, row 3 is asked for. Only a price of 0 lights the
    // dot, not the -1 of a row without a price, nor the null before the state has come.
    const price = this.info && AllianceMobilizationCfgObj.ins.getTaskBuyCostByTime(this.info.todayBuyTimes + 1);
    this.setRed(ReddotConst.ALLIANCE_MOBILIZATION_TIME, price === 0);
  }
  private updateWarorderRed() {
    this.setRed(ReddotConst.ALLIANCE_MOBILIZATION_WARORDER, this.info !== null && hasWarOrderReward(this.info));
  }
  private updateJoinRed() {
    this.setRed(ReddotConst.ALLIANCE_MOBILIZATION_JOIN, this.loginRed);
  }
  private setRed(path: string, isDue: boolean) {
    ReddotControl.ins.SetValue(path, Number(isDue && this.isShowRed()));
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.AllianceMobilization);
  }

  private get personalTask(): AcceptMobilizeTaskVo | null {
    return this.info?.personalAcceptTaskInfoVO ?? null;
  }
  private publicTaskOf(playerId: string | null): AcceptMobilizeTaskVo | null {
    // `String` turns null into the text "null", which matches no player's id, so a line without a
    // player has no accepted task.
    return this.info?.publicAcceptTaskInfoVOMap.get(String(playerId)) ?? null;
  }
  private activeLineOf(playerId: string): AllianceMobiPublicAccVo | null {
    const accepted = this.publicTaskOf(playerId);
    return isActive(accepted) ? this.createAllianceAccVo(accepted, playerId) : null;
  }

  private fillSlot({ taskType, taskIndex, taskId, appearTime }: Slot) {
    // The slots are made from their own classes because `getTaskVo2` tells personal and public
    // lines apart by `instanceof`; a bare object would drop out of the list.
    const slot = { taskIndex, taskId, appearTime };
    if (taskType === PERSONAL)
      this.info?.personalTaskVOMap.set(taskIndex, Object.assign(new PlayerMobilizeTaskVO(), slot));
    else this.info?.publicTaskVOMap.set(taskIndex, Object.assign(new AllianceMobilizeTaskVO(), slot));
  }

  private advancePublicTask(playerId: string, task: BaseTaskVO, taskIndex: number) {
    const [tasks, accepted] = [this.info?.publicAcceptTaskInfoVOMap, this.publicTaskOf(playerId)];
    if (!tasks || !accepted) return;
    // A taken task leaves the map; otherwise its entry is replaced and inherits the end time of
    // the old one. A member without an entry gains none.
    if (task.taskStatus === TaskStatus.TAKEN) tasks.delete(playerId);
    else tasks.set(playerId, this.createAcceptVo(task, taskIndex, accepted.endTime));
  }

  /** After whatever may have finished the player's task, or taken it away. */
  private ownTaskChanged() {
    this.updateTaskRed();
    this.refreshTaskVo();
  }
}

type Slot = Pick<wire.SM_AllianceMobilizeRefreshTask, 'taskType' | 'taskIndex' | 'taskId' | 'appearTime'>;

function ownId(): string {
  // As text, to match the keys of the map of accepted public tasks.
  return String(UserObj.ins.playerInfo.personId);
}

function isAhead(time: long): boolean {
  return time.toNumber() > ToolKit.getServerTimeMS();
}

function isDone(task: AcceptMobilizeTaskVo | null): boolean {
  return task?.taskStatus === TaskStatus.CLAIMABLE;
}

/** A task that is done waits for its claim, however late it is. */
function isActive(task: AcceptMobilizeTaskVo | null): boolean {
  return isDone(task) || (task?.taskStatus === TaskStatus.IN_PROGRESS && isAhead(task.endTime));
}

/** The alliance's score opens a level; its personal reward takes the player's score as well. */
function hasWarOrderReward(info: wire.SM_AllianceTaskMobilizeInfo): boolean {
  // A level at 500 alliance and 80 personal points, with scores of 600 and 50, counts until its
  // alliance reward is taken, and again once the player has 80. Levels that the alliance has not
  // reached are left out first, however high the personal score is.
  const { stage, allianceScore, personalScore, allianceRewardList, personalRewardList } = info;
  return AllianceMobilizationCfgObj.ins
    .getWarorderByType(stage)
    .filter(({ alliancePoint }) => alliancePoint <= allianceScore)
    .some(
      ({ id, personPoint }) =>
        !allianceRewardList.includes(id) || (personPoint <= personalScore && !personalRewardList.includes(id)),
    );
}

function unrankedAlliance(): AllianceMobilizeRankVO {
  // Gives the own alliance a line to show while it is not in the ranking. Name and flag fall back
  // to blank values when there is no main information, and the score is left as the class sets it.
  const { allianceId, allianceMainInfo } = AllianceModel.ins;
  return Object.assign(new AllianceMobilizeRankVO(), {
    allianceId: long.fromNumber(allianceId),
    name: allianceMainInfo?.allianceName ?? '',
    flag: allianceMainInfo?.flag ?? 0,
    serverId: UserObj.ins.serverId,
  });
}
