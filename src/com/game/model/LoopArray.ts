/** A list with a greatest length. `push` uses it as a ring, `shift` and `append` as a short queue. */
export class LoopArray<T> {
  private _dataLst: T[] = [];
  /** Slot of the oldest element, once the ring is full. */
  private _startIdx = 0;

  constructor(private readonly _maxLen: number) {}

  /** The elements as they lie in their slots. */
  get dataLst(): T[] {
    return this._dataLst;
  }
  get length(): number {
    return this._dataLst.length;
  }

  /** Replaces the oldest element when the ring is full. */
  push(element: T) {
    if (this._dataLst.length < this._maxLen) this._dataLst.push(element);
    else this._dataLst[this._startIdx++ % this._maxLen] = element;
  }
  pushArr(elements: readonly T[]) {
    for (const element of elements) this.push(element);
  }

  /** Takes out the element of the first slot, which need not be the oldest. */
  popShift(): T | undefined {
    return this._dataLst.shift();
  }

  /** Puts an element in front; the last one gives way. */
  shift(element: T) {
    this._dataLst.unshift(element);
    if (this._dataLst.length > this._maxLen) this._dataLst.pop();
  }

  /** Puts an element at the end; the first one gives way. */
  append(element: T) {
    this._dataLst.push(element);
    if (this._dataLst.length > this._maxLen) this._dataLst.shift();
  }

  /** The element at a place counted from the oldest. */
  getObj(index: number): T | undefined {
    return this._dataLst[(this._startIdx + index) % this._maxLen];
  }

  clear() {
    this._dataLst = [];
    this._startIdx = 0;
  }
}
