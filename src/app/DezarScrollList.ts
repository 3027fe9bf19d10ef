import { type Callback, type Sprite, stage, timer, toFunction } from 'engine';
import { type CurvePoint, DezarSpline } from './DezarSpline';

/** What the carousel asks of its cells. */
export interface CarouselCell extends Sprite {
  /** The slot that the cell shows; -1 while it waits to be used again. */
  _splineIdx: number;
  dataSource: unknown;
  /** When there is one, it is given the cell's distance from the middle, 0 to 0.5. */
  tweenIndex?: number;
  clear?(): void;
}

/** A value on its way to a target, as on a spring that never swings past it. */
export interface Spring {
  current: number;
  target: number;
  currentVelocity?: number;
  /** Seconds that the way takes, more or less. */
  smoothTime?: number;
  maxSpeed?: number;
  /** Seconds since the last step. */
  deltaTime: number;
}

/** A slot counts as inside when it misses the end of the curve by no more than this share of a slot. */
const SLACK = 0.00001;
/** Cells nearer to the middle than this stand in front. */
const FRONT = 0.25;
/** How far a pointer moves the carousel along the whole curve, in units of the scroll area. */
const TRACK_LENGTH = 1000;
/** Slower than this the carousel rests; nearer than this it has arrived. */
const REST = 0.001;
const ARRIVED = 0.00001;

/**
 * A carousel on a curve through marker points: the data repeats endlessly, and a drag settles on a slot. Positions on
 * the curve run from 0 to 1. The scroll area raises "EVENT_MOVE_COMPLETE" whenever the cells have been placed, and
 * "EVENT_MOVE_COMPLETE1" when they have come to rest.
 */
export class DezarScrollList<Cell extends CarouselCell = CarouselCell> {
  /** How far a pointer may stray before it drags. */
  static readonly SCROLL_THRESHOLD = 15;
  /** No position to go to. */
  static readonly Invaild_Pos = -99999;

  /** The cell nearest to the middle. */
  centerItem: Cell | null = null;

  private scrollArea!: Sprite;
  private backLayer!: Sprite;
  private frontLayer!: Sprite;
  private cellKind!: new () => Cell;
  private isMouseOn = false;

  private m_pts: CurvePoint[] = [];
  private m_visibleCount = 0;
  /** Where slot 0 stands. */
  private m_curPos = 0;
  private lastSet: [index: number, pos: number] = [0, 0];
  private _array: readonly unknown[] = [];
  private shown: Cell[] = [];
  private pool: Cell[] = [];

  private focus = DezarScrollList.Invaild_Pos;
  private onFocused: Callback | null = null;
  private readonly spring = { current: 0, target: 0, currentVelocity: 0, smoothTime: 0.1, deltaTime: 0 };
  private isDragging = false;
  private dragScale = 1;
  private pressX = 0;
  private lastX = 0;
  private previousPos = 0;

  /** The markers' places make the curve. Cells are shown on the front layer near its middle, else on the back layer. */
  init(
    scrollArea: Sprite,
    markers: Sprite,
    backLayer: Sprite,
    frontLayer: Sprite,
    cellKind: new () => Cell,
    isMouseOn: boolean,
  ) {
    this.scrollArea = scrollArea;
    this.backLayer = backLayer;
    this.frontLayer = frontLayer;
    this.cellKind = cellKind;
    for (let i = 0; i < markers.childCount; i++) {
      const marker = markers.getChildAt(i) as Sprite;
      marker.visible = false;
      this.m_pts.push({ x: marker.x, y: marker.y });
    }
    if (this.m_pts.length < 2) return;
    this.m_visibleCount = this.m_pts.length - 1;
    DezarSpline.calcBeginAndEnd(this.m_pts);
    this.onMoseEvent(isMouseOn);
    scrollArea.on('display', this, this.onDisplay);
    scrollArea.on('undisplay', this, this.onUnDisplay);
    this.onDisplay();
  }

