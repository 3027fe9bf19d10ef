import { Browser, Handler, Loader, loader, type Texture, type Timer, timer } from 'engine';
import { EngineSetup } from '../EngineSetup';
import { AnimationPlayer } from './AnimationPlayer';
import { FrameTimes, type PauseFrame } from './FrameTimes';
import {
  type ActionMarks,
  actionOf,
  bodyFolder,
  collectFrames,
  marksOf,
  NO_ACTION,
  NO_MARKS,
  type VmcAction,
  type VmcFile,
} from './vmcFile';

const USUAL_PRIORITY = 3;
const CLEAR_TIME = 60_000;
/** Frames after which a view that shows nothing tells the end of its play. */
const UNSEEN_PLAY = 10;
const LARGEST_SHEET = 2048;

/** How `updatePose` wants an animation played. */
interface Pose {
  actionName: string;
  /** Degrees; 0 and below are drawn mirrored. */
  direction: number;
  repeat: boolean;
  removeAtEnd: boolean;
  recoverAtEnd: boolean;
  /** Goes on while its timer is paused. */
  ignorePause: boolean;
}

const NO_POSE: Pose = {
  actionName: '',
  direction: 0,
  repeat: false,
  removeAtEnd: false,
  recoverAtEnd: false,
  ignorePause: false,
};

/**
 * Plays the frames of an animation file one after another, each for its own time and at its own place. The players of
 * launcher and game are made from it. Raises "complete" when a play that does not repeat has ended.
 */
export abstract class FrameView extends AnimationPlayer {
  /** Marks of the body actions loaded so far, by their folder. */
  static bodyData: Record<string, ActionMarks> = {};
  /** The player's details have come: parts of figures may load. */
  static hasRoleData = false;

  /** The file shown, and its content. */
  declare url: string | null;
  declare poseInfo: VmcFile | null;
  declare private $pose: Pose;
  declare private action: VmcAction;
  declare private $marks: ActionMarks;
  /** The pictures of the frames, and how long each shows. */
  private readonly _clips: (Texture | undefined)[] = [];
  private readonly $times = new FrameTimes();

  /** The frame shown; −1 before the first. */
  declare poseProgress: number;
  /** Milliseconds until the next frame. */
  declare interval: number;
  declare private _isPlaying: boolean;
  /** Holds the frame. */
  declare m_isPause: boolean;
  declare private _playInterMultiple: number;
  declare backToFirstFrame: boolean;
  declare backToLastFrame: boolean;
  declare onlyFirstFrame: boolean;
  private $useTimer = timer;
  private $isLooping = false;

  /** Replaces the file's own scale; 0: does not. */
  declare mcScale: number;
  declare private _roleScale: number;
  /** 0: as `roleScale`. */
  declare roleScaleY: number;
  /** Moves the pictures, in the parent's units. */
  declare px: number;
  declare py: number;
  /** Where the last picture was drawn. */
  declare lastTexX: number;
  declare lastTexY: number;
  declare private _hided: boolean;

  /** A figure's body: goes on during a pause. */
  declare isBody: boolean;
  /** Waits for the player's details. */
  declare isRolePart: boolean;
  /** Keeps its own clock also while appended to another view. */
  declare isNotAppendPos: boolean;
  /** The views that follow this one's frames, and the one that this view follows. */
  protected readonly _appendList: FrameView[] = [];
  private $host: FrameView | null = null;

  /** Run once: the file is there; its frames are built; and after that. */
  declare private _resloadCompleteHand: Handler | null;
  declare completeFun: Handler | null;
  declare private _loadCompleteHand: Handler | null;
  /** Run once, when a play has ended or was stopped. */
  declare actCompleteCallBack: Handler | null;
  declare stopCallBack: Handler | null;
  /** Runs when the target frame shows. */
  declare private _onTargetHandler: Handler | null;
  declare private _targetFrame: number;
  declare private _onlyOnce: boolean;
  declare private _frameChangeHandler: Handler | null;
  declare private _paintHandler: Handler | null;

  /** Milliseconds that the file stays after its last user; below 0 this one does not count. */
  declare resClearTime: number;
  /** Load priority of the file. */
  declare priority: number;
  /** Goes back to the pool when it leaves the stage. */
  declare private m_recoverUndisplay: boolean;
  declare private m_unDisplayRecoverCallBack: Handler | null;
  declare private m_markSimpleVmc: boolean;

