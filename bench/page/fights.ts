import type { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type * as Engine from 'engine';
import type { Holding } from '../../tests/client';
import { breathe, frame, moveClock, timeFrames } from './frames';

declare const engine: typeof Engine;
declare const com: Holding<'game.dungeon.control.DungeonControl', typeof DungeonControl> &
  Holding<'game.battleVision.control.BattleVisionControl', typeof BattleVisionControl>;

/** A report is fed at this pace, so that no fight can be rushed through in fewer steps. */
const RUSH_MS = 100;
const RUSH_STEPS_PER_FRAME = 20;

const isFighting = () => com.game.dungeon.control.DungeonControl.ins.curDungeon !== null;

/** Lets time pass quickly, with a frame now and then, for as long as `goesOn` says. */
async function rush(goesOn: (steps: number) => boolean) {
  for (let step = 0; goesOn(step); step++) {
    moveClock(RUSH_MS);
    if (step % RUSH_STEPS_PER_FRAME === 0) {
      frame();
      await breathe();
    } else engine.timer.update();
  }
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
    await rush(isFighting);
  },

  rushFor: (milliseconds: number) => rush((steps) => steps * RUSH_MS < milliseconds),
};

Object.assign(globalThis, { fights });
