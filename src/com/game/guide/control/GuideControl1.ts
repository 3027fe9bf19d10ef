import type { ACTIVERESOURCE } from 'ResourceSystem/csv';
import { App } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { GuideStageListener } from 'com/game/guide/GuideStageListener';
import { GuideCfgObj } from 'com/game/guide/model/GuideCfgObj';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { ArrowGirlPanel } from 'com/game/guide/view/ArrowGirlPanel';
import { UserObj } from 'com/game/model/UserObj';
import { type TaskData, taskStatus } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { Browser, LocalStorage, type Sprite, single, timer } from 'engine';
import { isInReach, takesTap } from './reach';

const SELL_GUIDE = 11000;
/** Leads through the targets of a task or a function. All its steps share one row, that of step 0. */
const TARGET_GUIDE = 11001;

/** Stands for a target: a tap anywhere goes on. */
const ANYWHERE = 100;
/** Parts of the view that compares two pieces. */
const comparison = [101, 102, 103];
const rewardScreen = 'sub.treasureBox.view.TreasureBoxRewardPanel';

/** When a group starts by itself. */
const starts = { taskRunning: 1, taskFinished: 2, functionOpened: 4 };

/** Experienced players need no guide at every frame. */
const SLOW = { aboveLevel: 60, frames: 20 };
/** A tap this soon after a step appeared was meant for something else. */
const GRACE_MS = 300;

interface Step {
  group: number;
  number: number;
  row: ACTIVERESOURCE;
  target: Sprite;
}

/** The tutorial: decides which groups of steps run, shows one step at a time and goes on when its target is tapped. */
export class GuideControl1 {
  static get ins() {
    return single(GuideControl1);
  }

  /** Developers switch the tutorial off. Groups go on running, but nothing shows. */
  _gmGuideEnabled = LocalStorage.getItem('localguide') !== '0';
  /** Running groups, the most important first, each with its present step. */
  private _runningGuideSteps = new Map<number, number>();
  /** Groups that are over until the client starts anew. */
  private readonly discardGroups = new Set<number>();
  private isEvaluated = false;
  private readonly _functionOpenIds = new Set<number>();
  /** The task or the function that the player is being led through, 0 for none, and its targets. */
  private _mainTaskId = 0;
  private _functionId = 0;
  private _ctorGuides: readonly number[] = [];
  private shown: Step | null = null;
  /** The row that shows, or that the player has just followed. */
  private lastRow: ACTIVERESOURCE | null = null;
  /** When another row last appeared. */
  private _lastShowGuideTime = 0;
  private _arrowView: ArrowGirlPanel | null = null;

  /** Looks again which groups run. */
  updateGuide() {
    this._delayUpdateGuide();
  }
  _delayUpdateGuide() {
    const before = this._runningGuideSteps;
    this._runningGuideSteps = new Map();
    for (const group of GuideCfgObj.instance.groupIds) {
      const step = group === TARGET_GUIDE ? null : this.firstOpenStep(group);
      // Steps that are not saved must not come back with every news of a task.
      if (step !== null) this._runningGuideSteps.set(group, Math.max(step, before.get(group) ?? step));
    }
    if (this._mainTaskId || this._functionId) {
      this._runningGuideSteps.set(TARGET_GUIDE, before.get(TARGET_GUIDE) ?? 1);
    }
    this.isEvaluated = true;
    this._delayRefreshGuides();
  }
  addFunctionOpenId(functionId: number) {
    this._functionOpenIds.add(functionId);
    this.updateGuide();
  }

