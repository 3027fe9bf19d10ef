import type { Handler } from 'engine';

/** A change of a number that the main screen shows. */
export interface FlyRecord {
  type: number;
  data: number;
  curVal: number;
  oldVal: number;
}

/** Shows one kind of change at a time. */
export interface IFlyAction {
  setEndHandler(ended: Handler | null): void;
  isPlaying(): boolean;
  play(record: FlyRecord): void;
  stop(): void;
}