  get array(): readonly unknown[] {
    return this._array;
  }
  set array(array: readonly unknown[]) {
    this._array = array;
    this.clear();
    this.setPos(0, 0);
  }

  /** Whether a press starts a drag. */
  onMoseEvent(enabled: boolean) {
    this.isMouseOn = enabled;
    if (enabled) this.scrollArea.on('mousedown', this, this.onMouseDown);
    else this.scrollArea.off('mousedown', this, this.onMouseDown);
  }

  /** Puts a slot at the left end. */
  select(index: number) {
    this.setPos(index, 0);
  }

  /** The slot and position of the last `setPos`. */
  getCurPos(): [index: number, pos: number] {
    return [...this.lastSet];
  }

  getUseIngItemArr(): Cell[] {
    return [...this.shown];
  }

  /** Takes all cells away and goes back to the start. */
  clear() {
    const cells = this.shown;
    this.recycle(cells);
    for (const cell of cells) cell.clear?.();
    this.spring.currentVelocity = 0;
    this.m_curPos = 0;
  }

  /** Puts a slot at a position on the curve. */
  setPos(index: number, pos: number) {
    if (this.m_visibleCount === 0) return;
    this.lastSet = [index, pos];
    const { gap } = this;
    const start = pos - index * gap;
    this.m_curPos = start;
    const first = Math.ceil(-start / gap + SLACK);
    const last = this._array.length > 0 ? Math.floor((1 - start) / gap + SLACK) : first - 1;
    const isOutside = ({ _splineIdx }: Cell) => _splineIdx < first || _splineIdx > last;
    if (this.shown.some(isOutside)) this.recycle(this.shown.filter(isOutside).reverse());
    for (let slot = first; slot <= last; slot++) this.place(this.cellOf(slot), start + slot * gap);
    this.scrollArea.event('EVENT_MOVE_COMPLETE');
  }

  /** Moves a slot to a position on the curve. */
  setPosSmooth(index: number, pos: number, onDone: Callback | null = null) {
    this.focus = pos - index * this.gap;
    this.spring.currentVelocity = this.focus - this.m_curPos;
    this.onFocused = onDone;
  }

  onDisplay() {
    timer.frameLoop(1, this, this.onUpdate);
  }
  onUnDisplay() {
    timer.clear(this, this.onUpdate);
  }

  onMouseDown() {
    if (!this.isMouseOn) return;
    this.isDragging = true;
    this.dragScale = this.scrollArea.getGlobalScale().x;
    this.pressX = this.lastX = stage.mouseX;
    this.previousPos = this.m_curPos;
    this.spring.currentVelocity = 0;
    stage.on('mousemove', this, this.onMouseMove);
    stage.once('mouseup', this, this.onMouseUp);
    stage.once('mouseout', this, this.onMouseUp);
  }

  onMouseMove() {
    if (!this.isDragging) return;
    const { mouseX } = stage;
    const way = (mouseX - this.lastX) / this.dragScale / TRACK_LENGTH;
    this.lastX = mouseX;
    if (Math.abs(mouseX - this.pressX) > DezarScrollList.SCROLL_THRESHOLD) this.setPos(0, this.m_curPos + way);
  }

  onMouseUp() {
    this.isDragging = false;
    stage.off('mousemove', this, this.onMouseMove);
    stage.off('mouseup', this, this.onMouseUp);
    stage.off('mouseout', this, this.onMouseUp);
  }

  /** Keeps the speed of a drag; else lets the carousel settle on a slot, or go where it was sent. */
  onUpdate() {
    const seconds = timer.delta / 1000;
    if (this._array.length === 0 || seconds <= 0) return;
    const { spring, m_curPos } = this;
    if (this.isDragging) {
      const speed = (m_curPos - this.previousPos) / seconds;
      spring.currentVelocity = DezarScrollList.lerp(spring.currentVelocity, speed, 10 * seconds);
      this.previousPos = m_curPos;
      return;
    }
    const way = this.wayToGo();
    if (Math.abs(way) <= REST) return this.arrive(way);
    spring.current = m_curPos;
    spring.target = m_curPos + way;
    spring.deltaTime = seconds;
    DezarScrollList.SmoothDamp(spring);
    this.setPos(0, spring.current);
    this.scrollArea.event('EVENT_MOVE_COMPLETE');
  }