  /** Leads through the targets of a task in progress. */
  _taskClick({ taskId, status, cfg }: TaskData) {
    if (status !== taskStatus.running || !cfg.guides?.length) return;
    GuideStageListener.ins.cancelEndWeakGuide();
    const isShown = this._mainTaskId === taskId && this.shown?.group === TARGET_GUIDE;
    if (!isShown) this.lead(taskId, 0, cfg.guides);
  }
  /** Leads to a function. */
  _functionGuide(functionId: number) {
    const row = GuideCfgObj.instance.getFuncActiveCfg(functionId);
    if (!row) return;
    GuideStageListener.ins.cancelEndWeakGuide();
    this.lead(0, functionId, row.guides);
  }
  /** Shows once how to sell a piece. */
  _sellEquipGuide() {
    if (GuideModel.ins.isGuideFinish(SELL_GUIDE, 1)) return;
    this._runningGuideSteps.set(SELL_GUIDE, 1);
    this._delayRefreshGuides();
  }

  /** A step shows that lets the player tap nothing else. */
  isForceGuide(): boolean {
    return this.shown?.row.isForce === 1;
  }

  /** Looks now what to show, and from then on all the time. */
  _delayRefreshGuides() {
    const { level } = UserObj.ins.playerInfo;
    timer.frameLoop(level > SLOW.aboveLevel ? SLOW.frames : 1, this, this._refreshGuides);
    this._refreshGuides();
  }
  removeGuideView() {
    this.stopListening();
    this.shown = this.lastRow = null;
    if (this._arrowView?.parent) this._arrowView.return_pool();
  }

  /** The player has tapped something else: he is no longer led, unless he must be. */
  _endWeakGuide() {
    if (this.isForceGuide() || Browser.now() - this._lastShowGuideTime < GRACE_MS) return;
    this.end(TARGET_GUIDE);
    this._delayRefreshGuides();
  }
  /** Points at the main task of a player who does nothing. */
  _defaultMainTaskGuide() {
    const { mainTask } = TaskModel.ins;
    if (this.shown || !mainTask?.cfg.guides?.length || mainTask.status === taskStatus.none) return;
    TaskModel.ins.event('SHOW_HAND');
  }

  /** Where a group goes on, null when it does not run. */
  private firstOpenStep(group: number): number | null {
    const rows = GuideCfgObj.instance.mapGuideType.get(group)!;
    const { finishIds } = GuideModel.ins;
    const lastDone = rows.findLastIndex(({ id }) => finishIds.includes(id));
    // What the player had to do when he left would lock him in when he returns.
    const isLeft = !this.isEvaluated && lastDone >= 0 && rows.some(({ isForce }) => isForce === 1);
    if (isLeft || lastDone === rows.length - 1) this.discardGroups.add(group);
    if (this.discardGroups.has(group)) return null;
    return lastDone >= 0 || this.mayStart(rows[0]) ? rows[lastDone + 1].step : null;
  }
  private mayStart({ type, key }: ACTIVERESOURCE): boolean {
    if (type === starts.functionOpened) return this._functionOpenIds.has(Number.parseInt(key, 10));
    const status = TaskModel.ins.taskList.find(({ taskId }) => String(taskId) === key)?.status;
    if (type === starts.taskRunning) return status === taskStatus.running;
    return type === starts.taskFinished && status === taskStatus.finished;
  }

  private lead(taskId: number, functionId: number, targets: readonly number[]) {
    this._mainTaskId = taskId;
    this._functionId = functionId;
    this._ctorGuides = targets;
    this._runningGuideSteps.set(TARGET_GUIDE, 1);
    this._delayRefreshGuides();
  }
  private end(group: number) {
    this._runningGuideSteps.delete(group);
    if (group !== TARGET_GUIDE) return;
    this._mainTaskId = this._functionId = 0;
    this._ctorGuides = [];
  }

