import { guard } from '../core/fault';
import { Point } from '../core/geometry';
import { Timer, timer } from '../core/Timer';
import { Browser } from '../host/Browser';
import { ports } from '../render/port';
import { servers } from '../res/URL';
import { changedSprites } from './dirty';
import { pointer } from './pointer';
import { Sprite } from './Sprite';
import { fitScreen, type HorizontalAlign, type ScaleMode, type ScreenFit, type VerticalAlign } from './screenFit';
import { TouchManager } from './TouchManager';

/** Nobody sees a hidden page: it draws only every fifth frame, which keeps its picture from growing old. */
const HIDDEN_FRAMES_PER_DRAW = 5;

type FrameRate = 'fast' | 'slow' | 'mouse';

/** The root of everything shown, and its frame loop. */
export class Stage extends Sprite {
  /** How long after the last pointer move the frame rate "mouse" stays fast. */
  static FRAME_MOUSE_THREDHOLD = 2000;
  /** Records what the parts of each frame cost. */
  static s_debug = false;
  static s_debugCount = 120;
  static s_debugMouseCost: number[] = [];
  static s_debugTimerCost: number[] = [];
  static s_debugRenderCost: number[] = [];

  /** Base urls of the resource CDNs, first choice first. */
  static get CDN_LIST(): string[] | null {
    return servers.cdnList;
  }

  static set CDN_LIST(value: string[] | null) {
    servers.cdnList = value;
  }

  /** While set, only files of the version's file table load. */
  static get isEnter(): boolean {
    return servers.onlyListed;
  }

  static set isEnter(value: boolean) {
    servers.onlyListed = value;
  }

  /** Allows vibration. */
  suportShock = false;
  /** False while the page or the host is hidden. */
  pageVisible = true;

  private _frameRate: FrameRate = 'mouse';
  private design = { width: Browser.width, height: Browser.height };
  private screen = { width: Browser.width, height: Browser.height };
  private _scaleMode: ScaleMode = 'noscale';
  private _horizontalAlign: HorizontalAlign = 'left';
  private _verticalAlign: VerticalAlign = 'top';
  private _highResolution = false;
  private _bgColor = '#000000';
  private fit: ScreenFit | null = null;
  private isFitApplied = false;
  private _canvasWidth = 0;
  private _canvasHeight = 0;
  private frames = 0;
  private hasPageResized = false;
  private isStale = false;

  constructor() {
    super();
    this.name = 'stage';
    this.$setOnStage(true);
  }

  override get width(): number {
    return this.currentFit.width;
  }

  override set width(value: number) {
    this.setSize(value, this.design.height);
  }

  override get height(): number {
    return this.currentFit.height;
  }

  override set height(value: number) {
    this.setSize(this.design.width, value);
  }

  /** Stage units; the canvas follows in the next frame. */
  override setSize(width: number, height: number): this {
    this.design = { width, height };
    return this.refit();
  }

  /** The screen in device pixels. */
  setScreen(width: number, height: number) {
    this.screen = { width, height };
    this.refit();
  }

  /** "slow" runs every second frame, "mouse" is fast while the pointer is in use. The phone app's shell paces itself. */
  get frameRate(): FrameRate {
    return this._frameRate;
  }

  set frameRate(value: FrameRate) {
    this._frameRate = value;
    if (value === 'mouse') Browser.native?.setIdleThreshold?.(Stage.FRAME_MOUSE_THREDHOLD);
  }

  get scaleMode(): ScaleMode {
    return this._scaleMode;
  }

  set scaleMode(value: ScaleMode) {
    this._scaleMode = value;
    this.refit();
  }

  get horizontalAlign(): HorizontalAlign {
    return this._horizontalAlign;
  }

  set horizontalAlign(value: HorizontalAlign) {
    this._horizontalAlign = value;
    this.refit();
  }

  get verticalAlign(): VerticalAlign {
    return this._verticalAlign;
  }

  set verticalAlign(value: VerticalAlign) {
    this._verticalAlign = value;
    this.refit();
  }

  /** Draws a mini game at the device's resolution; pages always do. */
  get highResolution(): boolean {
    return this._highResolution;
  }

  set highResolution(value: boolean) {
    this._highResolution = value;
    this.refit();
  }

  /** Colour behind everything. */
  get bgColor(): string {
    return this._bgColor;
  }

  set bgColor(value: string) {
    this._bgColor = value;
    this._redraw();
  }

  get canvasWidth(): number {
    return this._canvasWidth;
  }

