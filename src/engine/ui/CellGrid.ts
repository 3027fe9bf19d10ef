import type { Event } from '../core/Event';
import { Rectangle } from '../core/geometry';
import type { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import type { ViewDescription } from '../core/ViewDescription';
import { Box } from './Box';
import { ScrollBar } from './ScrollBar';
import type { UIComponent } from './UIComponent';
import { View } from './View';

/** What cells are made from: their class, or the layout of one. */
export type ItemTemplate = (new () => UIComponent) | ViewDescription;

const CELL_EVENTS = ['mousedown', 'mouseup', 'click', 'rightclick', 'mouseover', 'mouseout'];

/** A grid of cells made from a template: as many as fit into view, with a scroll bar one line more. */
export abstract class CellGrid extends Box {
  /** Holds the cells. */
  declare content: Box;
  /** Runs once, when the cells of a layout have been made. */
  declare frameHandler: Handler | null;
  /** Above 0: the size of every new cell. */
  declare trueCellWidth: number;
  declare trueCellHeight: number;

  /** Lines run across a vertical list, and down a horizontal one. */
  declare protected $isVertical: boolean;
  /** From one line to the next. */
  declare protected $cellPitch: number;
  /** How much of the last visible line lies beyond the list's edge. */
  declare protected $cutOffPart: number;
  declare protected _cells: UIComponent[];
  /** Cells without a place, the next one to be used last. */
  declare protected _arr: UIComponent[];
  declare protected _cellWidth: number;
  declare protected _cellHeight: number;
  declare private _itemTemplate: ItemTemplate | null;
  declare private _repeatX: number;
  declare private _repeatY: number;
  declare private $fittingX: number;
  declare private $fittingY: number;
  declare private _spaceX: number;
  declare private _spaceY: number;
  declare protected _scrollBar: ScrollBar | null;
  declare protected _cacheContent: boolean;
  /** With `cacheContent`: the boxes of the lines made so far, and their number. */
  declare private $cacheBoxes: Box[];
  declare protected $madeLines: number;
  /** The size that the present layout is for; 0 is unset. */
  declare private $layoutWidth: number;
  declare private $layoutHeight: number;

  protected override $initFields() {
    super.$initFields();
    this.frameHandler = null;
    this.trueCellWidth = 0;
    this.trueCellHeight = 0;
    this.$isVertical = true;
    this.$cellPitch = 1;
    this.$cutOffPart = 0;
    this._cells = [];
    this._arr = [];
    this._cellWidth = 1;
    this._cellHeight = 1;
    this._itemTemplate = null;
    this._repeatX = 0;
    this._repeatY = 0;
    this.$fittingX = 1;
    this.$fittingY = 1;
    this._spaceX = 0;
    this._spaceY = 0;
    this._scrollBar = null;
    this._cacheContent = false;
    this.$cacheBoxes = [];
    this.$madeLines = 0;
    this.$layoutWidth = 0;
    this.$layoutHeight = 0;
  }

  protected override createChildren() {
    this.content = this.addChild(new Box());
  }

  get itemTemplate(): ItemTemplate | null {
    return this._itemTemplate;
  }

  set itemTemplate(value: ItemTemplate | null) {
    if (value === this._itemTemplate) return;
    this._itemTemplate = value;
    this.$takeCellsBack();
    this.$destroySpareCells();
    this.$layOutLater();
  }

  /** Columns; unset, as many as fit into the width. */
  get repeatX(): number {
    return this._repeatX || this.$fittingX;
  }

  set repeatX(value: number) {
    if (value === this._repeatX) return;
    this._repeatX = value;
    this.$layOutLater();
  }

  /** Rows; unset, as many as fit into the height. */
  get repeatY(): number {
    return this._repeatY || this.$fittingY;
  }

  set repeatY(value: number) {
    if (value === this._repeatY) return;
    this._repeatY = value;
    this.$layOutLater();
  }

  get spaceX(): number {
    return this._spaceX;
  }

  set spaceX(value: number) {
    if (value === this._spaceX) return;
    this._spaceX = value;
    this.$layOutLater();
  }

  get spaceY(): number {
    return this._spaceY;
  }

  set spaceY(value: number) {
    if (value === this._spaceY) return;
    this._spaceY = value;
    this.$layOutLater();
  }

  /** Makes the scroll bar. */
  get scrollDir(): 'none' | 'vertical' | 'horizontal' {
    if (!this.scrollBar) return 'none';
    return this.scrollBar.isVertical ? 'vertical' : 'horizontal';
  }

  set scrollDir(value: 'none' | 'vertical' | 'horizontal') {
    if (value === this.scrollDir) return;
    if (value === 'none') {
      this.scrollBar = null;
      return;
    }
    const bar = this.scrollBar ?? new ScrollBar();
    bar.isVertical = value === 'vertical';
    bar.right = bar.isVertical ? 0 : undefined;
    bar.bottom = bar.isVertical ? undefined : 0;
    this.scrollBar = bar;
    this.$layOutLater();
  }

  /** The bar given or made by `scrollDir`, else a child named "scrollBar". */
  get scrollBar(): ScrollBar | null {
    if (!this._scrollBar) {
      const child = this.getChildByName('scrollBar');
      if (child instanceof ScrollBar) this.scrollBar = child;
    }
    return this._scrollBar;
  }

  set scrollBar(value: ScrollBar | null) {
    if (value === this._scrollBar) return;
    this._scrollBar?.destroy();
    this._scrollBar = value;
    if (value) {
      value.name = 'scrollBar';
      value.on('change', this, this.onScrollBarChange);
      if (!value.parent) this.addChild(value);
    }
    this.$layOutLater();
  }

  /** Lines are made as they come into view and stay; for lists whose cells are costly to fill. */
  get cacheContent(): boolean {
    return this._cacheContent;
  }

  set cacheContent(value: boolean) {
    if (value === this._cacheContent) return;
    this._cacheContent = value;
    this.$layOutLater();
  }

  /** The cells made, in the order of the data that they show. */
  get cells(): readonly UIComponent[] {
    return this._cells;
  }

  /** Runs a pending layout now. */
  commitMeasure() {
    timer.runCallLater(this, this.changeCells);
  }

  /** Has every cell forget its data. */
  clearData() {
    for (const cell of [...this._cells, ...this._arr]) (cell as { clearData?(): void }).clearData?.();
  }

  override $sizeChanged() {
    super.$sizeChanged();
    const width = this.hasWidth ? this.width : 0;
    const height = this.hasHeight ? this.height : 0;
    if (width === this.$layoutWidth && height === this.$layoutHeight) return;
    this.$layoutWidth = width;
    this.$layoutHeight = height;
    this.$layOutLater();
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this._scrollBar?.destroy();
    this._scrollBar = null;
    super.destroy(destroyChildren);
    this.content.destroy();
    this.$destroySpareCells();
    this._cells = [];
    this.frameHandler = null;
    timer.clearAll(this);
  }

  /** Cells in one line. */
  protected get $perLine(): number {
    return this.$isVertical ? this.repeatX : this.repeatY;
  }

  protected get $visibleLines(): number {
    return this.$isVertical ? this.repeatY : this.repeatX;
  }

  protected $layOutLater() {
    if (!this.destroyed) timer.callLater(this, this.changeCells);
  }

  /** The layout: measures one cell, then makes as many as are needed. */
  protected changeCells() {
    timer.clear(this, this.changeCells);
    if (!this._itemTemplate || this.destroyed) return;
    this.$measureGrid();
    const { $visibleLines: visibleLines, $cellPitch: cellPitch, _scrollBar } = this;
    const size = this.$isVertical ? this.$layoutHeight : this.$layoutWidth;
    // A list that scrolls can be higher than the lines it was told to show.
    const linesInView = Math.max(visibleLines, Math.ceil((size + this.$lineSpace) / cellPitch));
    this.$makeCells(this.$perLine, _scrollBar ? linesInView + 1 : visibleLines);
  }

  protected $makeCells(numX: number, lines: number) {
    this._createItems(0, numX, lines);
  }

  /** Makes the cells of some lines; from line 0 on, in place of those that exist. */
  protected _createItems(startLine: number, numX: number, lines: number) {
    const box = this.$boxFor(startLine, lines);
    for (let line = startLine; line < startLine + lines; line++) {
      for (let column = 0; column < numX; column++) this.$addCell(line, column, numX, box);
    }
    this.$runFrameHandler();
  }

  /** Where the cells of these lines go. */
  protected $boxFor(startLine: number, lines: number): Box {
    if (startLine === 0 || !this._cacheContent) this.$takeCellsBack();
    this.$madeLines = startLine + lines;
    if (!this._cacheContent) return this.content;
    const box = this.content.addChild(new Box());
    box.cacheAs = 'normal';
    if (this.$isVertical) box.y = startLine * this.$cellPitch;
    else box.x = startLine * this.$cellPitch;
    this.$cacheBoxes.push(box);
    return box;
  }

  protected $addCell(line: number, column: number, numX: number, box: Box): UIComponent {
    const cell = this._arr.pop() ?? this.$newCell();
    const { $isVertical: isVertical, _cellWidth, _cellHeight } = this;
    cell.pos((isVertical ? column : line) * _cellWidth - box.x, (isVertical ? line : column) * _cellHeight - box.y);
    cell.name = `item${line * numX + column}`;
    box.addChild(cell);
    this._cells.push(cell);
    return cell;
  }

  /** A cell made from the template. */
  protected createItem(): UIComponent {
    const template = this._itemTemplate!;
    const cell: UIComponent = typeof template === 'function' ? new template() : View.createComp(template);
    if (this.trueCellWidth > 0) cell.width = this.trueCellWidth;
    if (this.trueCellHeight > 0) cell.height = this.trueCellHeight;
    return cell;
  }

  protected $runFrameHandler() {
    const { frameHandler } = this;
    this.frameHandler = null;
    frameHandler?.run();
  }

  /** The first line in view. */
  protected get $lineInView(): number {
    return Math.floor(Math.max(0, this._scrollBar?.value ?? 0) / this.$cellPitch);
  }

  /** Moves the visible region to the scroll value. */
  protected $moveContent() {
    const clip = this.content.scrollRect;
    if (!clip) return;
    const { isVertical, value } = this._scrollBar!;
    clip.x = isVertical ? 0 : value;
    clip.y = isVertical ? value : 0;
    this.content.scrollRect = clip;
  }

  protected $placeCell(cell: UIComponent, index: number) {
    const { $perLine: perLine, $isVertical: isVertical, _cellWidth, _cellHeight } = this;
    const line = Math.floor(index / perLine);
    const column = index % perLine;
    cell.pos((isVertical ? column : line) * _cellWidth, (isVertical ? line : column) * _cellHeight);
  }

  /** Runs when the scroll value has changed. */
  protected abstract onScrollBarChange(): void;

  /** Follows the scroll value without showing other data. */
  protected abstract onScrollBarChange2(): void;

  protected abstract onCellMouse(event: Event): void;

  private get $lineSpace(): number {
    return this.$isVertical ? this._spaceY : this._spaceX;
  }

  /** Takes all sizes from one cell and the list's own size. */
  private $measureGrid() {
    const bar = this.scrollBar;
    const { $layoutWidth: layoutWidth, $layoutHeight: layoutHeight, _spaceX, _spaceY, content } = this;
    if (this._cells.length + this._arr.length === 0) this._arr.push(this.$newCell());
    const cell = this._cells[0] ?? this._arr[0];
    this._cellWidth = cell.width + _spaceX || 1;
    this._cellHeight = cell.height + _spaceY || 1;
    this.$isVertical = bar ? bar.isVertical : this._repeatY !== 1;
    this.$fittingX = howMany(layoutWidth + _spaceX, this._cellWidth, bar !== null && !this.$isVertical);
    this.$fittingY = howMany(layoutHeight + _spaceY, this._cellHeight, bar !== null && this.$isVertical);
    this.$cellPitch = this.$isVertical ? this._cellHeight : this._cellWidth;
    content.width = layoutWidth || this.repeatX * this._cellWidth - _spaceX;
    content.height = layoutHeight || this.repeatY * this._cellHeight - _spaceY;
    const size = this.$isVertical ? content.height : content.width;
    this.$cutOffPart = this.$visibleLines * this.$cellPitch - this.$lineSpace - size;
    content.scrollRect = bar ? new Rectangle(0, 0, content.width, content.height) : null;
    if (!bar) return;
    if (bar.isVertical) bar.height = content.height;
    else bar.width = content.width;
    this.onScrollBarChange2();
  }

  /** Hidden until it has an item. */
  private $newCell(): UIComponent {
    const cell = this.createItem();
    cell.visible = false;
    for (const type of CELL_EVENTS) cell.on(type, this, this.onCellMouse);
    return cell;
  }

  /** The cells leave the display and wait; the former first one is used first. */
  private $takeCellsBack() {
    for (const cell of this._cells.reverse()) this._arr.push(cell.removeSelf());
    this._cells = [];
    for (const box of this.$cacheBoxes) box.destroy();
    this.$cacheBoxes = [];
    this.$madeLines = 0;
  }

  private $destroySpareCells() {
    for (const cell of this._arr) cell.destroy();
    this._arr = [];
  }
}

/** How many cells of a pitch a list shows; one that scrolls also counts the cell at its edge that is cut off. */
function howMany(size: number, pitch: number, isCutAtEdge: boolean): number {
  return Math.max(1, isCutAtEdge ? Math.ceil(size / pitch) : Math.floor(size / pitch));
}