  constructor() {
    super();
    this.initVmcView();
    this.on('display', this, this.onDisplay);
    this.on('undisplay', this, this.onUndisplay);
  }

  /** What a new view begins with, and one that comes from the pool as well. */
  private initVmcView() {
    this.url = null;
    this.poseInfo = null;
    this.$pose = NO_POSE;
    this.action = NO_ACTION;
    this.$marks = NO_MARKS;
    this._clips.length = 0;
    this.$times.hold(null);
    this.$times.take([]);
    this.poseProgress = -1;
    this.interval = 0;
    this._lastPoseTime = 0;
    this._isPlaying = false;
    this.m_isPause = false;
    this._playInterMultiple = 1;
    this.backToFirstFrame = false;
    this.backToLastFrame = false;
    this.onlyFirstFrame = false;
    this.mcScale = 0;
    this._roleScale = 1;
    this.roleScaleY = 0;
    this.px = 0;
    this.py = 0;
    this.lastTexX = 0;
    this.lastTexY = 0;
    this._hided = false;
    this.isBody = false;
    this.isRolePart = false;
    this.isNotAppendPos = false;
    this._resloadCompleteHand = null;
    this.completeFun = null;
    this._loadCompleteHand = null;
    this.actCompleteCallBack = null;
    this.stopCallBack = null;
    this._onTargetHandler = null;
    this._targetFrame = -1;
    this._onlyOnce = false;
    this._frameChangeHandler = null;
    this._paintHandler = null;
    this.resClearTime = CLEAR_TIME;
    this.priority = USUAL_PRIORITY;
    this.m_recoverUndisplay = false;
    this.m_unDisplayRecoverCallBack = null;
    this.m_markSimpleVmc = false;
  }

  get resUrl(): string {
    return this.url ?? '';
  }
  get count(): number {
    return this._clips.length;
  }
  get repeat(): boolean {
    return this.$pose.repeat;
  }
  get isPlaying(): boolean {
    return this._isPlaying;
  }
  /** Appended to another view. */
  get isSon(): boolean {
    return this.$host !== null;
  }
  get paintHandle(): Handler | null {
    return this._paintHandler;
  }

  /** Height of the figure above its origin. */
  get vmcHeight(): number {
    return this.action.height;
  }
  get dirName(): string {
    return this.action.dirName;
  }
  get offsetX(): number {
    return this.action.offsetX * this._roleScale;
  }
  get offsetY(): number {
    return this.action.offsetY;
  }
  get effectTime(): number {
    return this.$marks.effectTime;
  }
  get releaseTime(): number {
    return this.$marks.releaseTime;
  }
  isEffect(): boolean {
    return this.poseProgress > 0 && this.poseProgress >= this.$marks.effectFrame;
  }

  /** The timer whose pause and speed the view follows. */
  get useTimer(): Timer {
    return this.$useTimer;
  }
  set useTimer(value: Timer) {
    if (value === this.$useTimer) return;
    const { $isLooping: isLooping } = this;
    this.$stopLoop();
    this.$useTimer = value;
    if (isLooping) this.$startLoop();
  }

  /** Factor of all frame times. Reading it includes the timer's speed: the frames are timed by the wall clock. */
  get playInterMultiple(): number {
    const { scale } = this.$useTimer;
    return this._playInterMultiple / (scale > 0 ? scale : 1);
  }
  set playInterMultiple(value: number) {
    this._playInterMultiple = value;
  }

  get roleScale(): number {
    return this._roleScale;
  }
  set roleScale(value: number) {
    if (value === this._roleScale) return;
    this._roleScale = value;
    this.doUpdatePose();
  }

  /** A hidden view loads and shows nothing. */
  get hided(): boolean {
    return this._hided;
  }
  set hided(value: boolean) {
    if (value === this._hided) return;
    this._hided = value;
    if (value) this.$showNothing();
    else if (this.url) this.$load();
  }

