/*
 * Draws small scenes with the engine in a real browser and compares the colours of single pixels
 * with the expected ones. The engine is bundled once into one script, which openStage adds to a
 * page together with the helpers colorsAt and halves, so that code passed to evaluate can call
 * them as globals. Most tests share one page, whose stage is emptied before each of them; anything
 * else they change in the engine stays and has to be put back. The test with noisy pixels opens
 * its own page, as its change must come before the engine loads.
 */
import { fileURLToPath } from 'node:url';
import type * as Engine from 'engine';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build, type Rollup } from 'vite';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';

declare const engine: typeof Engine;
/** Red, green and blue in hexadecimal digits, at places of a 100 by 100 stage. */
declare function colorsAt(...points: [number, number][]): string[];
/** A picture whose left half has one colour and whose right half another. */
declare function halves(left: string, right: string): Engine.Texture;

let browser: Browser;
let script: string;
let page: Page;

beforeAll(async () => {
  const entry = fileURLToPath(new URL('../src/engine/script.ts', import.meta.url));
  // With write off the bundle stays in memory. The iife format puts the exports into a global
  // named engine, the one declared above for the code that runs in the page.
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, minify: false, lib: { entry, formats: ['iife'], name: 'engine', fileName: 'engine' } },
  })) as Rollup.RollupOutput[];
  // playwright-core brings no browser along, so an installed one is started, from another place if
  // CHROMIUM names it. SwiftShader computes WebGL on the processor, so the tests need no graphics
  // card.
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-background-networking'],
  });
  script = output[0].code;
  // openStage reads both browser and script, so they have to be set before this call.
  page = await openStage();
});

/** A page with the engine, once `prepare` has run there. */
async function openStage(prepare = () => {}): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 100, height: 100 } });
  // Has to come before the script tag, so that the engine already meets the changed functions
  // while it loads. The function is sent to the page as text and can't use variables of this
  // module.
  await page.evaluate(prepare);
  await page.addScriptTag({ content: script });
  await page.evaluate(async () => {
    const { Bitmap, Engine, stage, Texture } = engine;
    stage.scaleMode = 'game';
    Engine.init(100, 100);
    // Looks every 5 ms until a canvas is in the document, because colorsAt takes it without a
    // check.
    while (!document.querySelector('canvas')) await new Promise((done) => setTimeout(done, 5));
    const probe = new OffscreenCanvas(100, 100).getContext('2d', { willReadFrequently: true })!;
    Object.assign(globalThis, {
      // Runs a frame and copies the canvas within the same task, since a WebGL canvas may be empty
      // once the browser has shown it.
      colorsAt: (...points: [number, number][]) => {
        stage.frameRate = 'fast';
        stage.loop();
        probe.drawImage(document.querySelector('canvas')!, 0, 0);
        return points.map(([x, y]) => {
          const [red, green, blue] = probe.getImageData(x, y, 1, 1).data;
          // Alpha is dropped, so a place where nothing was drawn reads 000000, just like black.
          // The padding keeps two digits for each value: 5 becomes 05.
          return [red, green, blue].map((value) => value.toString(16).padStart(2, '0')).join('');
        });
      },
      // The colours meet at x = 50. A new canvas is transparent, so a fill with an alpha of 0.2
      // keeps that alpha in the texture.
      halves: (left: string, right: string) => {
        const canvas = Object.assign(document.createElement('canvas'), { width: 100, height: 100 });
        const pen = canvas.getContext('2d')!;
        pen.fillStyle = left;
        pen.fillRect(0, 0, 50, 100);
        pen.fillStyle = right;
        pen.fillRect(50, 0, 50, 100);
        return new Texture(new Bitmap(canvas));
      },
    });
  });
  return page;
}

// The void keeps evaluate from trying to send the result of removeChildren out of the page.
beforeEach(() => page.evaluate(() => void engine.stage.removeChildren()));
afterAll(() => browser?.close());

it('shows regions of pictures, trimmed ones at their place', async () => {
  const colors = await page.evaluate(() => {
    const { Sprite, stage, Texture } = engine;
    // The region takes x 40 to 60 and y 0 to 10 of the picture and keeps its place in a full size
    // of 100 by 100. Drawn at 50 by 50 everything halves: it fills x 20 to 30 and y 0 to 5, with
    // the change of colour at 25. So 22 is red and 28 green, while x = 18 and y = 8 stay empty.
    const part = Texture.create(halves('#ff0000', '#00ff00'), 40, 0, 20, 10, 40, 0, 100, 100);
    stage.addChild(new Sprite()).graphics.drawTexture(part, 0, 0, 50, 50);
    return colorsAt([22, 2], [28, 2], [18, 2], [22, 8]);
  });
  expect(colors).toEqual(['ff0000', '00ff00', '000000', '000000']);
});

