/*
 * Runs the client in a browser against a world started for these tests, and checks that players
 * get in: new, returning, cut off, on an older phone and in two editions of the shell. Browser and
 * world are shared, so what a test leaves in the world is there for the next. The first test
 * compares exact counts of requests and therefore needs a world that nobody has entered yet.
 */
import type * as App from 'app';
import type { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { CM_Login, CM_LoginCreatePlayer, CM_LoginSelectPlayer, CM_Reconnect } from 'com/zkProtocol/player';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { startWorld, type World } from 'world/world';
import { ClientPage, type Holding, startBrowser } from './client';
import { preparePlayer } from './tools/prepare';

declare const app: typeof App;
declare const com: Holding<'game.newBox.control.NewBoxControl', typeof NewBoxControl>;

const patience = { timeout: 20_000, interval: 20 };
const tutorials = [1, 2, 3];
let browser: Browser;
let world: World;
let client: ClientPage;

beforeAll(async () => {
  [browser, world] = await Promise.all([startBrowser(), startWorld()]);
  client = await ClientPage.open(browser, world.url);
});
afterAll(async () => {
  await browser?.close();
  await world?.close();
});

/** From the page to the world, with the box in its middle. */
async function enter(client: ClientPage) {
  await client.enter();
  await client.placeOf(() => com.game.newBox.control.NewBoxControl.ins.panelTop?.rewardIcon);
}
const tapBox = () => client.tap(() => com.game.newBox.control.NewBoxControl.ins.panelTop?.rewardIcon);
/**
 * Gives the counts in the order of the classes passed. They add up from the start of the world,
 * across reloads.
 */
const countOf = (...Requests: Parameters<World['game']['requests']>[0][]) =>
  Requests.map((Request) => world.game.requests(Request).length);

it('takes a new player into the world, and again when he returns', async () => {
  await enter(client);
  expect(countOf(CM_Login, CM_LoginCreatePlayer, CM_LoginSelectPlayer)).toEqual([1, 1, 0]);

  // Set in the world before the reload, so that the returning player is past the tutorials when
  // the box is tapped.
  world.game.players.online()[0].state.settings.finishedGuides = tutorials;
  await client.page.reload();
  await enter(client);
  // The second login selects the existing player, so the count of created ones stays at 1.
  expect(countOf(CM_Login, CM_LoginCreatePlayer, CM_LoginSelectPlayer)).toEqual([2, 1, 1]);
  await tapBox();
  await expect.poll(() => countOf(CM_OpenMainBox), patience).toEqual([1]);

  world.game.cutAll();
  // The client has to come back by a reconnect; the logins stay at 2.
  await expect.poll(() => countOf(CM_Reconnect, CM_Login), patience).toEqual([1, 2]);
  expect([...world.errors, ...client.errors, ...client.complaints]).toEqual([]);
});

/** Runs in a page before its scripts, and takes what phones of 2020 lack. */
function forgetNewFunctions() {
  const newer: [object, string[]][] = [
    [Object, ['hasOwn', 'groupBy']],
    [Array.prototype, ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']],
    [String.prototype, ['at', 'replaceAll']],
  ];
  for (const [owner, names] of newer) for (const name of names) Reflect.deleteProperty(owner, name);
}

it('starts on a phone of 2020', async () => {
  const phone = await ClientPage.open(browser, world.url);
  await phone.page.addInitScript(forgetNewFunctions);
  // An init script takes effect from the next load on, so the page opened above has to load again.
  await phone.page.reload();
  await enter(phone);
  expect(phone.errors).toEqual([]);
  // A replacement assigned to the prototype would be enumerable and turn up in each for-in loop
  // over an array.
  expect(await phone.page.evaluate(() => Object.keys(Array.prototype))).toEqual([]);
  await phone.close();
});

// The second has a language that borrows the English pictures.
it.each(['global', 'lorathai'])(
  'takes the English skins in the edition %s although the config comes late',
  async (edition) => {
    world.shell.platCode = edition;
    await preparePlayer(world, [], edition);
    const app = await ClientPage.open(browser, `${world.url}shell.html?account=${edition}`);
    // Holds the config back for a second, so that skins requested without waiting for it would
    // show up in the list.
    await app.page.route('**/*newCSV*', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      await route.continue();
    });
    await app.enterApp();
    const skins = app.requests.filter((path) => /res\/skins[^/]*$/.test(path));
    await app.close();
    // Exactly two skin files may be requested, both from the English folder. An early request for
    // another folder would add a false.
    expect(skins.map((path) => path.includes('/en/ArtFont/'))).toEqual([true, true]);
  },
);