  /**
   * Chooses file, action and way of playing, and starts loading. "90" in the action's name stands for the direction.
   * `ready` runs when the frames are there, `loaded` after it, and `fileLoaded` before.
   */
  updatePose(
    url: string | null,
    direction = 90,
    ready: Handler | null = null,
    repeat = false,
    removeAtEnd = false,
    recoverAtEnd = false,
    actionName = '',
    backToFirstFrame = false,
    _unused: unknown = null,
    isNotAppendPos = false,
    loaded: Handler | null = null,
    ignorePause = false,
    fileLoaded: Handler | null = null,
    backToLastFrame = false,
  ) {
    if (!url) return;
    const poses = ++this.$poses;
    this.$useTimer.clear(this, this.$tellUnseenEnd);
    this.url = url;
    this.$holdFile();
    const facing = String(Math.abs(direction));
    this.$pose = {
      actionName: actionName ? actionName.replace('90', facing) : facing,
      direction,
      repeat,
      removeAtEnd,
      recoverAtEnd,
      ignorePause,
    };
    this.backToFirstFrame = backToFirstFrame;
    this.backToLastFrame = backToLastFrame;
    this.poseInfo = null;
    this.interval = 0;
    this._clips.length = 0;
    this.poseProgress = -1;
    this.$times.hold(null);
    if (this.isBody) this.$marks = this.$shared.bodyData[bodyFolder(url)] ?? this.$marks;
    this.isNotAppendPos = isNotAppendPos;
    this.checkAppendChange();
    this._loadCompleteHand = loaded;
    this._resloadCompleteHand = fileLoaded;
    const isAwaited = !this._hided && (!this.isRolePart || this.$shared.hasRoleData);
    this.completeFun = isAwaited ? ready : null;
    if (isAwaited) {
      this.$load();
      return;
    }
    ready?.run();
    if (poses !== this.$poses) return;
    this.$showNothing();
    if (this._hided) this.play();
    else this.$load();
    if (!repeat) this.$useTimer.frameOnce(UNSEEN_PLAY, this, this.$tellUnseenEnd, null, true, this.$ignoresPause);
  }

  play() {
    if (!this.url || this.$isFollowing) return;
    this.$holdFile();
    if (!Loader.getRes(this.url) && !this._hided) {
      this.$load();
      return;
    }
    this._lastPoseTime = Browser.now();
    this._isPlaying = true;
    this.$startLoop();
  }

  replay() {
    this.poseProgress = -1;
    this.interval = 0;
    this.play();
  }

  stop() {
    this.$stopLoop();
    if (!this._isPlaying) return;
    this._isPlaying = false;
    this.$runOnce('stopCallBack');
  }

  /** Gives up its animation. */
  reset() {
    this.$letGoFile();
    this.$poses++;
    this.url = null;
    this._clips.length = 0;
    this.texture = null;
    this.stop();
  }

  /** Views are never lost: one that is destroyed, also with its parent, goes back to the pool. */
  override destroy() {
    this.recover();
  }

  /** Moves the pictures. */
  move(x: number, y: number) {
    this.px = x;
    this.py = y;
  }

  /** Holds some moments for longer. */
  setPauseFrame(moments: readonly PauseFrame[] | null) {
    this.$times.hold(moments);
    this.countInter();
  }

  /** Runs the handler when a frame shows, for the first time or each time. */
  onTargetFramehandler(frame: number, handler: Handler | null, onlyOnce = true) {
    this._targetFrame = frame;
    this._onTargetHandler = handler;
    this._onlyOnce = onlyOnce;
  }
  /** The handler gets the index of each frame shown. */
  frameChangeHandler(handler: Handler | null) {
    this._frameChangeHandler = handler;
  }
  /** The handler gets (texture, x, y) whenever the picture changes, and nothing when there is none any more. */
  paintHandler(handler: Handler | null) {
    this._paintHandler = handler;
  }

  /** Sends the view back to the pool once it has left the stage for good; the callback runs before. */
  setUndisplayRecover(isOn: boolean, callback: Handler | null) {
    this.m_recoverUndisplay = isOn;
    this.m_unDisplayRecoverCallBack = callback;
  }

  /** Marks the one animation that `playSimpleVmc` keeps in a container. */
  markSimple() {
    this.m_markSimpleVmc = true;
  }
  isMarkSimple(): boolean {
    return this.m_markSimpleVmc;
  }

