import { App, page } from 'app';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { LoginControl } from 'com/game/login/control/LoginControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import * as engine from 'engine';
import { BoardPanel } from 'screens/kit/BoardPanel';
import { type Play, play, quiet } from 'tests/play';
import { isCell, servedFunctions } from 'tests/tools/functions';
import { textsOn } from 'tests/tools/onStage';
import { tapAnything } from 'tests/tools/tapAnything';
import { expect, it, vi } from 'vitest';
import { type Random, seeded } from 'world/game/random';
import { buttonsOn, goHome, middleOf, tap } from './hand';
import { calmDown, signsOf } from './signs';

/** `SEEDS=4,5,6 npm test -- tests/whole/badNetwork.test.ts` plays others. */
const SEEDS = (process.env.SEEDS ?? '1,2,3,4,5,6').split(',').map(Number);
const [OUTINGS, TAPS_PER_OUTING] = [12, 8];
const ANSWERS_MS = [0, 100, 600, 2500];
const LONGEST_CUT_MS = 20_000;
const SLEEP_MS = 60_000;
const LOOK_MS = 200;
/** So many screens are compared at least. */
const MANY = 60;
/** Contests change their phases this often. */
const PHASE_MS = 120_000;
/** What a login begins anew, or only this session knows. */
const begunAnew = [
  'badge 101', // the mines' shop calls once after each login
  'badge 10[2-5]', // fights in the mines since the login
  'badge 240[01]', // the hammer calls once after each login
  'badge 604', // out for the day once the screen was open, as for the first of the two looks
  'path (Guard.Upgrade|GUARD_TALENT)', // about the guard who was last chosen
  'path BoneEquip.Up', // follows the bones and their materials, not the guards
  'path RaceTower', // each tower calls once after each login
  '30010 .*You can join again', // that time has run out
  '30070 .*Energy', // the workers go on by themselves
  '31105 ', // tells its story at the first visit
  '31203 ', // the player's code, once he has asked for it
  '31206 .*: \\d+: \\d+$', // the angler's energy comes back with time
  '31209 .*Power', // the team was told before it rose
].map((start) => new RegExp(`^${start}`));

it.each(SEEDS)('shows after random play on a bad network what a reload shows, in order %i', async (seed) => {
  vi.spyOn(Math, 'random').mockImplementation(seeded(seed));
  quiet('log', 'warn');
  const random = seeded(seed);
  const game = await play('everything', 'alliance', { language: 'en' });
  const ids = servedFunctions(game.world.game)
    .filter((planned) => planned.row.posType || isCell(planned))
    .map(({ id }) => id);
  const steps: string[] = [];
  const usual = console.error;
  console.error = (...parts) => usual(...parts, `\nafter\n${steps.slice(-TAPS_PER_OUTING).join('\n')}`);

  for (let outing = 0; outing < OUTINGS; outing++) await goOut(game, pick(random, ids), random, steps);
  game.world.game.trouble.delayMs = 0;
  TreasureBoxControl.ins.stopAutoOpenBox();
  // Both looks fall into one phase.
  await game.pass(PHASE_MS - (Date.now() % PHASE_MS));
  const kept = await lookAround(game, ids, steps);
  await game.reload();
  const fresh = await lookAround(game, ids, steps);

  expect(fresh.size).toBeGreaterThan(MANY);
  const names = [...new Set([...kept.keys(), ...fresh.keys()])];
  const differences = names
    .map((name) =>
      [name, without(kept.get(name), fresh.get(name)), without(fresh.get(name), kept.get(name))].join(': '),
    )
    .filter((line) => !line.endsWith(': : ') && !begunAnew.some((known) => known.test(line)));
  expect(differences, `only before, and only after a reload, after\n${steps.join('\n')}`).toEqual([]);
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
  trouble.delayMs = pick(random, ANSWERS_MS);
  steps.push(`function ${functionId}, answers ${trouble.delayMs} ms late`);
  await game.open(functionId);
  await game.pass(trouble.delayMs + LOOK_MS);
  for (let taps = 0; taps < TAPS_PER_OUTING; taps++) {
    const panel = PopManager.ins.curBox;
    const button = panel && random() < 0.7 && pick(random, buttonsOn(panel));
    if (button) tap(middleOf(button));
    steps.push(button ? `${panel.debugName}: ${button.label}` : tapAnything(engine, random));
    const chance = random();
    if (chance < 0.2) await cut(game, random() * trouble.delayMs, Math.max(0, random() - 0.5) * LONGEST_CUT_MS, steps);
    else if (chance < 0.25) await sleep(game, steps);
    await game.pass(random() < 0.2 ? 1500 : LOOK_MS);
  }
  // All answers have come.
  await game.pass(Math.max(...ANSWERS_MS) + LOOK_MS);
  expect(missedNews(), `what an open screen does not show after\n${steps.join('\n')}`).toEqual([]);
}

/** What the uppermost screen would show only if it were drawn anew. */
function missedNews(): string[] {
  const board = PopManager.ins.curBox;
  if (!(board instanceof BoardPanel)) return [];
  const read = () => (board.shown ? wordsOn(board) : []);
  const before = read();
  board.drawSoon();
  return without(read(), before);
}

/** Between a request and its answer. */
async function cut(game: Play, afterMs: number, forMs: number, steps: string[]) {
  steps.push(`cut after ${Math.round(afterMs)} ms for ${Math.round(forMs)}`);
  await game.pass(afterMs);
  await game.cut();
  await game.pass(forMs);
  await game.reconnect();
}

async function sleep(game: Play, steps: string[]) {
  steps.push('sleep');
  LoginControl.ins.cutOut();
  vi.advanceTimersByTime(SLEEP_MS);
  await game.pass(LOOK_MS);
  LoginControl.ins.cutIn();
}

/** All that the player sees: functions and dots, what the main screen says of him, and the screens of all functions. */
async function lookAround(game: Play, functionIds: readonly number[], steps: readonly string[]) {
  await calmDown(game);
  // Whoever was on his way somewhere has arrived.
  await goHome(game, steps);
  const { topTxtLayer, equipTxtLayer } = game.screen<MainInterfaceTopUI>('MainInterfaceTopUI');
  const seen = new Map(signsOf(game).map((sign) => [sign, ['there']]));
  seen.set('main screen', [topTxtLayer, equipTxtLayer].flatMap(wordsOn));
  for (const id of functionIds) {
    await game.open(id);
    await game.pass(LOOK_MS / 2);
    const panel = PopManager.ins.curBox;
    if (panel instanceof BoardPanel) seen.set(`${id} ${panel.debugName}`, wordsOn(panel));
    await goHome(game, steps);
  }
  return seen;
}

/** All but the time. */
function wordsOn(node: engine.Node): string[] {
  return textsOn(node).filter((text) => !/\d:\d\d|\d+[dhms]\b/.test(text));
}

/** What is left of the words when the others are taken away, each once. */
function without(words: readonly string[] = [], others: readonly string[] = []): string[] {
  const taken = [...others];
  return words.filter((word) => !taken.includes(word) || !taken.splice(taken.indexOf(word), 1));
}

function pick<T>(random: Random, choices: readonly T[]): T {
  return choices[Math.floor(random() * choices.length)];
}
