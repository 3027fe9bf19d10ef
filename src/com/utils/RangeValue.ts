/** A number range of effect settings, written "2,5". */
export class RangeValue {
  min = 0;
  max = 0;

  /** A single number is both ends; so is the first of more than two. */
  parseByString(text: string | null | undefined) {
    const parts = (text || '0').split(',').map(Number);
    this.min = parts[0];
    this.max = parts.length === 2 ? parts[1] : parts[0];
  }

  parseByObject(range: { min?: number; max?: number } | null | undefined) {
    if (!range) return;
    this.min = range.min || 0;
    this.max = range.max || 0;
  }

  toString(): string {
    return this.min >= this.max ? String(this.min) : `${this.min},${this.max}`;
  }

  /** A random number of the range. */
  get val(): number {
    return this.min >= this.max ? this.min : this.min + Math.random() * (this.max - this.min);
  }
}
