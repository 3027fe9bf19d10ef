import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type * as Gallery from 'world/gallery/main';
import { startWorld, type World } from 'world/world';
import { ClientPage, startBrowser } from './client';

declare const gallery: typeof Gallery;

/** Looking takes most of a page's time: files arrive in between. */
const patience = { timeout: 20_000, interval: 250 };
let browser: Browser;
let world: World;
let client: ClientPage;
let groups: string[];

beforeAll(async () => {
  [browser, world] = await Promise.all([startBrowser(), startWorld()]);
  client = await ClientPage.open(browser, `${world.url}gallery`);
  await client.until(() => document.documentElement.dataset.shown);
  await client.page.setViewportSize({ width: 700, height: 500 });
  groups = await client.page.evaluate(() => {
    Object.assign(globalThis, { engine: gallery.engine });
    // These tests look at the pixels.
    globalThis.isPaintingHeld = false;
    // Draws at every step.
    gallery.engine.stage.frameRate = 'fast';
    return Array.from(document.querySelectorAll('option'), (option) => option.value);
  });
});
afterAll(async () => {
  await browser?.close();
  await world?.close();
});

async function open(group: string) {
  await client.page.evaluate((name) => (location.hash = name), group);
  await client.until((name) => document.documentElement.dataset.shown === name, group);
}

/** Runs in the page: the examples that show more than one colour just now. */
function visibleExamples(): string[] {
  const { page, shown, engine } = gallery;
  const { stage } = engine;
  const canvas = document.querySelector('canvas')!;
  const probe = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d', { willReadFrequently: true })!;
  const scale = canvas.width / stage.width;
  const highest = 400;
  const visible = new Set<string>();
  for (let top = 0; top === 0 || top + highest < page.content.measureHeight; top += page.height - highest) {
    page.scrollTo(0, top);
    // The canvas can be read only right after a frame was drawn.
    stage.bgColor = '#262c48';
    stage.loop();
    probe.drawImage(canvas, 0, 0);
    for (const [name, sprite] of shown) {
      const { x, y, width, height } = sprite.width && sprite.height ? sprite : sprite.getBounds();
      const place = page.content.toGlobal({ x, y });
      if (place.y < page.y || place.y + height > stage.height) continue;
      const area = [place.x, place.y, width || 1, height || 1].map((size) => Math.ceil(size * scale));
      const pixels = new Uint32Array(probe.getImageData(area[0], area[1], area[2], area[3]).data.buffer);
      if (pixels.some((pixel) => pixel !== pixels[0])) visible.add(name);
    }
  }
  return [...visible];
}

it('shows every example', async () => {
  for (const group of groups.filter((name) => !name.startsWith('Dialogs/'))) {
    await open(group);
    const unseen = new Set(await client.page.evaluate(() => [...gallery.shown.keys()]));
    const look = async () => {
      for (const name of await client.page.evaluate(visibleExamples)) unseen.delete(name);
      return [group, ...unseen];
    };
    await expect.poll(look, patience).toEqual([group]);
  }
  expect([...client.errors, ...client.complaints]).toEqual([]);
});

it('opens every dialog', async () => {
  for (const group of groups.filter((name) => name.startsWith('Dialogs/'))) {
    await open(group);
    const unopened = await client.page.evaluate(async () => {
      const { stage, timer } = gallery.engine;
      const frames = () => new Promise<void>((done) => timer.frameOnce(2, null, done));
      const count = (node: Engine.Node): number => node._children.reduce((sum, child) => sum + count(child), 1);
      const unopened: string[] = [];
      for (const opener of document.querySelectorAll<HTMLElement>('nav button')) {
        gallery.closeDialogs();
        await frames();
        const before = count(stage);
        opener.click();
        await frames();
        if (count(stage) <= before) unopened.push(opener.innerText);
      }
      return unopened;
    });
    expect([group, ...unopened]).toEqual([group]);
  }
  expect([...client.errors, ...client.complaints]).toEqual([]);
});

it('takes what a player types, picks and drags', async () => {
  await open('Engine/Input and choice');
  await client.tap(() => gallery.shown.get('four characters at most'));
  await client.page.keyboard.type('五');
  await client.tap(() => gallery.shown.get('empty field'));
  await client.page.keyboard.type('阿青 ');
  // Phones hold each word back until the next space.
  const keyboard = await client.page.context().newCDPSession(client.page);
  await keyboard.send('Input.imeSetComposition', { text: '2', selectionStart: 1, selectionEnd: 1 });
  await client.tap(() => gallery.shown.get('combo box'));
  await client.tap(() => (gallery.shown.get('combo box') as Engine.ComboBox).list.cellAt(2));
  const { x, y } = await client.placeOf(() => (gallery.shown.get('in steps of 25') as Engine.Slider).bar);
  await client.page.mouse.move(x, y);
  await client.page.mouse.down();
  await client.page.mouse.move(x + 20, y);
  await client.page.mouse.up();
  const chosen = await client.page.evaluate(() => {
    const find = <Widget>(name: string) => gallery.shown.get(name) as Widget;
    return [
      find<Engine.TextInput>('four characters at most').text,
      find<Engine.TextInput>('empty field').text,
      find<Engine.ComboBox>('combo box').button.label,
      find<Engine.Slider>('in steps of 25').value,
    ];
  });
  expect(chosen).toEqual(['一二三四', '阿青 2', '稀有', 75]);
  // Their Enter takes the word, too.
  await client.tap(() => gallery.shown.get('empty field'));
  await keyboard.send('Input.imeSetComposition', { text: '3', selectionStart: 1, selectionEnd: 1 });
  await client.page.keyboard.press('Enter');
  await client.until(() => (gallery.shown.get('empty field') as Engine.TextInput).text.includes('3'));
});
