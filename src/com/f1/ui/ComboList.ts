import { type Handler, List, type ScrollBar, type UIComponent } from 'engine';

/** A list whose selected row unfolds a box with details beside it. A tap on that row folds it again. */
export class ComboList extends List {
  /** Runs at each change of the selection, before anybody else hears of it. */
  declare updateHandler: Handler | null;
  /** The box goes before the selected row, not after it. */
  declare isFont: boolean;
  /** The rows stay where they are, whatever the scroll bar says. */
  declare stopMouse: boolean;
  declare private $combox: UIComponent | null;

  protected override $initFields() {
    super.$initFields();
    this.updateHandler = null;
    this.isFont = false;
    this.stopMouse = false;
    this.$combox = null;
    // Rows that move with the box cannot come one by one.
    this._isFraming = false;
  }

  /** The box with the details. Without one the list shows nothing. */
  get combox(): UIComponent | null {
    return this.$combox;
  }
  set combox(box: UIComponent | null) {
    if (box === this.$combox) return;
    this.$combox?.off('resize', this, this.$arrange).removeSelf();
    this.$combox = box;
    box?.on('resize', this, this.$arrange);
    if (box) this.$arrange();
  }

  setComboxSize(width: number, height: number) {
    this.$combox?.setSize(width, height);
    this.$arrange();
  }

  override get selectedIndex(): number {
    return super.selectedIndex;
  }
  /** Selecting the selected row folds it. */
  override set selectedIndex(index: number) {
    super.selectedIndex = index === super.selectedIndex ? -1 : index;
  }

  /** Selects a row that may be unfolded already. */
  forceSelect(index: number) {
    if (index === this.selectedIndex) this.onIndexChange(index);
    else super.selectedIndex = index;
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.$combox?.destroy();
    this.$combox = null;
    this.updateHandler = null;
    super.destroy(destroyChildren);
  }

  protected override onIndexChange(index: number) {
    if (this._scrollBar) this.resetScrollBar(this._scrollBar);
    if (this.$combox) this.updateHandler?.run();
    this.event('change');
    this.selectHandler?.runWith(index);
    this.renderItems();
    this.$showSelected();
  }

  protected override renderItems(from = 0, to = 0) {
    if (!this.$combox) return;
    this.$placeCombox(this.$combox);
    // A box that folds or shrinks above the view changes which rows are in it.
    if (this._scrollBar && !this._cacheContent && !this.stopMouse) this.$showFromLine(this.$lineInView);
    super.renderItems(from, to);
  }

  protected override renderItem(cell: UIComponent, index: number) {
    if (!this.$combox) return;
    if (!this._scrollBar && !this._cacheContent) this.$placeCell(cell, index);
    super.renderItem(cell, index);
  }

  /** Rows behind the box make room for it. */
  protected override $placeCell(cell: UIComponent, index: number) {
    super.$placeCell(cell, index);
    if (this.$lineOf(index) * this.$cellPitch < this.$boxPlace) return;
    if (this.$isVertical) cell.y += this.$boxSize;
    else cell.x += this.$boxSize;
  }

  protected override resetScrollBar(bar: ScrollBar) {
    bar.stopMotion();
    const lines = Math.ceil(this.length / this.$perLine);
    const hidden = (lines - this.$visibleLines) * this.$cellPitch + this.$cutOffPart + this.$boxSize;
    bar.scrollSize = this.$cellPitch;
    bar.thumbRatio = Math.min(1, this.$visibleLines / lines);
    bar.setRange(0, Math.max(hidden, 0), bar.value);
    bar.target = this.content;
  }

  protected override onScrollBarChange() {
    if (!this.stopMouse) super.onScrollBarChange();
  }

  /** The box is no line: scrolling past it passes none. */
  protected override get $lineInView(): number {
    const value = Math.max(0, this._scrollBar?.value ?? 0);
    const passed = Math.min(Math.max(value - this.$boxPlace, 0), this.$boxSize);
    return Math.floor((value - passed) / this.$cellPitch);
  }

  private $lineOf(index: number): number {
    return Math.floor(index / this.$perLine);
  }

  /** Where the box begins, and how far it reaches along the way of scrolling; 0 while the list is folded. */
  private get $boxPlace(): number {
    return (this.$lineOf(this.selectedIndex) + (this.isFont ? 0 : 1)) * this.$cellPitch;
  }
  private get $boxSize(): number {
    if (!this.$combox || this.selectedIndex < 0) return 0;
    return this.$isVertical ? this.$combox.height : this.$combox.width;
  }

  private $placeCombox(box: UIComponent) {
    const isShown = this.selectedIndex >= 0;
    const place = isShown ? this.$boxPlace : -(this.$isVertical ? box.height : box.width);
    if (this.$isVertical) box.y = place;
    else box.x = place;
    if (!isShown) box.removeSelf();
    else if (this.content.getChildAt(0) !== box) this.content.addChildAt(box, 0);
  }

  /** Scrolls as far as it takes to see the selected row with its box. */
  private $showSelected() {
    const bar = this._scrollBar;
    if (!bar || this.selectedIndex < 0) return;
    const start = this.$lineOf(this.selectedIndex) * this.$cellPitch;
    const rowSize = this.$cellPitch - (this.$isVertical ? this.spaceY : this.spaceX);
    const viewSize = this.$isVertical ? this.content.height : this.content.width;
    if (start < bar.value) bar.value = start;
    bar.value = Math.max(bar.value, start + rowSize + this.$boxSize - viewSize);
  }

  private $arrange() {
    this.commitMeasure();
    if (this._scrollBar) this.resetScrollBar(this._scrollBar);
    this.renderItems();
  }
}