  private _refreshGuides() {
    const step = this._gmGuideEnabled ? this.findStep() : null;
    if (step) this.showGuide(step);
    else this.removeGuideView();
  }
  /** The way to a target waits while another group has something to show. */
  private findStep(): Step | null {
    for (const group of this._runningGuideSteps.keys()) {
      const step = group === TARGET_GUIDE ? null : this.stepToShow(group);
      if (step) return step;
    }
    return this.stepToShow(TARGET_GUIDE);
  }
  /** The present step of a group, null while its target cannot be tapped. */
  private stepToShow(group: number): Step | null {
    const number = this._runningGuideSteps.get(group);
    if (number === undefined) return null;
    const row = rowOf(group, number);
    if (!row) {
      if (!this.discardGroups.has(group)) console.error(`引导缺少配置 group:${group} step:${number}`);
      this.discardGroups.add(group);
      this.end(group);
      return null;
    }
    if (row.ctor === ANYWHERE) {
      const isFree = !UIManager.ins.getModuleIsOpen(rewardScreen);
      return isFree ? { group, number, row, target: this.view.img_bg } : null;
    }
    const isLed = group === TARGET_GUIDE && number > 0;
    const target = GuideModel.ins.getCtor(isLed ? this._ctorGuides[number - 1] : row.ctor);
    if (!target || !isInReach(target)) return null;
    // Nothing else can be tapped then, so this one must work.
    return row.isForce !== 1 || takesTap(target) ? { group, number, row, target } : null;
  }

  private showGuide(step: Step) {
    const { shown } = this;
    if (step.row !== shown?.row || step.number !== shown.number || step.target !== shown.target) this.begin(step);
    if (step.row.isForce === 1) clearScreen(step.row);
    this.view.updateGuide(step.row, step.target);
    this.listenTo(step.target);
  }
  private begin(step: Step) {
    const { group, number, row } = step;
    this.stopListening();
    this.shown = step;
    if (row !== this.lastRow) this._lastShowGuideTime = Browser.now();
    this.lastRow = row;
    TaskModel.ins.event('CLEAR_HAND');
    const isForced = row.isForce === 1;
    if (this.view.isLastForce && !isForced) this.view.return_pool();
    this.view.isLastForce = isForced;
    const previous = number > 0 ? rowOf(group, number - 1) : undefined;
    if (previous?.save) GuideModel.ins.reqSaveGuideIndex(previous);
  }
  /** At every look, since the target's screen may set the listeners anew. */
  private listenTo(target: Sprite) {
    target.on('click', this, this._onGuideClick);
    target.on('undisplay', this, this._delayRefreshGuides);
    // The target's own work may need the next step, or take the target away.
    target.toFront('click', this, this._onGuideClick);
    target.toFront('undisplay', this, this._delayRefreshGuides);
  }
  private stopListening() {
    this.shown?.target.off('click', this, this._onGuideClick);
    this.shown?.target.off('undisplay', this, this._delayRefreshGuides);
  }

  private _onGuideClick() {
    if (!this.shown) return;
    const { group, number, row } = this.shown;
    this.stopListening();
    this.shown = null;
    GuideStageListener.ins.cancelEndWeakGuide();
    if (row.clickstream) App.send(String(row.clickstream));
    const isLast = group === TARGET_GUIDE ? number >= this._ctorGuides.length : !rowOf(group, number + 1);
    if (isLast) this.end(group);
    else this._runningGuideSteps.set(group, number + 1);
    // The server learns of a step when the next one shows, so that a player who leaves in between sees it again.
    if (row.save && (isLast || group !== TARGET_GUIDE)) GuideModel.ins.reqSaveGuideIndex(row, isLast);
    // Later, since the target's own listeners have not run yet.
    timer.callLater(this, this._delayRefreshGuides);
  }

  private get view(): ArrowGirlPanel {
    this._arrowView ??= new ArrowGirlPanel();
    return this._arrowView;
  }
}

function rowOf(group: number, step: number): ACTIVERESOURCE | undefined {
  return GuideCfgObj.instance.getGuideRes2(group, group === TARGET_GUIDE ? 0 : step);
}

/** What the player must tap may not be hidden by what opens by itself. */
function clearScreen({ ctor }: ACTIVERESOURCE) {
  const boxes = TreasureBoxControl.ins;
  if (boxes.isAutoOpen) boxes.stopAutoOpenBox();
  if (!comparison.includes(ctor)) boxes.closeCompareView();
}