  get canvasHeight(): number {
    return this._canvasHeight;
  }

  /** Pixels of the page per stage unit: the length that a finger feels. */
  get canvasScaleX(): number {
    return this.currentFit.scale / Browser.pixelRatio;
  }

  get canvasScaleY(): number {
    return this.canvasScaleX;
  }

  override get mouseX(): number {
    return pointer.x;
  }

  override get mouseY(): number {
    return pointer.y;
  }

  /** The stage's point at a place of the page. */
  fromPage(pageX: number, pageY: number): Point {
    const { left, top, scale } = this.currentFit;
    const ratio = Browser.pixelRatio;
    return new Point((pageX * ratio - left) / scale, (pageY * ratio - top) / scale);
  }

  /** The place on the page of a point of the stage. */
  toPage(x: number, y: number): Point {
    const { left, top, scale } = this.currentFit;
    const ratio = Browser.pixelRatio;
    return new Point((x * scale + left) / ratio, (y * scale + top) / ratio);
  }

  /** The page changed its size: the next frame tells the listeners, once. */
  _onPageResize() {
    this.hasPageResized = true;
  }

  /** Has the next frame drawn though no sprite changed. */
  _redraw() {
    this.isStale = true;
  }

  /** One frame: input, timers, drawing. */
  loop() {
    this.frames++;
    const isVisible = this.pageVisible;
    if (isVisible && this.frames % 2 === 1 && this.isSlow()) return;
    const isProfiled = isVisible && Stage.s_debug;
    let begin = Browser.now();
    if (this.hasPageResized) this.resizeToPage();
    TouchManager.ins.update();
    if (isProfiled) begin = this.note(Stage.s_debugMouseCost, begin, 20, 'stage mouse cost too long:');
    Timer.s_totalTimerCount = 0;
    Timer.s_timerCount = 0;
    Timer.s_laterCount = 0;
    Timer.s_isClearHandlers = false;
    timer.update();
    if (isProfiled) begin = this.note(Stage.s_debugTimerCost, begin, 20, 'stage timer cost too long:', timerCounters);
    if (!isVisible && this.frames % HIDDEN_FRAMES_PER_DRAW !== 0) return;
    this.draw();
    if (isProfiled) this.note(Stage.s_debugRenderCost, begin, 25, 'stage render2 cost too long:');
  }

  private isSlow(): boolean {
    if (Browser.native) return false;
    if (this.frameRate !== 'mouse') return this.frameRate === 'slow';
    return Browser.now() - TouchManager.ins.lastMoveTime >= Stage.FRAME_MOUSE_THREDHOLD;
  }

  /** Nothing changed: the canvas keeps its picture. */
  private draw() {
    if (!this.isFitApplied) this.applyFit();
    if (changedSprites.length === 0 && !this.isStale) return;
    this.isStale = false;
    const changed = changedSprites.splice(0);
    guard(() => ports.renderer?.render(changed));
  }

  private get currentFit(): ScreenFit {
    this.fit ??= fitScreen(this._scaleMode, this.design, this.screen, this._horizontalAlign, this._verticalAlign);
    return this.fit;
  }

  private refit(): this {
    this.fit = null;
    this.isFitApplied = false;
    return this;
  }

  private applyFit() {
    this.isFitApplied = true;
    const fit = this.currentFit;
    this._canvasWidth = fit.canvasWidth;
    this._canvasHeight = fit.canvasHeight;
    ports.renderer?.resize(fit, this._highResolution);
    this._redraw();
  }

  private resizeToPage() {
    this.hasPageResized = false;
    Browser.measure();
    this.setScreen(Browser.width, Browser.height);
    guard(() => this.event('resize'));
  }

  /** Adds a part's cost to its list and tells of a slow one; gives the time at which the next part begins. */
  private note(costs: number[], begin: number, limit: number, message: string, details?: () => string): number {
    const now = Browser.now();
    if (costs.length > Stage.s_debugCount) costs.shift();
    costs.push(now - begin);
    if (now - begin > limit) console.info(message + (now - begin) + (details?.() ?? ''));
    return now;
  }
}

function timerCounters(): string {
  const { s_totalTimerCount, s_timerCount, s_laterCount, s_isClearHandlers } = Timer;
  return (
    ` s_totalTimerCount:${s_totalTimerCount} s_timerCount:${s_timerCount}` +
    ` s_laterCount:${s_laterCount} s_isClearHandlers:${s_isClearHandlers}`
  );
}

/** The one stage. */
export const stage = new Stage();
