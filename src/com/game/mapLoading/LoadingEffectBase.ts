import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { ToolKit } from 'com/utils/ToolKit';
import { Handler, timer } from 'engine';
import { LoadingControl } from './LoadingControl';

/** End time of a progress that the caller sets. */
const BY_CALLER = -1;
/** Seconds that the shown progress lags behind. */
const SMOOTHING = 0.1;
const NEARLY_DONE = 0.999;

/** Base of loading effects: moves the progress smoothly, by the clock or as it is set. */
export class LoadingEffectBase {
  _param: any = null;
  m_judgeOpen: Handler | null = null;
  private _beginTime = 0;
  private _smoothTime = 0;
  private _endTime = BY_CALLER;
  private _curProgress = 0;
  private _targetProgress = 0;
  private readonly _tweenObject = { current: 0, target: 0, currentVelocity: 0, smoothTime: SMOOTHING, deltaTime: 0 };
  private m_complete: Handler | null = null;
  private _finishOpenView: Handler | null = null;

  /** With an end time the progress stays 0 for the smooth time and then follows the clock. */
  begin(
    complete: Handler | null,
    smoothTime: number,
    endTime = BY_CALLER,
    param: any = null,
    finishOpenView: Handler | null = null,
    judgeOpen: Handler | null = null,
  ) {
    this.m_complete = complete;
    this._smoothTime = smoothTime;
    this._endTime = endTime;
    this._param = param;
    this._finishOpenView = finishOpenView;
    this.m_judgeOpen = judgeOpen;
    this._beginTime = timer.currTimer;
    this._curProgress = 0;
    this._targetProgress = 0;
    this.onBegin();
  }

  /** Effects call it when their view shows. */
  onOpenView() {
    timer.callLater(this, this.start);
  }

  end(callback: Handler | null, delay: number) {
    this.onBeginEndSmooth(delay);
    this._endTime = BY_CALLER;
    this._targetProgress = 1;
    timer.once(delay, this, this.awaitScreens, [callback]);
  }

  setProgress(progress: number) {
    this._targetProgress = progress;
  }

  /** Hooks of effects. */
  protected onBegin() {}
  protected onBeginEndSmooth(_delay: number) {}
  protected onEnd() {}
  protected onProgress(_progress: number) {}

  private start() {
    const { _finishOpenView } = this;
    this._finishOpenView = null;
    _finishOpenView?.run();
    timer.clear(this, this.awaitScreens);
    timer.frameLoop(1, this, this.update);
    this.update(true);
  }

  private update(isForced = false) {
    const isTimed = this._endTime !== BY_CALLER;
    if (isTimed) this._targetProgress = this.progressByClock();
    const { _tweenObject: spring } = this;
    if (!isForced && this._targetProgress === this._curProgress) {
      spring.currentVelocity = 0;
      return;
    }
    spring.current = this._curProgress;
    spring.target = this._targetProgress;
    spring.deltaTime = timer.delta / 1000;
    ToolKit.SmoothDamp(spring);
    this._curProgress = spring.current;
    this.onProgress(this._curProgress);
    if (isTimed && this._curProgress >= NEARLY_DONE) LoadingControl.ins.close(null, this._smoothTime);
  }

  private progressByClock(): number {
    const elapsed = timer.currTimer - this._beginTime;
    return elapsed < this._smoothTime ? 0 : Math.min(1, elapsed / this._endTime);
  }

  /** What follows the effect may need the feature screens. */
  private awaitScreens(callback: Handler | null) {
    ModuleUtil.ins.loadJsByClass('sub', Handler.create(this, this.finish, [callback]), false);
  }

  private finish(callback: Handler | null) {
    this.onEnd();
    timer.clearAll(this);
    const { m_complete } = this;
    this.m_complete = null;
    m_complete?.run();
    callback?.run();
  }
}