it('masks by shapes and by the alpha of pictures, wherever the mask moves', async () => {
  const colors = await page.evaluate(() => {
    const { Sprite, stage } = engine;
    const results: string[][] = [];
    for (const isPicture of [false, true]) {
      for (const cacheAs of ['none', 'bitmap'] as const) {
        const sprite = stage.addChild(new Sprite());
        sprite.cacheAs = cacheAs;
        const inner = sprite.addChild(new Sprite());
        inner.graphics.drawRect(0, 0, 100, 100, '#ffffff');
        inner.mask = new Sprite();
        if (isPicture) inner.mask.texture = halves('rgba(255,0,0,0.2)', 'transparent');
        else inner.mask.graphics.drawRect(0, 0, 50, 100, '#000000');
        const before = colorsAt([25, 50], [75, 50]);
        // Nothing but the mask moves here, so the cached variant also shows whether that alone has
        // the picture drawn anew. The visible half changes from left to right.
        inner.mask.x = 50;
        results.push([...before, ...colorsAt([25, 50], [75, 50])]);
        sprite.destroy();
      }
    }
    return results;
  });
  const shape = ['ffffff', '000000', '000000', 'ffffff'];
  // The mask's alpha counts, not its colour: white at 0.2 over black is 0.2 * 255 = 51, or 33 in
  // hexadecimal, although the mask is red.
  const picture = ['333333', '000000', '000000', '333333'];
  expect(colors).toEqual([shape, shape, picture, picture]);
});

it('clips scrolled content, also below filters', async () => {
  const colors = await page.evaluate(() => {
    const { ColorFilter, Rectangle, Sprite, stage } = engine;
    const list = stage.addChild(new Sprite()).pos(10, 10);
    // The window shows y 50 to 80 of the content at x and y 10 to 40 of the stage. The row at 60
    // therefore starts at 10 + 60 - 50 = 20: y = 15 lies above it, while x = 45 and y = 45 lie
    // outside the window.
    list.scrollRect = new Rectangle(0, 50, 30, 30);
    const row = list.addChild(new Sprite()).pos(0, 60);
    row.graphics.drawRect(0, 0, 100, 100, '#ff0000');
    // biome-ignore format: a table
    row.filters = [new ColorFilter([0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 255, 0, 0, 0, 1, 0])];
    return colorsAt([15, 15], [15, 25], [45, 25], [15, 45]);
  });
  // Each row of the matrix makes one channel, its fifth number being added. Red becomes 0, green
  // takes the old red of 255 and blue gets 255, which turns ff0000 into 00ffff.
  expect(colors).toEqual(['000000', '00ffff', '000000', '000000']);
});

it('draws a cached sprite anew when something in it changed, and erases only there', async () => {
  const colors = await page.evaluate(() => {
    const { Sprite, stage } = engine;
    stage.addChild(new Sprite()).graphics.drawRect(0, 0, 100, 100, '#0000ff');
    const cover = stage.addChild(new Sprite());
    cover.cacheAs = 'bitmap';
    cover.graphics.drawRect(0, 0, 100, 100, '#ff0000');
    const hole = cover.addChild(new Sprite());
    hole.graphics.drawRect(0, 0, 50, 100, '#ffffff');
    // Erases from the picture of cover alone, so the blue sprite below shows through the hole
    // instead of vanishing with the red.
    hole.blendMode = 'erase';
    const before = colorsAt([25, 50], [75, 50]);
    hole.x = 50;
    return [...before, ...colorsAt([25, 50], [75, 50])];
  });
  expect(colors).toEqual(['0000ff', 'ff0000', 'ff0000', '0000ff']);
});

it('takes snapshots without changing what the stage shows', async () => {
  const colors = await page.evaluate(() => {
    const { Sprite, stage } = engine;
    const group = stage.addChild(new Sprite());
    group.alpha = 0.5;
    const sprite = group.addChild(new Sprite()).pos(0, 60);
    sprite.addChild(new Sprite()).graphics.drawRect(0, 0, 100, 40, '#ffffff');
    const before = colorsAt([50, 80]);
    // The snapshot holds the sprite without its place at y = 60 and without the group's alpha,
    // which is why (10, 10) then reads full white.
    const texture = sprite.snapshot(20, 20);
    stage.addChild(new Sprite()).texture = texture;
    const after = colorsAt([50, 80], [10, 10]);
    texture.destroy();
    return [...before, ...after, ...colorsAt([10, 10])];
  });
  // Half of 255 is 127.5, which may be rounded to 7f or 80. The last colour is black because the
  // texture has been destroyed while a sprite still had it.
  expect(colors).toEqual([expect.stringMatching(/^(7f|80)/), expect.stringMatching(/^(7f|80)/), 'ffffff', '000000']);
});

it('lets go of a closed screen whose pictures went back to a pool', async () => {
  const closed = await page.evaluateHandle(() => {
    const { Pool, Sprite, stage } = engine;
    const screen = stage.addChild(new Sprite());
    const picture = screen.addChild(new Sprite());
    // Has the screen drawn once, so that whatever the engine keeps of a drawn sprite exists before
    // the screen goes. The pool then keeps the picture alive, which must not hold on to its former
    // parent.
    stage.loop();
    screen.removeSelf();
    Pool.recover('picture', picture.removeSelf());
    stage.loop();
    // A plain reference would itself keep the screen alive. The WeakRef is read in a later call,
    // since its target can't be collected during the task that made it.
    return new WeakRef(screen);
  });
  await page.requestGC();
  expect(await closed.evaluate((screen) => screen.deref() === undefined)).toBe(true);
});

