import type { Handler, Texture } from 'engine';
import { AnimationPlayer } from './AnimationPlayer';
import type { ActionMarks, FrameOffset, PauseFrame, VmcFile } from './vmcFile';

const NO_MARKS: ActionMarks = { effectTime: 0, releaseTime: 0, effectFrame: -1, releaseFrame: -1 };
const USUAL_PRIORITY = 3;
const CLEAR_TIME = 60_000;

/** What a frame animation view knows. Every use begins with the values of `initVmcView`. */
export abstract class FrameViewFields extends AnimationPlayer {
  /** The file shown, and its content. */
  declare url: string | null;
  declare poseInfo: VmcFile | null;
  declare protected _actName: string;
  /** Degrees; 0 and below are drawn mirrored. */
  declare protected _direct: number;
  declare protected _inters: readonly number[];
  declare protected offset: readonly FrameOffset[];
  /** The pictures of the frames. */
  protected readonly _clips: (Texture | undefined)[] = [];
  declare protected marks: ActionMarks;
  /** Height of the figure above its origin. */
  declare vmcHeight: number;
  declare dirName: string;
  declare protected _offsetX: number;
  declare offsetY: number;

  /** The frame shown; −1 before the first. */
  declare poseProgress: number;
  /** Milliseconds until the next frame. */
  declare interval: number;
  declare protected _isPlaying: boolean;
  /** Holds the frame. */
  declare m_isPause: boolean;
  declare protected _playInterMultiple: number;
  declare protected m_pauseFrame: readonly PauseFrame[] | null;
  /** What those moments add to each frame. */
  declare protected m_interPauseFrame: readonly number[] | null;

  declare protected _repeat: boolean;
  declare protected _playOverRemove: boolean;
  declare protected _playOverRecover: boolean;
  declare backToFirstFrame: boolean;
  declare backToLastFrame: boolean;
  declare onlyFirstFrame: boolean;
  /** Goes on while its timer is paused. */
  declare protected _ignorePause: boolean;

  /** Replaces the file's own scale; 0: does not. */
  declare mcScale: number;
  declare protected _roleScale: number;
  /** 0: as `roleScale`. */
  declare roleScaleY: number;
  /** Moves the pictures, in the parent's units. */
  declare px: number;
  declare py: number;
  /** Where the last picture was drawn. */
  declare lastTexX: number;
  declare lastTexY: number;
  declare protected _hided: boolean;

  /** A figure's body: goes on during a pause. */
  declare isBody: boolean;
  /** Waits for the player's details. */
  declare isRolePart: boolean;
  /** Keeps its own clock also while appended to another view. */
  declare isNotAppendPos: boolean;

  /** Run once: the file is there; its frames are built; and after that. */
  declare protected _resloadCompleteHand: Handler | null;
  declare completeFun: Handler | null;
  declare protected _loadCompleteHand: Handler | null;
  /** Run once, when a play has ended or was stopped. */
  declare actCompleteCallBack: Handler | null;
  declare stopCallBack: Handler | null;
  /** Runs when the target frame shows. */
  declare protected _onTargetHandler: Handler | null;
  declare protected _targetFrame: number;
  declare protected _onlyOnce: boolean;
  declare protected _frameChangeHandler: Handler | null;
  declare protected _paintHandler: Handler | null;

  /** Milliseconds that the file stays after its last user; below 0 this one does not count. */
  declare resClearTime: number;
  /** Load priority of the file. */
  declare priority: number;
  /** Goes back to the pool when it leaves the stage. */
  declare protected m_recoverUndisplay: boolean;
  declare protected m_unDisplayRecoverCallBack: Handler | null;
  declare protected m_markSimpleVmc: boolean;

  constructor() {
    super();
    this.initVmcView();
  }

  protected initVmcView() {
    this.url = null;
    this.poseInfo = null;
    this._actName = '';
    this._direct = 0;
    this._inters = [];
    this.offset = [];
    this._clips.length = 0;
    this.marks = NO_MARKS;
    this.vmcHeight = 0;
    this.dirName = '';
    this._offsetX = 0;
    this.offsetY = 0;
    this.poseProgress = -1;
    this.interval = 0;
    this._lastPoseTime = 0;
    this._isPlaying = false;
    this.m_isPause = false;
    this._playInterMultiple = 1;
    this.m_pauseFrame = null;
    this.m_interPauseFrame = null;
    this._repeat = false;
    this._playOverRemove = false;
    this._playOverRecover = false;
    this.backToFirstFrame = false;
    this.backToLastFrame = false;
    this.onlyFirstFrame = false;
    this._ignorePause = false;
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
    return this._repeat;
  }
  get isPlaying(): boolean {
    return this._isPlaying;
  }

  get paintHandle(): Handler | null {
    return this._paintHandler;
  }
  get offsetX(): number {
    return this._offsetX * this._roleScale;
  }
  get effectTime(): number {
    return this.marks.effectTime;
  }
  get releaseTime(): number {
    return this.marks.releaseTime;
  }
  isEffect(): boolean {
    return this.poseProgress > 0 && this.poseProgress >= this.marks.effectFrame;
  }

  /** Moves the pictures. */
  move(x: number, y: number) {
    this.px = x;
    this.py = y;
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
}
