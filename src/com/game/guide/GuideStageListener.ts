import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { taskStatus } from 'com/game/task/model/TaskData';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { Browser, single, stage, timer } from 'engine';

const CHECK_MS = 500;
/** Setting: "1_5,20_30" waits 5 seconds from the first main task, 30 from the 20th. */
const waits = 102404;

/** Follows the player's input: taps elsewhere end weak guides, and one who does nothing is shown his task. */
export class GuideStageListener {
  static get ins() {
    return single(GuideStageListener);
  }

  /** When the player last did something. */
  private _lastTime = 0;
  /** Seconds until the hint; 0 for none. */
  private _noticeTime = 0;
  private taskId = 0;
  private taskStatus: number = taskStatus.none;
  /** The tutorial has used the tap of this frame. */
  private ignoreFrame = -1;

  setup() {
    for (const type of ['mousedown', 'mouseup', 'mousemove']) stage.on(type, this, this.noteInput);
    stage.on('click', this, this.onClick);
    timer.loop(CHECK_MS, this, this.check);
  }

  cancelEndWeakGuide() {
    this.ignoreFrame = timer.currFrame;
    timer.clear(this, this.endWeakGuide);
  }

  private noteInput() {
    this._lastTime = Browser.now();
  }
  private onClick() {
    if (this.ignoreFrame === timer.currFrame) return;
    this.noteInput();
    timer.callLater(this, this.endWeakGuide);
  }
  private endWeakGuide() {
    GuideControl1.ins._endWeakGuide();
  }

  private check() {
    const { taskId = 0, status = taskStatus.none } = TaskModel.ins.mainTask ?? {};
    if (taskId !== this.taskId || status !== this.taskStatus) {
      this.taskId = taskId;
      this.taskStatus = status;
      this.noteInput();
      this._noticeTime = status === taskStatus.none ? 0 : waitFor(taskId);
    }
    if (this._noticeTime <= 0 || Browser.now() - this._lastTime < this._noticeTime * 1000) return;
    this.noteInput();
    GuideControl1.ins._defaultMainTaskGuide();
  }
}

/** That of the last pair that the task has reached. */
function waitFor(taskId: number): number {
  const pairs = ConfigValueHelper.getString(waits)
    .split(',')
    .map((pair) => pair.split('_').map(Number));
  return pairs.findLast(([from]) => from <= taskId)?.[1] || 0;
}
