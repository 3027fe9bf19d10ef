import { Browser, Handler, Loader, loader, type Texture, type Timer, timer } from 'engine';
import { EngineSetup } from '../EngineSetup';
import { FrameViewFields } from './FrameViewFields';
import {
  type ActionMarks,
  bodyFolder,
  collectFrames,
  heldTimes,
  marksOf,
  offsetsOf,
  type PauseFrame,
  type VmcFile,
} from './vmcFile';

/** Frames after which a view that shows nothing tells the end of its play. */
const UNSEEN_PLAY = 10;
const LARGEST_SHEET = 2048;

/**
 * Plays the frames of an animation file one after another, each for its own time and at its own place. The players of
 * launcher and game are made from it. Raises "complete" when a play that does not repeat has ended.
 */
export abstract class FrameView extends FrameViewFields {
  /** Marks of the body actions loaded so far, by their folder. */
  static bodyData: Record<string, ActionMarks> = {};
  /** The player's details have come: parts of figures may load. */
  static hasRoleData = false;

  /** The views that follow this one's frames, and the one that this view follows. */
  protected readonly _appendList: FrameView[] = [];
  private host: FrameView | null = null;
  private _useTimer = timer;
  private isLooping = false;

  constructor() {
    super();
    this.on('display', this, this.onDisplay);
    this.on('undisplay', this, this.onUndisplay);
  }

  /** Appended to another view. */
  get isSon(): boolean {
    return this.host !== null;
  }
  /** The timer whose pause and speed the view follows. */
  get useTimer(): Timer {
    return this._useTimer;
  }
  set useTimer(value: Timer) {
    if (value === this._useTimer) return;
    const { isLooping } = this;
    this.stopLoop();
    this._useTimer = value;
    if (isLooping) this.startLoop();
  }

  /** Factor of all frame times. Reading it includes the timer's speed: the frames are timed by the wall clock. */
  get playInterMultiple(): number {
    const { scale } = this._useTimer;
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
    if (value) this.showNothing();
    else if (this.url) this.load();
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
    const poses = ++this.poses;
    this._useTimer.clear(this, this.tellUnseenEnd);
    this._direct = direction;
    this._ignorePause = ignorePause;
    this.url = url;
    this.holdFile();
    this.backToFirstFrame = backToFirstFrame;
    this.backToLastFrame = backToLastFrame;
    const facing = String(Math.abs(direction));
    this._actName = actionName ? actionName.replace('90', facing) : facing;
    this.poseInfo = null;
    this.interval = 0;
    this._repeat = repeat;
    this._playOverRemove = removeAtEnd;
    this._playOverRecover = recoverAtEnd;
    this._clips.length = 0;
    this.poseProgress = -1;
    this.m_pauseFrame = null;
    this.m_interPauseFrame = null;
    if (this.isBody) this.marks = this.shared.bodyData[bodyFolder(url)] ?? this.marks;
    this.isNotAppendPos = isNotAppendPos;
    this.checkAppendChange();
    this._loadCompleteHand = loaded;
    this._resloadCompleteHand = fileLoaded;
    const isAwaited = !this._hided && (!this.isRolePart || this.shared.hasRoleData);
    this.completeFun = isAwaited ? ready : null;
    if (isAwaited) {
      this.load();
      return;
    }
    ready?.run();
    if (poses !== this.poses) return;
    this.showNothing();
    if (this._hided) this.play();
    else this.load();
    if (!repeat) this._useTimer.frameOnce(UNSEEN_PLAY, this, this.tellUnseenEnd, null, true, this.ignoresPause);
  }

  play() {
    if (!this.url || this.isFollowing) return;
    this.holdFile();
    if (!Loader.getRes(this.url) && !this._hided) {
      this.load();
      return;
    }
    this._lastPoseTime = Browser.now();
    this._isPlaying = true;
    this.startLoop();
  }

  replay() {
    this.poseProgress = -1;
    this.interval = 0;
    this.play();
  }

