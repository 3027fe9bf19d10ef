import { App, page } from 'app';
import { PopManager } from 'com/game/f1/layer/PopManager';
import * as engine from 'engine';
import { type Play, play, quiet } from 'tests/play';
import { answerInReverse } from 'tests/tools/answerInReverse';
import { tapAnything } from 'tests/tools/tapAnything';
import { it, vi } from 'vitest';
import { pick, type Random, seeded } from 'world/game/random';
import { buttonsOn, functionsWithButton, goHome, middleOf, tap } from './hand';
import { expectNoMissedNews, expectSameAfterReload } from './lookAround';

/** `SEEDS=4,5,6 npm test -- tests/whole/badNetwork.test.ts` plays others. */
const SEEDS = (process.env.SEEDS ?? '1,2,3,4,5,6').split(',').map(Number);
const [OUTINGS, TAPS_PER_OUTING] = [12, 8];
const ANSWERS_MS = [0, 100, 600, 2500];
const LONGEST_CUT_MS = 20_000;
const SLEEP_MS = 60_000;
const LOOK_MS = 200;

it.each(SEEDS)('shows after random play on a bad network what a reload shows, in order %i', async (seed) => {
  vi.spyOn(Math, 'random').mockImplementation(seeded(seed));
  quiet('log', 'warn');
  const random = seeded(seed);
  const game = await play('everything', 'alliance', { language: 'en' });
  // Servers differ in what they tell first: the result or the new state.
  if (seed % 2 === 0) answerInReverse(game);
  const ids = functionsWithButton(game);
  const steps: string[] = [];
  const usual = console.error;
  console.error = (...parts) => usual(...parts, `\nafter\n${steps.slice(-TAPS_PER_OUTING).join('\n')}`);

  for (let outing = 0; outing < OUTINGS; outing++) await goOut(game, pick(ids, random), random, steps);
  game.world.game.trouble.delayMs = 0;
  await expectSameAfterReload(game, steps);
});

/** Opens a function and taps about, while answers come late, the line breaks and the phone sleeps. */
async function goOut(game: Play, functionId: number, random: Random, steps: string[]) {
  const { trouble } = game.world.game;
  if (random() < 0.15) {
    steps.push('reload');
    await game.reload();
  }
  // Another language or account would begin a new session.
  App.refresh = page.refresh = () => {};
  await goHome(game, steps);
  trouble.delayMs = pick(ANSWERS_MS, random);
  steps.push(`function ${functionId}, answers ${trouble.delayMs} ms late`);
  await game.open(functionId);
  await game.pass(trouble.delayMs + LOOK_MS);
  for (let taps = 0; taps < TAPS_PER_OUTING; taps++) {
    const panel = PopManager.ins.curBox;
    const button = panel && random() < 0.7 && pick(buttonsOn(panel), random);
    if (button) tap(middleOf(button));
    steps.push(button ? `${panel.debugName}: ${button.label}` : tapAnything(engine, random));
    const chance = random();
    if (chance < 0.2) await cut(game, random() * trouble.delayMs, Math.max(0, random() - 0.5) * LONGEST_CUT_MS, steps);
    else if (chance < 0.25) {
      steps.push('sleep');
      await game.sleep(SLEEP_MS);
    }
    await game.pass(random() < 0.2 ? 1500 : LOOK_MS);
  }
  // All answers have come.
  await game.pass(Math.max(...ANSWERS_MS) + LOOK_MS);
  expectNoMissedNews(steps);
}

/** Between a request and its answer. */
async function cut(game: Play, afterMs: number, forMs: number, steps: string[]) {
  steps.push(`cut after ${Math.round(afterMs)} ms for ${Math.round(forMs)}`);
  await game.pass(afterMs);
  await game.cut();
  await game.pass(forMs);
  await game.reconnect();
}
