import type * as Engine from 'engine';

// Takes over the clock and the frames of the real client: a slow machine plays the same frames as a fast one.

declare const engine: typeof Engine;

export const FRAME_MS = 1000 / 60;

const { Browser, stage } = engine;
export const frame = stage.loop.bind(stage);
let now = Browser.now();
Browser.now = () => now;
stage.loop = () => {};
stage.frameRate = 'fast';

export function moveClock(milliseconds: number) {
  now += milliseconds;
}

export const breathe = () => new Promise((resume) => setTimeout(resume));

/** The script time of each of the next frames and of what comes `before` it, for as long as `goesOn` says. */
export async function timeFrames(goesOn: (count: number) => boolean, before = () => {}): Promise<number[]> {
  const times: number[] = [];
  while (goesOn(times.length)) {
    await new Promise(requestAnimationFrame);
    moveClock(FRAME_MS);
    const begin = performance.now();
    before();
    frame();
    times.push(performance.now() - begin);
  }
  return times;
}
