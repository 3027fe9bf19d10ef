/*
 * Plays trial rounds of fishing in the page, either timed frame by frame or rushed. Both kinds
 * begin with cast, which prepares the round and waits until its view is open, then steer the hook
 * before each step until the view closes, and at last close the summary. The clock is that of the
 * frames module, so a round advances only as far as it is moved here.
 */
import type { FishingMapControl } from 'com/game/fishing/control/FishingMapControl';
import type * as Engine from 'engine';
import type { FishingMapView } from '../../screens/fishing/FishingMapView';
import type { Holding } from '../../tests/client';
import { breathe, frame, moveClock, timeFrames } from './frames';

declare const engine: typeof Engine;
declare const com: Holding<'game.fishing.control.FishingMapControl', typeof FishingMapControl>;
declare const UIManager: typeof import('com/f1/ui/UIManager').UIManager;

const RUSH_MS = 50;
const RUSH_STEPS_PER_FRAME = 20;
/** Fish in ten metres; the table's most is 10. */
const CROWD = 20;
const LONGEST_LINE = 5;

const control = com.game.fishing.control.FishingMapControl.ins;

/** A trial round in the deepest sea, with the hook swept from side to side. */
async function cast(): Promise<FishingMapView> {
  control.isTryFishing = true;
  control.cfg.density = [[Number.POSITIVE_INFINITY, CROWD]];
  control.model.createTryFishingInfo();
  control.model.getInfo()?.equipmentMap.set(1, LONGEST_LINE);
  control.initFishingMapView();
  while (!control.fishingMap?.isOpen) await breathe();
  return control.fishingMap as FishingMapView;
}

/**
 * Swings by depth and not by time, between 38 and 538: at depth 0 the aim is 288, at about 314 it
 * is 538.
 */
function sweep(view: FishingMapView) {
  view.aimX = 288 + 250 * Math.sin(view.depth / 200);
}

function closeSummary() {
  UIManager.ins.closeModuleByName('sub.fishing.FishingShowRewardView');
}

export const sea = {
  timeScene: (frames: number) => timeFrames((count) => count < frames),

  async timeRound() {
    const view = await cast();
    const times = await timeFrames(
      () => view.isOpen,
      () => sweep(view),
    );
    closeSummary();
    return times;
  },

  async rushRound() {
    const view = await cast();
    for (let step = 0; view.isOpen; step++) {
      sweep(view);
      moveClock(RUSH_MS);
      // At 50 ms a step, one frame is drawn for each second of game time; the other steps run the
      // timers alone.
      if (step % RUSH_STEPS_PER_FRAME === 0) {
        frame();
        await breathe();
      } else engine.timer.update();
    }
    closeSummary();
    frame();
  },
};

Object.assign(globalThis, { sea });
