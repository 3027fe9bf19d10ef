import { timer } from '../core/Timer';
import { Tween } from '../core/Tween';
import type { Box } from './Box';
import { CellList } from './CellList';
import type { UIComponent } from './UIComponent';
import { View } from './View';

const GROW_MS = 200;

/**
 * A list whose first filling is spread over frames: from two frames after it has both data and a place on the stage,
 * one line comes a frame, or one cell in lists of a single line.
 */
export class List extends CellList {
  /** False: no list builds over frames. */
  static isTestFrame = true;
  /** Further frames before the first step. */
  static testFrameFirstInt = 1;
  /** Unless -1: frames between the steps of all lists. */
  static testFrameInt = -1;
  /** Logs each step, stop and scroll change. */
  static testFramePrint = false;

  /** 1: cells that are built over frames grow in. */
  declare frameEffType: number;
  /** Only the first showing builds over frames. */
  declare isFirstOpenFrame: boolean;
  /** How many times the list was put on the stage. */
  declare openTimes: number;

  declare protected _isFraming: boolean;
  /** Armed for a build, or in one. */
  declare protected _onOpenFrame: boolean;
  /** A build is running. */
  declare protected _isFrame: boolean;
  declare protected _frame: number;
  /** Data was set since the last build ended. */
  declare protected _isSetArray: boolean;
  /** Cells per line and lines of the running build. */
  declare protected _numX: number;
  declare protected _numY: number;
  /** The running build makes a whole line a step. */
  declare protected isLine: boolean;
  /** The next step: number of a line, or of a cell. */
  declare protected _proInt: number;
  /** Takes the cells of the running build. */
  declare protected _box: Box;
  /** Index of the first item that the build shows. */
  declare protected _startIndex1: number;

  protected override $initFields() {
    super.$initFields();
    this.frameEffType = 0;
    this.isFirstOpenFrame = true;
    this.openTimes = 0;
    this._isFraming = true;
    this._onOpenFrame = false;
    this._isFrame = false;
    this._frame = 1;
    this._isSetArray = false;
    this._numX = 0;
    this._numY = 0;
    this.isLine = false;
    this._proInt = 0;
    this._startIndex1 = 0;
  }

  protected override initialize() {
    super.initialize();
    this.on('display', this, this.setFrame);
    this.on('undisplay', this, this.removeDisplay);
  }

  /** True also arms the list for its next data; false has it make all cells at once. */
  set isFraming(value: boolean) {
    if (!value) this._stopFrameAll();
    this._isFraming = value;
    this._onOpenFrame = value;
  }

  get isFrame(): boolean {
    return this._isFraming && List.isTestFrame;
  }

  get isFirstFrame(): boolean {
    return !this.isFirstOpenFrame || this.openTimes === 1;
  }

  /** Frames between two steps. */
  get frame(): number {
    return List.testFrameInt !== -1 ? List.testFrameInt : this._frame;
  }

  set frame(value: number) {
    this._frame = value;
  }

  /** The data reaches the cells through a build. */
  isFrameOpen(): boolean {
    return this.isFrame && this._onOpenFrame && this._isSetArray;
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.off('display', this, this.setFrame);
    this.off('undisplay', this, this.removeDisplay);
    this.clearFrame();
    this._isFrame = false;
    super.destroy(destroyChildren);
  }

  protected setFrame() {
    this.openTimes++;
    if (!this.isFrame || !this.isFirstFrame) return;
    this._onOpenFrame = true;
    if (this._isSetArray && this._array) this.changeCells();
  }

  protected removeDisplay() {
    this._stopFrameAll();
    if (!this.isFirstOpenFrame) return;
    this.off('display', this, this.setFrame);
    this.off('undisplay', this, this.removeDisplay);
  }

  protected override $takeData(data: any[]) {
    this._isSetArray = true;
    if (this._isFrame) this._stopFrameAll();
    if (!this.isFrameOpen()) {
      super.$takeData(data);
      return;
    }
    this.$layOutLater();
    this._array = data;
    this.commitMeasure();
    this.checkScroll();
  }

  protected override $makeCells(numX: number, lines: number) {
    if (!this.isFrameOpen()) super.$makeCells(numX, lines);
    else if (this._array) this._createItems(0, numX, lines);
  }

  protected override _createItems(startLine: number, numX: number, lines: number) {
    if (!this.isFrameOpen()) {
      super._createItems(startLine, numX, lines);
      return;
    }
    this._numX = numX;
    this._numY = lines;
    this._proInt = startLine * numX;
    this._box = this.$boxFor(startLine, lines);
    this._startIndex1 = this._startIndex;
    this._isFrame = true;
    this.completeFrame(false);
  }