  stop() {
    this.stopLoop();
    if (!this._isPlaying) return;
    this._isPlaying = false;
    this.runOnce('stopCallBack');
  }

  /** Gives up its animation. */
  reset() {
    this.letGoFile();
    this.poses++;
    this.url = null;
    this._clips.length = 0;
    this.texture = null;
    this.stop();
  }

  /** Views are never lost: one that is destroyed, also with its parent, goes back to the pool. */
  override destroy() {
    this.recover();
  }

  /** Holds some moments for longer. */
  setPauseFrame(moments: readonly PauseFrame[] | null) {
    this.m_pauseFrame = moments;
    this.checkPauseFrame();
  }

  /** Has a view show the same frame as this one. */
  appendView(view: FrameView) {
    if (this._appendList.includes(view)) return;
    view.host?.removeAppend(view);
    this._appendList.push(view);
    view.host = this;
    this.paintAppended(view);
    view.checkAppendChange();
  }
  removeAppend(view: FrameView) {
    const at = this._appendList.indexOf(view);
    if (at < 0) return;
    this._appendList.splice(at, 1);
    view.host = null;
    if (view._isPlaying) view.play();
  }

  override onParentReset() {
    this.stop();
  }

  loop() {
    if (this._isPlaying && this._inters.length > 0 && !this.isFollowing) this.passFrames(this.m_isPause);
  }

  nextFrame() {
    const { poses, count } = this;
    if (count === 0) return;
    const isOver = this.advance(count - 1);
    const texture = this._clips[this.poseProgress];
    if (texture && !texture.bitmap) {
      this.stop();
      this.load();
      return;
    }
    this.paint();
    if (this.poseProgress === this._targetFrame) this.tellTargetFrame();
    this._frameChangeHandler?.runWith(this.poseProgress);
    if (isOver && !this.m_isPause && poses === this.poses) this.finish();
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
    const place = this.offset[this.poseProgress];
    if (place?.length === 2) {
      const x = +place[0] + (this.scaleX && this.px / this.scaleX);
      const y = +place[1] + (this.scaleY && this.py / this.scaleY);
      this.draw(this._clips[this.poseProgress], x, y);
    }
    for (const view of this._appendList) this.paintAppended(view);
  }

  protected override giveUp() {
    this.removeSelf();
    this.stop();
    this.host?.removeAppend(this);
    this.host = null;
    for (const view of [...this._appendList]) this.removeAppend(view);
    this.letGoFile();
    this.poses++;
    this._useTimer.clearAll(this);
    this.initVmcView();
  }

  protected override step(): boolean {
    const { poses } = this;
    this.nextFrame();
    return this._isPlaying && poses === this.poses;
  }
  protected override get frameTime(): number {
    return this.interval;
  }

  private get shared(): typeof FrameView {
    return this.constructor as typeof FrameView;
  }
  /** Its frames come from the view that it is appended to. */
  private get isFollowing(): boolean {
    return this.isSon && !this.isNotAppendPos;
  }
  private get ignoresPause(): boolean {
    return this.isBody || this._ignorePause;
  }

  private load() {
    const { url, priority } = this;
    loader.load(url!, Handler.create(this, this.loadCfgComplete, [url]), null, 'atlas', priority);
  }

