/*
 * Keeps the state of the puzzle event and decides when its badges and its button show. Server
 * messages come in through the update methods, which store the data, fire PUZZLE_UPDATE_INFO and
 * then have the play badge checked. The gift badge follows the activity updates instead. Both
 * paths end in a delayed check of the button, which reads the same tasks, pieces and claimed ids.
 */
import type { PUZZLEGAMERESOURCE } from 'ResourceSystem/csv';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { PUZZLE_GAME_GIFT, PUZZLE_GAME_PLAY } from 'com/badge/badgeTree';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { hasClaimableTask, replaceTasks, TaskStatus, type TaskUpdate } from 'com/game/activity/model/tasks';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import type { SM_PuzzleGameGainReward, SM_PuzzleGameTaskInfo } from 'com/zkProtocol/puzzlegame';
import { EventDispatcher, single, timer } from 'engine';
import { PuzzleActivity, PuzzleGameCfgObj } from './PuzzleGameCfgObj';

const BUTTON = 31247;
const GIFT_TAB = 31249;
const PUZZLE_ITEMS = 202601;

/** The puzzle event: a piece can be claimed once all its tasks are done. */
export class PuzzleGameModel extends EventDispatcher<'PUZZLE_UPDATE_INFO'> {
  static get ins() {
    return single(PuzzleGameModel);
  }

  /** The pieces of the run whose tasks came last. */
  allCfg: PUZZLEGAMERESOURCE[] | null = null;
  /** The pieces that are claimed. */
  allData: number[] = [];
  /** The tasks of the last full list. */
  allTaskArr: BaseTaskVO[] = [];
  /** Every task that was ever told. */
  readonly allTaskVoObj: Record<number, BaseTaskVO> = {};
  // They belong to the screens.
  selectId = 0;
  lastTime = 0;

  private items: Record<string, number> | null = null;

  constructor() {
    super();
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.updateGiftRed);
  }

  get puzzleItemObj(): Record<string, number> {
    // The pairs are parsed on first use and kept, so later calls share one object.
    this.items ??= Object.fromEntries(
      Array.from(ConfigValueHelper.getTextPairs(PUZZLE_ITEMS), ([key, value]) => [key, Number.parseInt(value, 10)]),
    );
    return this.items;
  }

  updateData({ rewardList, tasks }: SM_PuzzleGameTaskInfo) {
    // A full list replaces the claimed ids and the tasks, but tasks already noted in allTaskVoObj
    // stay there.
    this.allData = rewardList;
    this.allTaskArr = tasks;
    // The pieces are read before the event and the badge check, as checkRewardRed goes through
    // allCfg and does not load it.
    this.allCfg = PuzzleGameCfgObj.ins.getAllCfg();
    this.note(tasks);
    this.event('PUZZLE_UPDATE_INFO');
    this.updatePlayRed();
  }
  updateTaskData({ tasks }: TaskUpdate) {
    // An empty update changes nothing, so it fires no event and starts no badge check.
    if (tasks.length === 0) return;
    this.note(tasks);
    replaceTasks(this.allTaskArr, tasks);
    this.event('PUZZLE_UPDATE_INFO');
    this.updatePlayRed();
  }
  updateRewardData({ rewardList }: SM_PuzzleGameGainReward) {
    // Gained ids are added to the claimed ones and the set drops repeats: [1, 2] with [2, 3]
    // becomes [1, 2, 3].
    this.allData = [...new Set([...this.allData, ...rewardList])];
    this.event('PUZZLE_UPDATE_INFO');
    this.updatePlayRed();
  }

  getAllCfg(): PUZZLEGAMERESOURCE[] {
    // An empty list is asked for again, just like null, so pieces read too early do not stay
    // missing.
    if (!this.allCfg?.length) this.allCfg = PuzzleGameCfgObj.ins.getAllCfg();
    return this.allCfg;
  }
  getVoById(taskId: number): BaseTaskVO | undefined {
    return this.allTaskVoObj[taskId];
  }
  getActLeftTime(): number | undefined {
    return ActivityModel.ins.getLastTime(PuzzleActivity.PIECES);
  }
  /** Its tasks need only be done, not claimed. */
  isPieceClaimable({ id, taskList }: PUZZLEGAMERESOURCE): boolean {
    // A task that was never told counts as status 0.
    const isDone = (taskId: number) => (this.getVoById(taskId)?.taskStatus ?? 0) > TaskStatus.IN_PROGRESS;
    // The length check is needed because every() is true for an empty list, which would make a
    // piece without tasks claimable.
    return taskList.length > 0 && taskList.every(isDone) && !this.allData.includes(id);
  }

  updatePlayRed() {
    BadgeMgr.ins.updateBadgeState(PUZZLE_GAME_PLAY);
    this.updateIsShow();
  }
  updateGiftRed() {
    BadgeMgr.ins.updateBadgeState(PUZZLE_GAME_GIFT);
    this.updateIsShow();
  }
  checkPlayRed(): boolean {
    return this.checkTaskRed() || this.checkRewardRed();
  }
  checkTaskRed(): boolean {
    return hasClaimableTask(Object.values(this.allTaskVoObj));
  }
  checkRewardRed(): boolean {
    if (!this.allCfg) console.error('the pieces of the puzzle are asked for before its tasks have come');
    // Without pieces the answer is false. The search stops at the first claimable piece, so later
    // ones are not looked at.
    return (this.allCfg ?? []).some((piece) => {
      if (piece.taskList.length === 0) console.error(`puzzle piece ${piece.id} has no tasks`);
      return this.isPieceClaimable(piece);
    });
  }
  checkGiftRed(): boolean {
    return UIOperUtil.checkOpen(GIFT_TAB) && ActivityModel.ins.getActGiftPackageRed(PuzzleActivity.GIFTS);
  }

  /** A burst of updates has the button checked once. */
  updateIsShow() {
    timer.once(1, this, this.updateButton);
  }

  private updateButton() {
    const menu = GameMenuType.ins;
    // All four conditions must hold: the last day, no task, no buys left and no claimable piece.
    // While allCfg is still null, it counts as no claimable piece.
    const isHidden =
      ActivityModel.ins.isLastDay(PuzzleActivity.EVENT) &&
      !menu.checkIsHasTask(this.allTaskArr) &&
      !menu.checkIsHasBuyTimes(PuzzleActivity.GIFTS) &&
      !this.allCfg?.some((piece) => this.isPieceClaimable(piece));
    menu.setBtnShowState(BUTTON, isHidden);
  }

  private note(tasks: readonly BaseTaskVO[]) {
    // A later task with the same id takes the place of the earlier one.
    for (const task of tasks) this.allTaskVoObj[task.id] = task;
  }
}
