import { Animation, Browser, type Graphics, Handler, Loader, loader, timer } from 'engine';
import { AnimationPlayer } from './AnimationPlayer';

const USUAL_INTERVAL = 30;
const PRIORITY = 3;
/** `wrapMode` of passes that go to and fro. */
const TO_AND_FRO = 2;

const withExtension = (url: string, extension: string) => url.replace(/\.[^.]*$/, extension);

/**
 * Plays a timeline file, whose pictures come from the atlas of the same name. Raises "startPlay", "label" (name) for
 * each label of a frame shown, and "complete". The players of launcher and game are made from it.
 */
export abstract class TimelineView extends AnimationPlayer {
  /** 0: each pass begins with the first frame; 2: passes go to and fro. */
  declare wrapMode: number;
  declare isPause: boolean;
  declare protected _url: string;
  /** The atlas. */
  declare protected _resUrl: string;
  declare private _loader: Animation | null;
  declare private _frames: readonly Graphics[];
  declare private _labels: Readonly<Record<number, readonly string[]>>;
  /** A file was freed and is on its way again; the frame shown waits for it. */
  declare private $isReloading: boolean;

  declare private _isPlaying: boolean;
  declare private _ignorePause: boolean;
  /** The frame shown; −1 before the first. */
  declare private _index: number;
  declare private _isReverse: boolean;
  /** Passes to play, 0 without end, and those over. */
  declare private _loopTimes: number;
  declare private _loopOverTimes: number;
  /** Stays where it is after the last. */
  declare private _playEndHoldOn: boolean;
  declare private _actCompleteCallBack: Handler | null;
  declare private _baseInterval: number;
  declare private _curInterval: number;
  declare private _playInterMultiple: number;

  /** A stretch inside the timeline that is repeated; 0 times is without end. */
  declare private _isIntervalLoop: boolean;
  declare private _beginIndex: number;
  declare private _endIndex: number;
  declare private _repeatTimes: number;
  declare private _repeatOverTimes: number;
  declare private _isPingPong: boolean;

  constructor() {
    super();
    this.$initFields();
  }

  /** Drops the timeline that belongs to a file, parsed or still to come. */
  static clearCacheBykey(url: string) {
    if (Loader.s_dontClear) return;
    const timeline = withExtension(url, '.ani');
    loader.clearRes(timeline);
    loader.cancelLoadByUrl(timeline);
    Animation.forget(timeline);
  }

  get resUrl(): string {
    return this._resUrl;
  }

  /** Factor of the file's frame time. */
  get playInterMultiple(): number {
    return this._playInterMultiple;
  }
  set playInterMultiple(value: number) {
    this._playInterMultiple = value;
    this._curInterval = this._baseInterval * value;
  }

  /** Loads a timeline. `play` may come at once; the frames begin when both have happened. */
  updatePose(
    url: string | null,
    loopTimes = 1,
    playEndHoldOn = false,
    actCompleteCallBack: Handler | null = null,
    _actionName = '',
    ignorePause = false,
  ) {
    if (!url) return;
    this.$clear();
    this._url = url;
    this._resUrl = withExtension(url, '.json');
    this._loopTimes = loopTimes;
    this._playEndHoldOn = playEndHoldOn;
    this._actCompleteCallBack = actCompleteCallBack;
    this._ignorePause = ignorePause;
    this.$holdFile();
    this.$load();
  }

  play() {
    if (this._resUrl) this.$holdFile();
    this._isPlaying = true;
    this._index = -1;
    this._isReverse = false;
    this._loopOverTimes = 0;
    this.isPause = false;
    if (this._frames.length > 0) this.$start();
  }

  /** Repeats the frames from `begin` to `end`; to and fro counts as one time. */
  setLoopFrames(begin: number, end: number, times: number, isPingPong = false) {
    this._beginIndex = Math.max(begin, -1);
    this._endIndex = Math.max(end, -1);
    this._repeatTimes = Math.max(times, 0) * (isPingPong ? 2 : 1);
    this._repeatOverTimes = 0;
    this._isIntervalLoop = true;
    this._isPingPong = isPingPong;
  }

  move(x: number, y: number) {
    this.pos(x, y);
  }

