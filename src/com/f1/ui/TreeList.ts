import { Box, type Handler, Rectangle, ScrollBar, type UIComponent } from 'engine';

/** The share of the view that a turn of the wheel scrolls. */
const STEP_SHARE = 0.1;

export interface TreeCell extends UIComponent {
  /** Shows whether the rows below it are on show. */
  onOpen?(isOpen: boolean): void;
}

/** A row, and the rows below it. */
export class TreeListNode {
  childs: TreeListNode[] = [];
  /** The cell that shows it, once it has one. */
  cell: TreeCell | null = null;
  private _isOpen = false;

  constructor(
    public parent: TreeListNode | null = null,
    public data: any = null,
  ) {
    parent?.childs.push(this);
  }

  /** 0 for the root. */
  get deepth(): number {
    return this.parent ? this.parent.deepth + 1 : 0;
  }

  get isOpen(): boolean {
    return this._isOpen;
  }
  set isOpen(value: boolean) {
    this._isOpen = value;
    this.cell?.onOpen?.(value);
  }

  /** Everything below it, or only what is on show, from top to bottom. */
  rows(isOnlyShown: boolean): TreeListNode[] {
    return this.childs.flatMap((child) => [child, ...(isOnlyShown && !child.isOpen ? [] : child.rows(isOnlyShown))]);
  }

  dispose() {
    this.parent = null;
    this.childs = [];
    this.data = null;
    this.cell = null;
    this._isOpen = false;
  }
}

/** Rows that open and close the rows below them. Each depth has a cell class; cells are used again. */
export class TreeList extends Box {
  declare root: TreeListNode | null;
  /** By depth; the top rows have depth 1. */
  declare itemRenderClass: (new () => TreeCell)[];
  /** By depth: extra pixels after a closed row, and after an open one. */
  declare itemSpaces: number[];
  declare itemParentSpaces: number[];
  /** Whether taps do anything. */
  declare canClickCell: boolean;
  /** Rows up to this one run the click handler and do not open. */
  declare limitIdx: number;
  declare clickHandler: Handler | null;
  /** What the click handler gets, by row. */
  declare clickHandlerParam: unknown[];
  declare private $content: Box;
  declare private $bar: ScrollBar;
  declare private $pools: Map<new () => TreeCell, TreeCell[]>;
  /** The row that a tap has opened or closed last. */
  declare private $selectedRow: number;

  constructor(
    readonly showWidth: number,
    readonly showHight: number,
  ) {
    super();
    this.setSize(showWidth, showHight);
    this.$content.setSize(showWidth, showHight);
    this.$content.scrollRect = new Rectangle(0, 0, showWidth, showHight);
    this.$bar.height = showHight;
    this.$bar.scrollSize = showHight * STEP_SHARE;
  }

  protected override $initFields() {
    super.$initFields();
    this.root = null;
    this.itemRenderClass = [];
    this.itemSpaces = [];
    this.itemParentSpaces = [];
    this.canClickCell = true;
    this.limitIdx = -1;
    this.clickHandler = null;
    this.clickHandlerParam = [];
    this.$pools = new Map();
    this.$selectedRow = -1;
  }

  protected override createChildren() {
    this.$content = this.addChild(new Box());
    this.$content.mouseEnabled = true;
    this.$bar = this.addChild(new ScrollBar());
    this.$bar.name = 'scrollBar';
    this.$bar.right = 0;
    this.$bar.target = this.$content;
  }

  protected override initialize() {
    this.$bar.on('change', this, this.$moveContent);
  }

  get scrollBar(): ScrollBar {
    return this.$bar;
  }

  /** Two levels: each list has the data of a top row, then that of the rows below it. */
  set array(lists: readonly (readonly any[])[]) {
    const root = this.$renewRoot();
    for (const [top, ...below] of lists) {
      const node = new TreeListNode(root, top);
      for (const data of below) new TreeListNode(node, data);
    }
    this.renderItems();
  }