  private loadCfgComplete(url: string) {
    const file: VmcFile | undefined = Loader.getRes(url);
    if (url !== this.url || !file) return;
    const { poses } = this;
    this.runOnce('_resloadCompleteHand');
    if (poses !== this.poses) return;
    this.poseInfo = file;
    this._inters = file.cfgs?.inter ?? [];
    this.checkPauseFrame();
    this.offset = offsetsOf(file, this._actName);
    const scale = file.cfgs?.scale || 1;
    this.vmcHeight = Math.abs(+(this.offset[0]?.[1] ?? 0)) * scale;
    this.dirName = file.dirName ?? '';
    this.marks = marksOf(file);
    this._offsetX = +(file.cfgs?.offsetX ?? 0) * scale;
    this.offsetY = +(file.cfgs?.offsetY ?? 0);
    const folder = this.isBody ? bodyFolder(url) : '';
    if (folder) this.shared.bodyData[folder] = this.marks;
    this.doUpdatePose();
    this.runOnce('completeFun');
    if (poses === this.poses) this.runOnce('_loadCompleteHand');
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
    const { url, poseInfo, _clips } = this;
    if (!url || !poseInfo || this._hided || !Loader.getRes(url)) return;
    const scale = this.mcScale || poseInfo.cfgs?.scale || 1;
    const scaleX = scale * this._roleScale;
    this.scale(this._direct > 0 ? scaleX : -scaleX, this.roleScaleY ? scale * this.roleScaleY : scaleX);
    collectFrames(url, this._actName, this.offset.length, _clips);
    this.setGraphics(_clips);
    if (!this._isPlaying && !this.isFollowing) this.replay();
  }

  private showNothing() {
    this._clips.length = 0;
    this.paint();
  }

  /** Goes on to the next frame; true when the play is over. */
  private advance(last: number): boolean {
    if (this.backToLastFrame) this.poseProgress = last;
    const isLast = this.poseProgress >= last;
    if (!isLast) this.poseProgress++;
    else if (this._repeat || this.backToFirstFrame) this.poseProgress = 0;
    if (this.onlyFirstFrame) this.poseProgress = 0;
    return isLast && !this._repeat;
  }

  private finish() {
    const { poses, actCompleteCallBack } = this;
    this.event('complete');
    // A listener may have given the view to another play, with a callback of its own.
    if (this.actCompleteCallBack === actCompleteCallBack) this.runOnce('actCompleteCallBack');
    if (poses !== this.poses) return;
    if (this._playOverRemove) this.removeSelf();
    if (this._playOverRecover) this.recover();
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

  private paintAppended(view: FrameView) {
    if (view.isNotAppendPos) return;
    view.poseProgress = this.poseProgress;
    view.paint();
  }

  /** The time of the present frame. One that the file gives no time stays until the longest gap is over. */
  private countInter() {
    const { poseProgress, _inters, m_interPauseFrame } = this;
    if (poseProgress < 0) return;
    this.interval = this.stretched(_inters[poseProgress] ?? Number.POSITIVE_INFINITY);
    if (m_interPauseFrame) this.interval += this.stretched(m_interPauseFrame[poseProgress] ?? 0);
  }
  private stretched(time: number): number {
    const { playInterMultiple } = this;
    return playInterMultiple === 1 ? time : Math.ceil(time * playInterMultiple);
  }
  private checkPauseFrame() {
    this.m_interPauseFrame = this.m_pauseFrame && heldTimes(this._inters, this.m_pauseFrame);
    this.countInter();
  }

  /** Stops the clock of an appended view that follows frames; one that keeps its own goes on. */
  checkAppendChange() {
    if (!this.isSon || !this._isPlaying) return;
    if (this.isFollowing) this.stopLoop();
    else this.startLoop();
  }

  private startLoop() {
    this.isLooping = true;
    this._useTimer.frameLoop(1, this, this.loop, null, true, this.ignoresPause);
  }
  private stopLoop() {
    if (!this.isLooping) return;
    this.isLooping = false;
    this._useTimer.clear(this, this.loop);
  }

  private onDisplay() {
    if (this._isPlaying && !this.isFollowing) this.startLoop();
  }
  private onUndisplay() {
    this.stopLoop();
    if (this.m_recoverUndisplay) this._useTimer.callLater(this, this.checkUndisplay);
  }
  private checkUndisplay() {
    if (!this.m_recoverUndisplay || this.isOnStage) return;
    this.runOnce('m_unDisplayRecoverCallBack');
    this.recover();
  }

  private tellTargetFrame() {
    const handler = this._onTargetHandler;
    if (this._onlyOnce) this.onTargetFramehandler(-1, null);
    handler?.run();
  }
  private tellUnseenEnd() {
    this.event('complete');
  }

  private runOnce(name: OnceHandler) {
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