  /** Has a view show the same frame as this one. */
  appendView(view: FrameView) {
    if (this._appendList.includes(view)) return;
    view.$host?.removeAppend(view);
    this._appendList.push(view);
    view.$host = this;
    this.$paintAppended(view);
    view.checkAppendChange();
  }
  removeAppend(view: FrameView) {
    const at = this._appendList.indexOf(view);
    if (at < 0) return;
    this._appendList.splice(at, 1);
    view.$host = null;
    if (view._isPlaying) view.play();
  }

  override onParentReset() {
    this.stop();
  }

  loop() {
    if (this._isPlaying && this.$times.areGiven && !this.$isFollowing) this.$passFrames(this.m_isPause);
  }

  nextFrame() {
    const { $poses: poses, count } = this;
    if (count === 0) return;
    const isOver = this.$advance(count - 1);
    const texture = this._clips[this.poseProgress];
    if (texture && !texture.bitmap) {
      this.stop();
      this.$load();
      return;
    }
    this.paint();
    if (this.poseProgress === this._targetFrame) this.$tellTargetFrame();
    this._frameChangeHandler?.runWith(this.poseProgress);
    if (isOver && !this.m_isPause && poses === this.$poses) this.$finish();
  }

  /** Draws the present frame, and the views that follow. */
  paint() {
    const { count } = this;
    if (count === 0) {
      this.texture = null;
      this._paintHandler?.run();
      return;
    }
    if (this.poseProgress >= count) {
      this.draw(this._clips[count - 1], this.lastTexX, this.lastTexY);
      return;
    }
    this.poseProgress = Math.max(this.poseProgress, 0);
    this.countInter();
    const place = this.action.places[this.poseProgress];
    if (place?.length === 2) {
      const x = +place[0] + (this.scaleX && this.px / this.scaleX);
      const y = +place[1] + (this.scaleY && this.py / this.scaleY);
      this.draw(this._clips[this.poseProgress], x, y);
    }
    for (const view of this._appendList) this.$paintAppended(view);
  }

  protected override $giveUp() {
    this.removeSelf();
    this.stop();
    this.$host?.removeAppend(this);
    this.$host = null;
    for (const view of [...this._appendList]) this.removeAppend(view);
    this.$letGoFile();
    this.$poses++;
    this.$useTimer.clearAll(this);
    this.initVmcView();
  }

  protected override step(): boolean {
    const { $poses: poses } = this;
    this.nextFrame();
    return this._isPlaying && poses === this.$poses;
  }
  protected override get $frameTime(): number {
    return this.interval;
  }

  private get $shared(): typeof FrameView {
    return this.constructor as typeof FrameView;
  }
  /** Its frames come from the view that it is appended to. */
  private get $isFollowing(): boolean {
    return this.isSon && !this.isNotAppendPos;
  }
  private get $ignoresPause(): boolean {
    return this.isBody || this.$pose.ignorePause;
  }

  private $load() {
    const { url, priority } = this;
    loader.load(url!, Handler.create(this, this.loadCfgComplete, [url]), null, 'atlas', priority);
  }

  private loadCfgComplete(url: string) {
    const file: VmcFile | undefined = Loader.getRes(url);
    if (url !== this.url || !file) return;
    const { $poses: poses } = this;
    this.$runOnce('_resloadCompleteHand');
    if (poses !== this.$poses) return;
    this.poseInfo = file;
    this.$times.take(file.cfgs?.inter ?? []);
    this.countInter();
    this.action = actionOf(file, this.$pose.actionName);
    this.$marks = marksOf(file);
    const folder = this.isBody ? bodyFolder(url) : '';
    if (folder) this.$shared.bodyData[folder] = this.$marks;
    this.doUpdatePose();
    this.$runOnce('completeFun');
    if (poses === this.$poses) this.$runOnce('_loadCompleteHand');
  }

  /** Takes the pictures of the frames. A target frame beyond them becomes the last. */
  setGraphics(frames: readonly (Texture | undefined)[]) {
    const { _clips } = this;
    if (frames !== _clips) _clips.splice(0, _clips.length, ...frames);
    if (_clips.length > 0) this._targetFrame = Math.min(this._targetFrame, _clips.length - 1);
    this.checkPngSize();
  }