  /** Players belong into their pool; one that was destroyed is lost to it. */
  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.$giveUp();
    super.destroy(destroyChildren);
    console.error('严重错误，貌似有人销毁了Kova特效后，又放回对象池');
  }

  override onParentReset() {
    this.recover();
  }

  protected override $giveUp() {
    this.removeSelf();
    this.$letGoFile();
    this.$clear();
  }

  protected override get $frameTime(): number {
    return this._curInterval;
  }

  protected override step(): boolean {
    const { $poses: poses } = this;
    if (!this.$nextIndex()) {
      this.actComplete();
      return false;
    }
    const frame = this._frames[this._index];
    this.graphics = frame;
    const isFreed = frame.textures[0]?.bitmap === null;
    if (isFreed || !Loader.getRes(this._resUrl) || !Loader.getRes(this._url)) {
      this.$reload();
      return false;
    }
    for (const label of this._labels[this._index] ?? []) {
      this.event('label', label);
      if (poses !== this.$poses) return false;
    }
    return true;
  }

  private $initFields() {
    this.wrapMode = 0;
    this.isPause = false;
    this._url = '';
    this._resUrl = '';
    this._loader = null;
    this._frames = [];
    this._labels = {};
    this.$isReloading = false;
    this._isPlaying = false;
    this._ignorePause = false;
    this._index = -1;
    this._isReverse = false;
    this._loopTimes = 1;
    this._loopOverTimes = 0;
    this._playEndHoldOn = false;
    this._actCompleteCallBack = null;
    this._baseInterval = 0;
    this._curInterval = USUAL_INTERVAL;
    this._playInterMultiple = 1;
    this._isIntervalLoop = false;
    this._beginIndex = -1;
    this._endIndex = -1;
    this._repeatTimes = 0;
    this._repeatOverTimes = 0;
    this._isPingPong = false;
    this._lastPoseTime = 0;
  }

  /** Ends whatever it does. */
  private $clear() {
    this.$poses++;
    this._loader?.destroy();
    timer.clearAll(this);
    this.$initFields();
    this.graphics = null;
    this.scale(1, 1).pos(0, 0);
    this.alpha = 1;
    this.visible = true;
  }

  private $load() {
    const answer = Handler.create(this, this.$onAtlas, [this.$poses]);
    loader.load(this._resUrl, answer, null, 'atlas', PRIORITY);
  }

  private $reload() {
    this.$isReloading = true;
    TimelineView.clearCacheBykey(this._resUrl);
    this.$load();
  }

  private $onAtlas(poses: number) {
    if (poses !== this.$poses) return;
    if (!Loader.getAtlas(this._resUrl)) {
      this.$takeFrames(null);
      return;
    }
    this._loader ??= this.$makeLoader();
    this._loader.load(this._url, Handler.create(this, this.$onTimeline), this._resUrl);
  }

  private $onTimeline() {
    // The atlas may have been freed while the timeline came.
    if (Loader.getRes(this._url) && !Loader.getAtlas(this._resUrl)) this.$reload();
    else this.$takeFrames(this._loader);
  }

  protected $makeLoader(): Animation {
    return new Animation();
  }

  /** A file that cannot be had counts as one without frames, so that its play ends. */
  private $takeFrames(animation: Animation | null) {
    this.$isReloading = false;
    this._frames = animation?.frames ?? [];
    this._labels = animation?.labels ?? {};
    this._baseInterval = animation?.interval ?? 0;
    this._curInterval = this._baseInterval * this._playInterMultiple;
    this._loader?.destroy();
    this._loader = null;
    if (this._isPlaying && this._index < 0) this.$start();
  }

  private $start() {
    this._lastPoseTime = Browser.now();
    timer.frameLoop(1, this, this.loop, null, true, this._ignorePause);
    this.event('startPlay');
  }

  private loop() {
    if (!this._isPlaying) return;
    if (this._frames.length > 0) this.$passFrames(this.isPause || this.$isReloading);
    else if (!this.isPause) this.actComplete();
  }

  /** Goes on to the frame to show next; false when all passes are over. */
  private $nextIndex(): boolean {
    const last = this._frames.length - 1;
    if (this.$repeatStretch(last)) return true;
    this._index += this._isReverse ? -1 : 1;
    if (this._index >= 0 && this._index <= last) return true;
    this._loopOverTimes++;
    if (this._loopTimes > 0 && this._loopOverTimes >= this._loopTimes) {
      this._index = Math.max(this._index, 0);
      return false;
    }
    if (this.wrapMode === TO_AND_FRO) {
      this._isReverse = !this._isReverse;
      this._index = this._isReverse ? Math.max(last - 1, 0) : Math.min(1, last);
    } else this._index = this._isReverse ? last : 0;
    return true;
  }

  /** At the end of the repeated stretch: back into it while repeats are left. A finished one does not turn the play. */
  private $repeatStretch(last: number): boolean {
    const { _beginIndex: begin, _endIndex: end, _isReverse } = this;
    const edge = _isReverse ? begin : end;
    if (!this._isIntervalLoop || edge < 0 || this._index !== edge) return false;
    this._repeatOverTimes++;
    if (this._repeatTimes > 0 && this._repeatOverTimes >= this._repeatTimes) {
      this._isIntervalLoop = false;
      return false;
    }
    if (this._isPingPong) {
      this._isReverse = !_isReverse;
      this._index = _isReverse ? Math.min(begin + 1, last) : Math.max(end - 1, 0);
    } else this._index = Math.min(Math.max(_isReverse ? end : begin, 0), last);
    return true;
  }

  private actComplete() {
    const { $poses: poses, _actCompleteCallBack } = this;
    timer.clearAll(this);
    this.event('complete');
    // A listener may have given the view to another play.
    if (poses !== this.$poses) return;
    this._actCompleteCallBack = null;
    _actCompleteCallBack?.run();
    if (poses === this.$poses && !this._playEndHoldOn) this.removeSelf();
  }
}
