import type { Graphics } from './Graphics';

/** An input area of drawn shapes, with holes. */
export class HitArea {
  constructor(
    public area: Graphics | null = null,
    public hole: Graphics | null = null,
  ) {}

  contains(x: number, y: number): boolean {
    return (this.area?.contains(x, y) ?? false) && !this.hole?.contains(x, y);
  }
}