  static lerp(a: number, b: number, share: number): number {
    return a + (b - a) * Math.min(Math.max(share, 0), 1);
  }

  /** Takes a spring one step further. */
  static SmoothDamp(spring: Spring) {
    const { current, target, currentVelocity = 0, maxSpeed = 99999999, deltaTime } = spring;
    const smoothTime = Math.max(spring.smoothTime ?? 0.3, 0.0001);
    const omega = 2 / smoothTime;
    const x = omega * deltaTime;
    const decay = 1 / (1 + x + 0.48 * x ** 2 + 0.235 * x ** 3);
    const reach = maxSpeed * smoothTime;
    const change = Math.min(Math.max(current - target, -reach), reach);
    const pull = (currentVelocity + omega * change) * deltaTime;
    const next = current - change + (change + pull) * decay;
    const isPast = target > current === next > target;
    spring.current = isPast ? target : next;
    spring.currentVelocity = isPast ? 0 : (currentVelocity - omega * pull) * decay;
  }

  /** From one slot to the next. */
  private get gap(): number {
    return 1 / this.m_visibleCount;
  }

  /** To the position it was sent to; else to the next slot in the direction of the movement. */
  private wayToGo(): number {
    if (this.focus !== DezarScrollList.Invaild_Pos) return this.focus - this.m_curPos;
    const { gap, spring } = this;
    const above = this.m_curPos - gap * Math.floor(this.m_curPos / gap);
    const toNext = above === 0 ? 0 : gap - above;
    if (Math.abs(spring.currentVelocity) >= REST) return spring.currentVelocity < 0 ? -above : toNext;
    spring.currentVelocity = 1;
    return above / gap < 0.5 ? -above : toNext;
  }

  private arrive(way: number) {
    this.spring.currentVelocity = 0;
    const hasMoved = Math.abs(way) > ARRIVED;
    if (hasMoved) this.setPos(0, this.m_curPos + way);
    else if (this.focus === DezarScrollList.Invaild_Pos) return;
    this.focus = DezarScrollList.Invaild_Pos;
    if (hasMoved) {
      this.scrollArea.event('EVENT_MOVE_COMPLETE');
      this.scrollArea.event('EVENT_MOVE_COMPLETE1');
    }
    const { onFocused } = this;
    this.onFocused = null;
    toFunction(onFocused)();
  }

  private recycle(cells: readonly Cell[]) {
    this.shown = this.shown.filter((cell) => !cells.includes(cell));
    for (const cell of cells) {
      cell.removeSelf();
      cell._splineIdx = -1;
      this.pool.push(cell);
    }
  }

  private cellOf(slot: number): Cell {
    const known = this.shown.find(({ _splineIdx }) => _splineIdx === slot);
    if (known) return known;
    const cell = this.pool.shift() ?? new this.cellKind();
    const { length } = this._array;
    cell._splineIdx = slot;
    cell.dataSource = this._array[((slot % length) + length) % length];
    cell.on('mousedown', this, this.onMouseDown);
    this.shown.push(cell);
    return cell;
  }

  /** The nearer to the middle, the larger and clearer. */
  private place(cell: Cell, position: number) {
    const distance = Math.abs(position - 0.5);
    cell.alpha = Math.min(Math.max(1 - 8 * (distance - FRONT), 0), 1);
    cell.scale(1 - distance, 1 - distance);
    if (position >= 0.45 && position < 0.55) this.centerItem = cell;
    const rounded = Number(distance.toFixed(4));
    if ('tweenIndex' in cell) cell.tweenIndex = rounded;
    const layer = rounded < FRONT ? this.frontLayer : this.backLayer;
    if (cell.parent !== layer) layer.addChild(cell);
    const { x, y } = DezarSpline.sample(this.m_pts, position);
    cell.pos(x, y);
  }
}