  /** Starts the steps of a build: now, all in a row, or in a while. */
  protected completeFrame(isImmediate = true) {
    this.clearFrame();
    this.isLine = this._numX !== 1 && this._numY !== 1;
    const step = this.isLine ? this._frameCreateItemsLine : this._frameCreateItems;
    if (isImmediate) step.call(this);
    else timer.frameOnce(this.frame + List.testFrameFirstInt, this, step);
  }

  /** Cancels what a build has scheduled. */
  protected clearFrame() {
    timer.clear(this, this._frameCreateItems);
    timer.clear(this, this._frameCreateItemsLine);
    // Whoever cancels the steps renders all cells anew; by then these may show other items.
    timer.clear(this, this.renderItem);
    timer.clear(this, this.renderItems2);
  }

  /** The next cell of a build. */
  protected _frameCreateItems() {
    if (this._frameCreateEndCheck()) return;
    this._isFrame = true;
    this._frameCreateItem(Math.floor(this._proInt / this._numX), this._proInt % this._numX, this._proInt);
    this._proInt++;
    this.$nextStep(this._frameCreateItems);
  }

  /** The next line of a build. */
  protected _frameCreateItemsLine() {
    if (this._frameCreateEndCheck()) return;
    this._isFrame = true;
    const first = this._proInt * this._numX;
    for (let column = 0; column < this._numX; column++) {
      this._frameCreateItem(this._proInt, column, first + column, true);
    }
    // Whoever makes the rest at once renders all, perhaps from another item on.
    if (this._onOpenFrame) {
      timer.runCallLater(this, this.renderItems2);
      timer.callLater(this, this.renderItems2, [first, first + this._numX]);
    }
    this._proInt++;
    this.$nextStep(this._frameCreateItemsLine);
  }

  protected _frameCreateItem(line: number, column: number, step: number, isWholeLine = false) {
    const cell = this.$addCell(line, column, this._numX, this._box);
    this.$trace('cell', step);
    if (!this._onOpenFrame) return;
    this.playTween(cell);
    if (isWholeLine) return;
    timer.runCallLater(this, this.renderItem);
    timer.callLater(this, this.renderItem, [cell, this._startIndex1 + step]);
  }

  /** Ends a build that has made all its cells. */
  protected _frameCreateEndCheck(): boolean {
    if (this._proInt < (this.isLine ? this._numY : this._numX * this._numY)) return false;
    this._isFrame = false;
    // Before the handler runs, so that data which it sets shows the ordinary way.
    this._onOpenFrame = false;
    this.$runFrameHandler();
    if (this.destroyed) return true;
    this.checkScroll();
    this.$changeSelectStatus();
    this._isSetArray = false;
    return true;
  }

  /** Makes the rest of a running build at once, then lays the list out the ordinary way. */
  protected _stopFrameAll() {
    if (!this._isFrame || !this._onOpenFrame) return;
    this.$trace('stop', this._proInt);
    this._onOpenFrame = false;
    this.completeFrame();
    this.renderItems(0, Math.min(this._cells.length, this.length));
    this._isFrame = false;
    this.$layOutLater();
  }

  /** Shows the data of a build in cells `from` up to `to`, or in all. */
  protected renderItems2(from = 0, to = 0) {
    for (let i = from; i < (to || this._cells.length) && this._cells[i]; i++) {
      this.renderItem(this._cells[i], this._startIndex1 + i);
    }
  }

  protected playTween(cell: UIComponent) {
    if (this.frameEffType !== 1) return;
    cell.scale(0, 0);
    Tween.to(cell, { scaleX: 1, scaleY: 1 }, GROW_MS);
  }

  protected override renderItems(from = 0, to = 0) {
    if (!this.isFrameOpen()) super.renderItems(from, to);
  }

  protected override $makeMissingLines() {
    if (!this.isFrameOpen()) super.$makeMissingLines();
  }

  protected override onScrollBarChange() {
    this.$trace('scroll', this.scrollBar!.value);
    if (this.scrollBar!.value !== 0) this._stopFrameAll();
    if (this._isFrame) this.changeCells();
    else super.onScrollBarChange();
  }

  private $nextStep(step: () => void) {
    if (this._onOpenFrame) timer.frameOnce(this.frame, this, step);
    else step.call(this);
  }

  private $trace(what: string, value: number) {
    if (List.testFramePrint) console.info(`list ${this.name} ${what}: ${value}`);
  }
}

View.registerComponent('List', List);
