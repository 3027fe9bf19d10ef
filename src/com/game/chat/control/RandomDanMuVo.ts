import type { Rectangle } from 'engine';

/** An area that texts cross in random lanes. */
export class RandomDanMuVo {
  key: string | null = null;
  showRect: Rectangle | null = null;
  /** Of a crossing, in seconds. */
  duration = 0;
  /** The heights of the lanes. */
  showYArr: readonly number[] | null = null;
  /** The lane taken last, and all that this round has taken. */
  curIdxY = 0;
  recoderIdxArr: number[] = [];

  /** Gives the height of a lane. A round takes each lane once, and does not begin where the last one ended. */
  drawLane(): number {
    const heights = this.showYArr ?? [];
    const isRoundOver = this.recoderIdxArr.length >= heights.length;
    if (isRoundOver) this.recoderIdxArr = [];
    const barred = isRoundOver ? [this.curIdxY] : this.recoderIdxArr;
    const allowed = [...heights.keys()].filter((lane) => !barred.includes(lane));
    this.curIdxY = allowed[Math.floor(Math.random() * allowed.length)] ?? this.curIdxY;
    this.recoderIdxArr.push(this.curIdxY);
    return heights[this.curIdxY] ?? 0;
  }
}
