import type { Event } from '../core/Event';
import { faults } from '../core/fault';
import type { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import type { Sprite } from '../display/Sprite';
import { Button } from './Button';
import { CellGrid } from './CellGrid';
import type { ScrollBar } from './ScrollBar';
import type { UIComponent } from './UIComponent';

/** A grid whose cells show a list of data. Cells that scroll out at one edge come back at the other with new data. */
export class CellList extends CellGrid {
  /** Gets (cell, index) of each cell that shows new data. */
  declare renderHandler: Handler | null;
  /** Gets (event, index) of each pointer event of a cell. */
  declare mouseHandler: Handler | null;
  /** Gets the index that was selected. */
  declare selectHandler: Handler | null;
  /** A click selects. */
  declare selectEnable: boolean;
  /** New data ends coasting. */
  declare isNeedResetScroll: boolean;
  /** The pointer over a cell changes its look. */
  declare isNeedMove: boolean;
  /** How many views the data fills. */
  declare totalPage: number;
  declare protected _array: any[] | null;
  declare protected _startIndex: number;
  declare protected _isCanClick: boolean;
  declare private _selectedIndex: number;
  /** The list has scrolled on since the last press. */
  declare private $isMoved: boolean;
  declare private $isRendering: boolean;

  protected override $initFields() {
    super.$initFields();
    this.renderHandler = null;
    this.mouseHandler = null;
    this.selectHandler = null;
    this.selectEnable = false;
    this.isNeedResetScroll = true;
    this.isNeedMove = true;
    this.totalPage = 0;
    this._array = null;
    this._startIndex = 0;
    this._isCanClick = true;
    this._selectedIndex = -1;
    this.$isMoved = false;
    this.$isRendering = false;
  }

  get array(): any[] | null {
    return this._array;
  }

  set array(value: any[] | null) {
    this.$takeData(value ?? []);
  }

  get length(): number {
    return this._array?.length ?? 0;
  }

  getItem(index: number): any {
    return this._array?.[index] ?? null;
  }

  setItem(index: number, item: any) {
    if (!this._array || index < 0 || index >= this._array.length) return;
    this._array[index] = item;
    const cell = this.cellAt(index);
    if (!cell) return;
    this.renderItem(cell, index);
    this.$changeSelectStatus();
  }

  /** The cell that shows an item, or null. */
  cellAt(index: number): UIComponent | null {
    return this._cells[index - this._startIndex] ?? null;
  }

  /** Index of the first item shown. */
  get startIndex(): number {
    return this._startIndex;
  }

  set startIndex(value: number) {
    this._startIndex = Math.max(0, value);
    this.$renderLater();
  }

  get selectedIndex(): number {
    return this._selectedIndex;
  }

  set selectedIndex(value: number) {
    if (value === this._selectedIndex) return;
    const before = this.cellAt(this._selectedIndex);
    if (before) mark(before, false);
    this._selectedIndex = value;
    this.$changeSelectStatus();
    this.onIndexChange(value);
  }

  /** False: the next pointer event of a cell is ignored. */
  set isCanClick(value: boolean) {
    this._isCanClick = value;
  }

  override get dataSource(): any {
    return super.dataSource;
  }

  /** A list is the data, a number the selected index. */
  override set dataSource(value: any) {
    if (!Array.isArray(value) && typeof value !== 'number') {
      super.dataSource = value;
      return;
    }
    this._dataSource = value;
    if (typeof value === 'number') this.selectedIndex = value;
    else this.array = value;
  }

  /** Brings an item to the start of the view, as far as the data reaches. */
  scrollTo(index: number) {
    this.commitMeasure();
    const bar = this._scrollBar;
    if (!bar) {
      this.startIndex = index;
      return;
    }
    bar.stopMotion();
    bar.value = Math.floor(index / this.$perLine) * this.$cellPitch;
  }

  /** Shows the data anew, also when its length has changed. */
  refresh() {
    if (this._array) this.array = this._array;
  }

  override destroy(destroyChildren = true) {
    super.destroy(destroyChildren);
    this._array = null;
    this.renderHandler = null;
    this.mouseHandler = null;
    this.selectHandler = null;
  }

  protected $takeData(data: any[]) {
    this.commitMeasure();
    this._array = data;
    this.checkScroll();
  }

  protected override $makeCells(numX: number, lines: number) {
    super.$makeCells(numX, lines);
    if (!this._array) return;
    this.array = this._array;
    timer.runCallLater(this, this.renderItems);
  }

  /** Shows data in cells `from` up to `to`, or in all. */
  protected renderItems(from = 0, to = 0) {
    for (let i = from; i < (to || this._cells.length) && this._cells[i]; i++) {
      this.renderItem(this._cells[i], this._startIndex + i);
    }
    this.$changeSelectStatus();
  }

  /** Shows an item in a cell; a cell without an item is hidden. */
  protected renderItem(cell: UIComponent, index: number) {
    const hasItem = index >= 0 && index < this.length;
    cell.visible = hasItem;
    if (!hasItem) {
      cell.dataSource = null;
      return;
    }
    if (this._scrollBar && !this._cacheContent) this.$placeCell(cell, index);
    const isNested = this.$isRendering;
    this.$isRendering = true;
    try {
      cell.dataSource = this._array![index];
      this.event('render', [cell, index]);
      this.renderHandler?.runWith([cell, index]);
    } catch (error) {
      // One faulty row must not leave the others empty.
      faults.report(error);
    }
    this.$isRendering = isNested;
  }

  /** The look of the selected cell, and of no other. */
  protected $changeSelectStatus() {
    const { _cells, _startIndex, _selectedIndex, selectEnable } = this;
    for (let i = 0; i < _cells.length; i++) {
      // Buttons of a list that selects nothing belong to its owner.
      if (_cells[i] instanceof Button && !selectEnable && _selectedIndex < 0) continue;
      mark(_cells[i], _startIndex + i === _selectedIndex);
    }
  }

  protected onIndexChange(index: number) {
    this.event('change');
    this.selectHandler?.runWith(index);
    // Render handlers may show the selection.
    this.$renderLater();
  }

  /** After each change of the data: pages, selection, first item and scroll range. */
  protected checkScroll() {
    const { length, repeatX, repeatY } = this;
    this.totalPage = Math.ceil(length / (repeatX * repeatY));
    if (this._selectedIndex >= length) this.selectedIndex = length - 1;
    const lastPage = Math.max(0, this.totalPage - 1) * repeatX * repeatY;
    this.startIndex = this._scrollBar ? this._startIndex : Math.min(this._startIndex, lastPage);
    if (this._scrollBar) this.resetScrollBar(this._scrollBar);
    this.$makeMissingLines();
  }

  protected resetScrollBar(bar: ScrollBar) {
    if (this.isNeedResetScroll) bar.stopMotion();
    const { $cellPitch: cellPitch, $cutOffPart: cutOffPart, $visibleLines: visibleLines } = this;
    const lines = Math.ceil(this.length / this.$perLine);
    if (this.totalPage + (cutOffPart > 0 ? 1 : 0) > 1) {
      bar.scrollSize = cellPitch;
      bar.thumbRatio = Math.min(1, visibleLines / lines);
      bar.setRange(0, (lines - visibleLines) * cellPitch + cutOffPart, bar.value);
    } else bar.setRange(0, 0, 0);
    bar.target = this.content;
  }

  protected override onScrollBarChange() {
    if (this._cacheContent) this.$makeMissingLines();
    else this.$showFromLine(this.$lineInView);
    this.$moveContent();
  }

  /** Follows the scroll bar without showing other data. */
  protected override onScrollBarChange2() {
    if (!this._scrollBar) return;
    const start = this._cacheContent ? 0 : this.$lineInView * this.$perLine;
    if (start !== this._startIndex) this.$isMoved = true;
    this._startIndex = start;
    this.$moveContent();
  }

  /** Moves the cells that left one edge to the other. */
  protected $showFromLine(line: number) {
    const { _cells } = this;
    const start = line * this.$perLine;
    const moved = start - this._startIndex;
    if (moved === 0) return;
    const count = Math.min(Math.abs(moved), _cells.length);
    const kept = _cells.length - count;
    if (moved > 0) _cells.push(..._cells.splice(0, count));
    else _cells.unshift(..._cells.splice(kept));
    this._startIndex = start;
    this.$isMoved = true;
    const first = moved > 0 ? kept : 0;
    for (let i = first; i < first + count && _cells[i]; i++) this.renderItem(_cells[i], this._startIndex + i);
    this.$changeSelectStatus();
  }

  /** With `cacheContent`: the lines that have come into view. */
  protected $makeMissingLines() {
    if (!this._cacheContent || !this.$madeLines) return;
    const dataLines = Math.ceil(this.length / this.$perLine);
    const missing = Math.min(dataLines, this.$lineInView + this.$visibleLines + 1) - this.$madeLines;
    if (missing <= 0) return;
    const first = this._cells.length;
    this._createItems(this.$madeLines, this.$perLine, missing);
    this.renderItems(first, this._cells.length);
  }

  protected override onCellMouse(event: Event) {
    if (!this._isCanClick) {
      this._isCanClick = true;
      return;
    }
    const { type, currentTarget } = event;
    const cell: UIComponent = currentTarget;
    if (type === 'mousedown') this.$isMoved = false;
    const position = this._cells.indexOf(cell);
    if (position < 0) return;
    const index = this._startIndex + position;
    if (type === 'click' || type === 'rightclick') {
      if (this.selectEnable && !this.$isMoved) this.selectedIndex = index;
      else showTouched(cell, true);
    } else if (type === 'mouseover' || type === 'mouseout') {
      if (this.isNeedMove && index !== this._selectedIndex) showTouched(cell, type === 'mouseover');
    }
    this.mouseHandler?.runWith([event, index]);
  }

  /** A render handler that always sets new data would keep the frame from ending: its cells follow in the next one. */
  private $renderLater() {
    if (this.$isRendering) timer.frameOnce(1, this, this.renderItems, null, true, true);
    else timer.callLater(this, this.renderItems);
  }
}

function mark(cell: UIComponent, isMarked: boolean) {
  const sign = cell instanceof Button ? null : (cell.getChildByName('marked') as Sprite | null);
  if (cell instanceof Button) cell.selected = isMarked;
  else if (sign) sign.visible = isMarked;
}

/** Buttons show by themselves that they are touched, and a selected one would take no more clicks. */
function showTouched(cell: UIComponent, isTouched: boolean) {
  if (!(cell instanceof Button)) mark(cell, isTouched);
}
