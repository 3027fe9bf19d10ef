export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

const NO_QUADRANT = -1;
const [TOP_RIGHT, TOP_LEFT, BOTTOM_LEFT, BOTTOM_RIGHT] = [0, 1, 2, 3];

/** Finds the things near a place. Each lies in the smallest node that holds it clear of the middle lines. */
export class QuadTree<T extends Area = Area> {
  readonly MAX_OBJECTS = 10;
  readonly MAX_LEVLES = 5;

  private _objects: T[] = [];
  /** None, or one for each quadrant. */
  private _nodes: QuadTree<T>[] = [];

  constructor(
    private readonly _level: number,
    private readonly _bounds: Area,
  ) {}

  insert(item: T | T[] | null | undefined) {
    if (Array.isArray(item)) for (const each of item) this.insert(each);
    else if (item) this.add(item);
  }

  /** Appends what may be near, the deepest node first. An area on a middle line gets nothing from below that node. */
  retrieve(found: T[], area: Area | null | undefined): T[] | undefined {
    if (!area) {
      console.error('QuadTree.retrieve needs an area');
      return undefined;
    }
    this.childFor(area)?.retrieve(found, area);
    found.push(...this._objects);
    return found;
  }

  clear() {
    for (const node of this._nodes) node.clear();
    this._objects = [];
    this._nodes = [];
  }

  split() {
    const { x, y } = this._bounds;
    const [width, height] = [this._bounds.width / 2, this._bounds.height / 2];
    const child = (x: number, y: number) => new QuadTree<T>(this._level + 1, { x, y, width, height });
    this._nodes = [child(x + width, y), child(x, y), child(x, y + height), child(x + width, y + height)];
  }

  /** Counts against the clock from 0, the top right; -1 for an area that touches a middle line. */
  getIndex({ x, y, width, height }: Area): number {
    const middleX = this._bounds.x + this._bounds.width / 2;
    const middleY = this._bounds.y + this._bounds.height / 2;
    const isTop = y < middleY && y + height < middleY;
    if (!isTop && y <= middleY) return NO_QUADRANT;
    if (x > middleX) return isTop ? TOP_RIGHT : BOTTOM_RIGHT;
    if (x + width < middleX) return isTop ? TOP_LEFT : BOTTOM_LEFT;
    return NO_QUADRANT;
  }

  private childFor(area: Area): QuadTree<T> | undefined {
    return this._nodes[this.getIndex(area)];
  }

  private add(item: T) {
    this.file(item);
    if (this._objects.length <= this.MAX_OBJECTS || this._level >= this.MAX_LEVLES) return;
    if (this._nodes.length === 0) this.split();
    for (const held of this._objects.splice(0)) this.file(held);
  }

  private file(item: T) {
    const child = this.childFor(item);
    if (child) child.add(item);
    else this._objects.push(item);
  }
}