it('leaves out what cannot be drawn, and reports it once', async () => {
  const { colors, reports } = await page.evaluate(() => {
    const { faults, Sprite, stage } = engine;
    const reports: string[] = [];
    const { report } = faults;
    // The page is shared, so the original function is put back below, before the results go out.
    faults.report = (error) => reports.push(String(error));
    const broken = stage.addChild(new Sprite());
    broken.graphics.drawTriangles(null as unknown as Engine.Texture, [0, 0, 9, 0, 9, 9], [0, 0, 1, 0, 1, 1], [0, 1, 2]);
    broken.addChild(new Sprite()).graphics.drawRect(0, 0, 50, 100, '#ff0000');
    stage.addChild(new Sprite()).graphics.drawRect(50, 0, 50, 100, '#00ff00');
    // Two readings draw two frames, yet one report is expected. The child and the sibling of the
    // broken sprite still have to appear.
    const colors = [...colorsAt([25, 50], [75, 50]), ...colorsAt([25, 50])];
    faults.report = report;
    return { colors, reports };
  });
  expect(colors).toEqual(['ff0000', '00ff00', 'ff0000']);
  expect(reports).toHaveLength(1);
});

it('has its picture back after the graphics card was lost, and frees what was released', async () => {
  const { before, after, released } = await page.evaluate(async () => {
    const { Sprite, stage } = engine;
    const texture = halves('#ff0000', '#00ff00');
    const cached = stage.addChild(new Sprite());
    cached.cacheAs = 'bitmap';
    cached.addChild(new Sprite()).texture = texture;
    stage.addChild(new Sprite()).graphics.drawText('WWWWW', 0, 0, '40px Arial', '#ffffff');
    const half = new Sprite();
    half.graphics.drawRect(0, 0, 10, 10, '#ffffff', null, 0, 0.5);
    stage.addChild(new Sprite()).pos(40, 80).texture = half.snapshot(10, 10);
    // As many pictures as a card draws together.
    for (let x = 0; x < 100; x += 4) {
      // Makes 25 pictures with a texture each, pressed to a width of 4, so that row 65 crosses all
      // of them.
      stage.addChild(new Sprite()).graphics.drawTexture(halves('#ffff00', '#00ffff'), x, 60, 4, 10);
    }
    // Until the snapshot has been copied.
    await new Promise((done) => setTimeout(done, 1100));
    // Has the frame drawn again: the canvas can only be read right after that.
    stage.bgColor = '#000000';
    const row = (y: number) => colorsAt(...Array.from({ length: 100 }, (_, x): [number, number] => [x, y]));
    const rows = () => [...row(20), ...row(65), ...row(80)];
    const before = rows();
    const canvas = document.querySelector('canvas')!;
    const card = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
    // Listens before the context is lost, so the event can't be missed. The browser restores a
    // context only if the page cancelled the default of the lost event; otherwise this promise
    // would stay open.
    const restored = new Promise((done) => canvas.addEventListener('webglcontextrestored', done));
    card.loseContext();
    await new Promise((done) => setTimeout(done, 50));
    // A change made while the context is gone, and a frame run in that state: the blue bar has to
    // be there after the return.
    stage.addChild(new Sprite()).graphics.drawRect(0, 90, 100, 10, '#0000ff');
    stage.loop();
    card.restoreContext();
    await restored;
    const after = [...rows(), ...colorsAt([50, 95])];
    texture.destroy(true);
    return { before, after, released: colorsAt([25, 80]) };
  });
  // Makes sure that something was drawn at all, as two empty pictures would also be equal.
  expect(before).toEqual(expect.arrayContaining(['ff0000', '00ff00', 'ffffff']));
  expect(after).toEqual([...before, '0000ff']);
  expect(released).toEqual(['000000']);
});

it('shows texts where the browser gives noise for pixels, against fingerprints', async () => {
  const guarded = await openStage(() => {
    // Changes the context of page canvases alone. colorsAt reads through an OffscreenCanvas, whose
    // context has a prototype of its own, so its colours stay true.
    CanvasRenderingContext2D.prototype.getImageData = (_x, _y, width, height) =>
      new ImageData(
        new Uint8ClampedArray(4 * width * height).map(() => 256 * Math.random()),
        width,
        height,
      );
  });
  const colors = await guarded.evaluate(() => {
    const { stage, Sprite } = engine;
    return ['#ff0000', '#00ff00'].map((color) => {
      stage.removeChildren();
      stage.addChild(new Sprite()).graphics.drawText('■■■', 0, 0, '60px Arial', color);
      return colorsAt([30, 36], [99, 99]);
    });
  });
  expect(colors).toEqual([
    ['ff0000', '000000'],
    ['00ff00', '000000'],
  ]);
});
