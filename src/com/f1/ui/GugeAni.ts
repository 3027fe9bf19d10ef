import { resetSprite } from 'app';
import { ClassUtils, type Handler, Pool, type Skeleton, Sprite, Templet } from 'engine';
import { addUse, dropUse, serveWaiting, skeletonFiles, waitFor, withdraw } from './skeletonFiles';

const SIGN = 'com.f1.ui.GugeAni';
const USUAL_PRIORITY = 3;

/**
 * Plays a skeletal animation. Raises "complete" (player) when its figure is ready, and "stopped" when `playOnce` or
 * `playAllAnimOnce` has ended.
 */
export class GugeAni extends Sprite {
  static readonly m_dontClearUrls = skeletonFiles.m_dontClearUrls;
  static readonly needClearRes = skeletonFiles.needClearRes;
  static readonly parseCompleteDic = skeletonFiles.parseCompleteDic;
  static readonly mineUrl = skeletonFiles.mineUrl;
  static readonly loadingUrls = skeletonFiles.loadingUrls;
  static readonly urlLoadRecordList = skeletonFiles.urlLoadRecordList;
  static addDontClearUrl = addUse;
  static removeDontClearUrl = dropUse;
  static checkCompleteNextAni = serveWaiting;
  static resetSprite = resetSprite;

  /** The figure is there. */
  resComplete = false;
  /** The timer whose pause and speed it follows: 1 the main one, 2 that of fights. */
  timeType = 1;
  playSpeed = 1;
  /** Plays its first animation as soon as it is ready. */
  autoPlay = false;
  /** Runs once, with the player, when it is ready. */
  loadCompleteHandler: Handler | null = null;
  /** Load priority of the file; −1: the usual one. */
  priority = -1;
  private _skUrl = '';
  private _sln: Skeleton | null = null;
  /** The animation that `play` and `playOnce` stand at. */
  private _curIndex = 0;
  private $lastIndex = 0;
  private $isPooled = false;

  static createGugeAni(timerType = 1): GugeAni {
    const player = Pool.getItemByClass(SIGN, GugeAni);
    player.$isPooled = false;
    player.timeType = timerType;
    player._curIndex = 0;
    return player;
  }

  /** Keeps a file for good. */
  static addMineUrl(url: string) {
    skeletonFiles.mineUrl[url] = 1;
  }

  get skUrl(): string {
    return this._skUrl;
  }
  get animNum(): number {
    return this._sln?.aniCount ?? 0;
  }
  /** Nobody holds the file. */
  get needClear(): boolean {
    return !skeletonFiles.m_dontClearUrls[this._skUrl];
  }
  get sln(): Skeleton | null {
    return this._sln;
  }

  /** Shows the figure of a file. For the one that it shows already, it only tells again that it is ready. */
  loadAni(url: string, autoPlay = true, ready: Handler | null = null) {
    if (url !== this._skUrl) this.$takeFile(url);
    this.autoPlay = autoPlay;
    this.loadCompleteHandler = ready;
    if (this.resComplete) this.$tellReady();
    else if (skeletonFiles.parseCompleteDic[url]) this.$build();
    else waitFor(url, this, this.$build);
  }

  /** Plays the animation of that name; a number is one, too. */
  playAnim(name: number | string = 0, loop = true, force = true, rate = 1, start = 0, end = 0, freshSkin = true) {
    if (!this.resComplete) return;
    this._sln!.setRate(rate);
    this._sln!.play(String(name), loop, force, start, end, freshSkin);
  }

  /** Plays all animations in turn, without end, from the one after the present one. */
  play() {
    this.$onStopped(this.$playNext);
    this.$playNext();
  }

  playOnce() {
    this.$onStopped(this.$tellStopped);
    this.$playIndex(Math.max(this._curIndex, 0));
  }

  /** Plays the animations from `first` to the last. */
  playAllAnimOnce(first = 0) {
    this.$onStopped(this.$playRest);
    this.$lastIndex = first;
    this.$playIndex(first);
  }

  playRandom(index = 0, _count = 5) {
    this.$playIndex(index);
  }

  setRate(rate = 1) {
    this.playSpeed = rate;
    this._sln?.setRate(rate);
  }
  getRate(): number {
    return this._sln?.getRate() ?? 1;
  }
  resetIndex(index = 0) {
    this._curIndex = index;
  }

  stop() {
    // A series would go on with the next animation.
    for (const series of [this.$playNext, this.$playRest]) this._sln?.off('stopped', this, series);
    this._sln?.stop();
  }
  paused() {
    this._sln?.paused();
  }
  resume() {
    this._sln?.resume();
  }
  /** A second pause, which `resume` does not end. */
  pausedOther() {
    this._sln?.pausedOther();
  }
  resumeOther() {
    this._sln?.resumeOther();
  }

  /** Drops the figure. */
  clear() {
    this._sln?.clearListeners('stopped').destroy();
    this._sln = null;
    this.resComplete = false;
    this.playSpeed = 1;
    this.loadCompleteHandler = null;
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.$letGoFile();
    this.clear();
    super.destroy(destroyChildren);
  }

  /** Goes back to the pool. */
  recover() {
    if (this.destroyed) return;
    if (this.$isPooled) {
      console.error('重复释放spine?');
      return;
    }
    this.$isPooled = true;
    this.$letGoFile();
    this.clearListeners('complete').clearListeners('stopped');
    this.priority = -1;
    this.removeSelf();
    this.clear();
    resetSprite(this);
    Pool.recover(SIGN, this);
  }

  private $takeFile(url: string) {
    // What was set before the first file, its speed for one, counts for that file.
    if (this._skUrl) {
      this.$letGoFile();
      this.clear();
    }
    this.name = url;
    if (this.priority === -1) this.priority = USUAL_PRIORITY;
    this._skUrl = url;
    addUse(url);
  }
  private $letGoFile() {
    if (!this._skUrl) return;
    withdraw(this._skUrl, this);
    dropUse(this._skUrl);
    this._skUrl = '';
  }

  private $build() {
    withdraw(this._skUrl, this);
    this._sln = Templet.dictionary[this._skUrl].buildArmature(0, this.timeType);
    this._sln.setRate(this.playSpeed);
    this.addChild(this._sln);
    this.resComplete = true;
    this._curIndex = 0;
    this.$tellReady();
  }

  private $tellReady() {
    if (this.autoPlay) this.playAnim();
    const { loadCompleteHandler } = this;
    this.loadCompleteHandler = null;
    loadCompleteHandler?.runWith([this]);
    this.event('complete', this);
  }

  /** What follows the end of an animation, until another way of playing is chosen. */
  private $onStopped(next: () => void) {
    for (const method of [this.$playNext, this.$playRest, this.$tellStopped]) this._sln?.off('stopped', this, method);
    this._sln?.on('stopped', this, next);
  }
  private $playIndex(index: number) {
    this._sln?.play(index, false);
  }
  private $playNext() {
    this._curIndex = this._curIndex + 1 < this.animNum ? this._curIndex + 1 : 0;
    this.$playIndex(this._curIndex);
  }
  private $playRest() {
    if (++this.$lastIndex < this.animNum) this.$playIndex(this.$lastIndex);
    else this.$tellStopped();
  }
  private $tellStopped() {
    this.event('stopped');
  }
}
ClassUtils.register(SIGN, GugeAni);
