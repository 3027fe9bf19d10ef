import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const highestQuality = 9;

/** How often boxes are struck for a quality, and how long each of the strikes takes, usual and sped up. */
export class BoxTimes {
  static get ins() {
    return single(BoxTimes);
  }

  readonly quality2Times = new Map(readEntries(100115).map(([quality, [times]]) => [quality, times]));
  readonly times2TimeArr = new Map(readEntries(100114));
  readonly times2TotalTimeSec = totalsOf(this.times2TimeArr);
  readonly times2TimeArrSpeedUp = new Map(readEntries(100116));
  readonly times2TotalTimeSecSpeedUp = totalsOf(this.times2TimeArrSpeedUp);

  getTimes(quality: number): number | undefined {
    return this.quality2Times.get(Math.min(quality, highestQuality));
  }
}

/** Entries such as "3_1_1_1": a key with its numbers. */
function readEntries(setting: number): [key: number, numbers: number[]][] {
  const entries: string[] = ConfigValueHelper.getArray(setting);
  return entries.map((entry) => {
    const [key, ...numbers] = entry.split('_').map(Number);
    return [key, numbers];
  });
}

function totalsOf(lists: ReadonlyMap<number, number[]>): Map<number, number> {
  return new Map(Array.from(lists, ([key, numbers]) => [key, numbers.reduce((sum, number) => sum + number, 0)]));
}