  /** Takes the frames at the present scale, and plays them from the first unless it plays already. */
  private doUpdatePose() {
    const { url, poseInfo, $pose: pose, _clips } = this;
    if (!url || !poseInfo || this._hided || !Loader.getRes(url)) return;
    const scale = this.mcScale || poseInfo.cfgs?.scale || 1;
    const scaleX = scale * this._roleScale;
    this.scale(pose.direction > 0 ? scaleX : -scaleX, this.roleScaleY ? scale * this.roleScaleY : scaleX);
    collectFrames(url, pose.actionName, this.action.places.length, _clips);
    this.setGraphics(_clips);
    if (!this._isPlaying && !this.$isFollowing) this.replay();
  }

  private $showNothing() {
    this._clips.length = 0;
    this.paint();
  }

  /** Goes on to the next frame; true when the play is over. */
  private $advance(last: number): boolean {
    if (this.backToLastFrame) this.poseProgress = last;
    const isLast = this.poseProgress >= last;
    if (!isLast) this.poseProgress++;
    else if (this.$pose.repeat || this.backToFirstFrame) this.poseProgress = 0;
    if (this.onlyFirstFrame) this.poseProgress = 0;
    return isLast && !this.$pose.repeat;
  }

  private $finish() {
    const { $poses: poses, actCompleteCallBack } = this;
    this.event('complete');
    // A listener may have given the view to another play, with a callback of its own.
    if (this.actCompleteCallBack === actCompleteCallBack) this.$runOnce('actCompleteCallBack');
    if (poses !== this.$poses) return;
    if (this.$pose.removeAtEnd) this.removeSelf();
    if (this.$pose.recoverAtEnd) this.recover();
    else this.stop();
  }

  private draw(texture: Texture | undefined, x: number, y: number) {
    if (!texture?.bitmap || (texture === this.texture && x === this.lastTexX && y === this.lastTexY)) return;
    this.setTexture2(texture, x, y);
    this.lastTexX = x;
    this.lastTexY = y;
    this.runPaintHandler(texture, x, y);
  }

  runPaintHandler(texture: Texture | null, x = 0, y = 0) {
    this._paintHandler?.runWith([texture, x, y]);
  }

  private $paintAppended(view: FrameView) {
    if (view.isNotAppendPos) return;
    view.poseProgress = this.poseProgress;
    view.paint();
  }

  private countInter() {
    if (this.poseProgress >= 0) this.interval = this.$times.timeOf(this.poseProgress, this.playInterMultiple);
  }

  /** Stops the clock of an appended view that follows frames; one that keeps its own goes on. */
  checkAppendChange() {
    if (!this.isSon || !this._isPlaying) return;
    if (this.$isFollowing) this.$stopLoop();
    else this.$startLoop();
  }

  private $startLoop() {
    this.$isLooping = true;
    this.$useTimer.frameLoop(1, this, this.loop, null, true, this.$ignoresPause);
  }
  private $stopLoop() {
    if (!this.$isLooping) return;
    this.$isLooping = false;
    this.$useTimer.clear(this, this.loop);
  }

  private onDisplay() {
    if (this._isPlaying && !this.$isFollowing) this.$startLoop();
  }
  private onUndisplay() {
    this.$stopLoop();
    if (this.m_recoverUndisplay) this.$useTimer.callLater(this, this.$checkUndisplay);
  }
  private $checkUndisplay() {
    if (!this.m_recoverUndisplay || this.isOnStage) return;
    this.$runOnce('m_unDisplayRecoverCallBack');
    this.recover();
  }

  private $tellTargetFrame() {
    const handler = this._onTargetHandler;
    if (this._onlyOnce) this.onTargetFramehandler(-1, null);
    handler?.run();
  }
  private $tellUnseenEnd() {
    this.event('complete');
  }

  private $runOnce(name: OnceHandler) {
    const handler = this[name];
    this[name] = null;
    handler?.run();
  }

  /** Tells the developers of sheets that some devices cannot show. */
  checkPngSize() {
    const { width = 0, height = 0 } = this._clips[0]?.bitmap ?? {};
    if (!EngineSetup.isNei || !this.url?.includes('art/res/skill/') || Math.max(width, height) <= LARGEST_SHEET) return;
    console.error(`特效尺寸超过2048，且不在configValue中83402，特效id==${this.url}`);
  }
}

type OnceHandler =
  | '_resloadCompleteHand'
  | 'completeFun'
  | '_loadCompleteHand'
  | 'actCompleteCallBack'
  | 'stopCallBack'
  | 'm_unDisplayRecoverCallBack';