  /** Any number of levels: the items of an element that is a list become the rows below it. */
  set arrayStatic(list: readonly any[]) {
    this.parseBranch(list, this.$renewRoot());
    this.renderItems();
  }

  parseBranch(list: readonly any[], node: TreeListNode) {
    for (const data of list) {
      const child = new TreeListNode(node, data);
      if (Array.isArray(data)) this.parseBranch(data, child);
    }
  }

  openOneNode(node: TreeListNode | null, isOpen = true) {
    if (!node) return;
    if (this.root?.rows(false).includes(node)) node.isOpen = isOpen;
    this.renderItems();
  }

  /** The path has the place of a node in each level, from the top. */
  openOneNodeByIndex(path: readonly number[], isOpen = true) {
    this.openOneNode(this.getNodeByIndex(path), isOpen);
  }
  getNodeByIndex(path: readonly number[]): TreeListNode | null {
    if (path.length === 0) return null;
    return path.reduce<TreeListNode | null>((node, place) => node?.childs[place] ?? null, this.root);
  }

  /** Shows the rows anew, and the one tapped last at the top. */
  renderItems() {
    this.$content.removeChildren();
    let y = 0;
    let goal: number | undefined;
    this.root?.rows(true).forEach((node, row) => {
      if (row > 0 && row === this.$selectedRow) goal = y;
      const cell = this.$cellOf(node);
      cell.y = y;
      cell.on('click', this, this.onClickCell, [node, row]);
      this.$content.addChild(cell);
      node.isOpen = node.isOpen;
      const spaces = node.isOpen ? this.itemParentSpaces : this.itemSpaces;
      y += cell.height + (spaces[node.deepth] ?? 0);
    });
    this.$content.height = Math.max(y, this.showHight);
    this.resetBar(goal);
  }

  /** Fits the scroll bar to the content. */
  resetBar(y = this.$bar.value) {
    const { height } = this.$content;
    this.$bar.thumbRatio = this.showHight / height;
    this.$bar.setRange(0, height - this.showHight, y);
  }

  /** A cell for a row of this depth. */
  getCellByDeepth(depth: number): TreeCell {
    const CellClass = this.itemRenderClass[depth];
    return this.$pools.get(CellClass)?.pop() ?? new CellClass();
  }

  /** Takes all cells off the rows and forgets these. */
  recoverCells() {
    for (const node of this.root?.rows(false).reverse() ?? []) {
      const CellClass = this.itemRenderClass[node.deepth];
      if (CellClass && node.cell) {
        const pool = this.$pools.get(CellClass) ?? [];
        pool.push(node.cell.removeSelf());
        this.$pools.set(CellClass, pool);
      }
      node.dispose();
    }
  }

  onClickCell(node: TreeListNode, row: number) {
    if (!this.canClickCell) return;
    if (row <= this.limitIdx) {
      this.clickHandler?.runWith(this.clickHandlerParam[row]);
      return;
    }
    this.$selectedRow = row;
    this.openOneNode(node, !node.isOpen);
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.recoverCells();
    for (const cell of [...this.$pools.values()].flat()) cell.destroy();
    this.$pools.clear();
    this.itemRenderClass = [];
    this.root?.dispose();
    this.root = null;
    this.$bar.destroy();
    this.$content.destroy();
    this.clickHandler = null;
    this.$selectedRow = -1;
    this.clickHandlerParam = [];
    super.destroy(destroyChildren);
  }

  private $renewRoot(): TreeListNode {
    this.recoverCells();
    this.root = new TreeListNode();
    return this.root;
  }

  private $cellOf(node: TreeListNode): TreeCell {
    if (!node.cell) {
      node.cell = this.getCellByDeepth(node.deepth);
      node.cell.dataSource = node.data;
    }
    return node.cell;
  }

  private $moveContent() {
    this.$content.scrollRect = new Rectangle(0, this.$bar.value, this.showWidth, this.showHight);
  }
}
