import { timer } from 'engine';

/** The actions that have to wait, with the whole seconds left. */
export const tempArr: { type: string; time: number }[] = [];

/** 0 when the action may go ahead, which starts its wait; else the seconds left. */
export function disableBtn(key = '', seconds = 10): number {
  if (!key) return 0;
  const waiting = tempArr.find(({ type }) => type === key);
  if (waiting) return waiting.time;
  tempArr.push({ type: key, time: seconds });
  timer.loop(1000, null, stopDisableLoop, null, true, true);
  return 0;
}

/** A second has passed. */
export function stopDisableLoop() {
  for (let i = tempArr.length - 1; i >= 0; i--) if (--tempArr[i].time <= 0) tempArr.splice(i, 1);
  if (tempArr.length === 0) timer.clear(null, stopDisableLoop);
}

/** Without a key all waits end. */
export function stopDisableBtn(key = '') {
  for (let i = tempArr.length - 1; i >= 0; i--) if (!key || tempArr[i].type === key) tempArr.splice(i, 1);
}

export function isGlobalPausing(): boolean {
  return timer.scale === 0;
}

/** Holds all timers and tweens that do not ignore a pause. */
export function globalPause(milliseconds: number) {
  if (milliseconds <= 0 || timer.scale <= 0) return;
  timer.scale = 0;
  timer.once(milliseconds, null, stopGlobalPause, null, true, true);
}

export function stopGlobalPause() {
  timer.scale = 1;
  timer.clear(null, stopGlobalPause);
}
