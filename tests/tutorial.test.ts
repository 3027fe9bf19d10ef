/*
 * Plays the tutorial in a real browser against a world of its own for each test. Taps go to the
 * topmost child of the client's forceLayer, while most results are read from the player's state in
 * the world. As a tap takes time to get there, each step polls for its effect before the next one.
 */
import type * as App from 'app';
import type { LayerManager } from 'com/game/f1/layer/LayerManager';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { startWorld, type World } from 'world/world';
import { ClientPage, type Holding, partOf, startBrowser } from './client';

declare const app: typeof App;
declare const com: Holding<'game.f1.layer.LayerManager', typeof LayerManager>;
declare const engine: typeof Engine;

/** The parts of the tutorial's view that a player sees or taps. */
interface Guide extends Engine.Sprite {
  img_bg: Engine.Sprite;
  _imgEff: Engine.Sprite;
}

const patience = { timeout: 20_000, interval: 50 };
let browser: Browser;
let world: World;
let client: ClientPage;

// The browser is shared because it holds no progress; world and page are new for each test.
beforeAll(async () => {
  browser = await startBrowser();
});
beforeEach(async () => {
  world = await startWorld();
  client = await ClientPage.open(browser, world.url);
  await enter();
});
afterEach(async () => {
  await client.close();
  await world.close();
});
// The browser is undefined if its start failed.
afterAll(() => browser?.close());

async function enter() {
  await client.enter();
}
const player = () => world.game.players.online()[0].state;
const tapAnywhere = () =>
  client.tap(() => {
    // A background that has been taken off the stage has no parent and does not count as something
    // to tap.
    const catcher = (com.game.f1.layer.LayerManager.ins.forceLayer._children.at(-1) as Guide | undefined)?.img_bg;
    return catcher?.parent ? catcher : null;
  });
/** Taps what the tutorial's hand points at. */
const follow = () =>
  client.tap(() => {
    const hand = (com.game.f1.layer.LayerManager.ins.forceLayer._children.at(-1) as Guide | undefined)?._imgEff;
    return hand?.childCount ? hand : null;
  });
const tapTaskBar = () => client.tap(partOf, ['com.game.task.view.TaskTopPanel']);

it('leads a new player to his first piece and his first reward', async () => {
  await tapAnywhere();
  await follow();
  await expect.poll(() => player().box.waiting.length, patience).toBe(1);
  await follow();
  await expect.poll(() => Object.keys(player().equipment.worn).length, patience).toBe(1);
  await tapTaskBar();
  await expect.poll(() => player().tasks.rewarded, patience).toEqual([1]);
  // Read without polling, so the finished guides must have reached the world by the time the
  // reward has.
  expect(player().settings.finishedGuides).toEqual([1, 2, 3]);
  expect(client.errors).toEqual([]);
});

it('leaves a player free who went away half-way', async () => {
  await tapAnywhere();
  // The first guide must be noted in the world before the reload, or the tutorial could start
  // over.
  await expect.poll(() => player().settings.finishedGuides, patience).toEqual([1]);
  await client.page.reload();
  await enter();
  // Works without tapAnywhere first: after the reload nothing blocks the task bar, and tapping it
  // brings the hand back.
  await tapTaskBar();
  await follow();
  await expect.poll(() => player().box.waiting.length, patience).toBe(1);
});
