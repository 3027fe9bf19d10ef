import type { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type * as Engine from 'engine';
import type { Holding } from '../../tests/client';

// Runs beside the real client, and takes over its clock and its frames: a slow machine plays the same frames as a fast one.

declare const engine: typeof Engine;
declare const com: Holding<'game.dungeon.control.DungeonControl', typeof DungeonControl> &
  Holding<'game.battleVision.control.BattleVisionControl', typeof BattleVisionControl>;

const FRAME_MS = 1000 / 60;
/** A report is fed at this pace, so that no fight can be rushed through in fewer steps. */
const RUSH_MS = 100;
const RUSH_STEPS_PER_FRAME = 20;

const { Browser, stage, timer } = engine;
const frame = stage.loop.bind(stage);
let now = Browser.now();
Browser.now = () => now;
stage.loop = () => {};
stage.frameRate = 'fast';

const isFighting = () => com.game.dungeon.control.DungeonControl.ins.curDungeon !== null;
const breathe = () => new Promise((resume) => setTimeout(resume));

/** The script time of each of the next frames, for as long as `goesOn` says. */
async function timeFrames(goesOn: (count: number) => boolean): Promise<number[]> {
  const times: number[] = [];
  while (goesOn(times.length)) {
    await new Promise(requestAnimationFrame);
    now += FRAME_MS;
    const begin = performance.now();
    frame();
    times.push(performance.now() - begin);
  }
  return times;
}

async function fightBegun(speed: number) {
  while (!isFighting()) await breathe();
  com.game.battleVision.control.BattleVisionControl.ins.SetSpeed(speed, 2);
}

export const fights = {
  timeScene: (frames: number) => timeFrames((count) => count < frames),

  async timeFight(speed: number) {
    await fightBegun(speed);
    return timeFrames(isFighting);
  },

  async rushFight() {
    await fightBegun(64);
    for (let step = 0; isFighting(); step++) {
      now += RUSH_MS;
      if (step % RUSH_STEPS_PER_FRAME === 0) {
        frame();
        await breathe();
      } else timer.update();
    }
  },
};

Object.assign(globalThis, { fights });
