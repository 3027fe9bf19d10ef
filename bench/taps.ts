import type * as App from 'app';
import type { UIManager as Manager } from 'com/f1/ui/UIManager';
import type { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import type { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import type { PopManager } from 'com/game/f1/layer/PopManager';
import type * as Engine from 'engine';
import type { Holding } from 'tests/client';
import { stepHome, tapAnything } from 'tests/tools/tapAnything';
import { type Visit, visit } from 'tests/visit';
import { seeded } from 'world/game/random';
import type { Result } from '../scripts/bench';
import { heapOf } from './browser';

declare const app: typeof App;
declare const engine: typeof Engine;
declare const UIManager: typeof Manager;
declare const com: Holding<'game.battleVision.control.BattleVisionControl', typeof BattleVisionControl> &
  Holding<'game.dungeon.control.DungeonControl', typeof DungeonControl> &
  Holding<'game.f1.layer.PopManager', typeof PopManager>;

/** `SEED=7 npm run bench taps` plays another order. */
const SEED = Number(process.env.SEED ?? 1);
/** By then tables, skeletons and compiled code are there: what still grows by more than the goal is a leak. */
const WARMING_TAPS = 3000;
const TAPS = 1000;
/** From the main screen all features can be reached again. */
const TAPS_PER_OUTING = 25;
const CHANCES_PER_TAP = 3;
const PAUSE_MS = 40;

/** A grown player taps at random. Fails for any error, missing files among them; measures what stays in memory. */
export async function run(): Promise<Result[]> {
  const random = seeded(SEED);
  let memory = 0;
  await visit({ language: 'en', commands: ['everything', 'alliance'] }, async (game) => {
    // Another language, server or account would begin a new session.
    await game.client.page.route('**/entertest.html*', (route) => route.fulfill({ status: 204 }));
    await game.client.page.evaluate(() => {
      app.App.refresh = app.page.refresh = () => {};
    });
    const heapAfter = async (taps: number) => {
      for (let done = 0; done < taps; done += TAPS_PER_OUTING) await goOut(game, random);
      await game.client.page.evaluate(destroyClosedScreens);
      return heapOf(game.client.page);
    };
    const before = await heapAfter(WARMING_TAPS);
    memory = (await heapAfter(TAPS)) / before;
  });
  return [
    {
      name: `memory after ${TAPS} further random taps, against after ${WARMING_TAPS}`,
      ratio: memory,
      goal: 'at most 1.05',
      ok: memory <= 1.05,
    },
  ];
}

async function goOut(game: Visit, random: () => number) {
  const { client } = game;
  const chances = Array.from({ length: TAPS_PER_OUTING * CHANCES_PER_TAP }, random);
  await client.page.evaluate(`(${tapAround})(${tapAnything}, ${stepHome}, ${JSON.stringify(chances)}, ${PAUSE_MS})`);
  if (game.errors.length > 0) throw new Error(`an error after\n${client.logs.slice(-TAPS_PER_OUTING).join('\n')}`);
}

/** Closed screens wait for their next opening, so that first visits would hide a leak. Runs in the page. */
function destroyClosedScreens() {
  const { ins } = UIManager;
  for (const panel of ins['_modules'].values()) {
    if (!panel.isClose || !panel.isCanClose) continue;
    // It may be on its way back.
    panel.close();
    ins.destroyByName(panel);
  }
}

/** Runs in the page. */
async function tapAround(tap: typeof tapAnything, step: typeof stepHome, chances: number[], pauseMs: number) {
  const pass = (milliseconds: number) => new Promise((resume) => setTimeout(resume, milliseconds));
  while (chances.length > 0) {
    // The log tells how an error came about.
    console.log(`tap: ${tap(engine, () => chances.pop() ?? 0)}`);
    await pass(pauseMs);
  }
  const { battleVision, dungeon, f1 } = com.game;
  while (!step({ ...battleVision.control, ...dungeon.control, ...f1.layer })) await pass(pauseMs);
}
