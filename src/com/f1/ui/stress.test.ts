/*
 * Opens, closes and destroys panels at random against the simulated server of testScene, then
 * checks that layers, loaders and picture memory are back where they began. makePanel varies
 * layout, pictures and settings, and a seeded generator picks each action, so a failing seed can
 * be replayed. After every step vanishedPictures looks for open panels that lost a bitmap. The
 * closing checks only hold once held answers are released, the panels closed and the clock moved
 * on.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { Image, Loader, LoaderManager, loader, ResourceManager } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BaseBox } from './BaseBox';
import { testScene } from './testScene';
import { UIClearManager } from './UIClearManager';

/**
 * The last folder gets no atlas in beforeEach, so its skins exercise the failing load.
 */
const FOLDERS = ['comm', 'bag', 'shop', 'arena', 'guild', 'never'];
const KINDS = [100, 200, 300, 300, 400, 550, 700];

/** The same numbers in every run. */
function randomNumbers(seed: number) {
  // Seed 1 gives the state 1,103,527,590, about 0.514 of 2 ** 31, so a first random(6) returns 3.
  // Products beyond 2 ** 53 are rounded, but equally in each run.
  let state = seed;
  return (below: number) => {
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31;
    return Math.floor((state / 2 ** 31) * below);
  };
}

function makePanel(index: number, random: (below: number) => number): BaseBox {
  const skins = [random(FOLDERS.length), random(FOLDERS.length)].map((folder) => `${FOLDERS[folder]}/a.png`);
  const layout = { type: 'View', child: skins.map((skin) => ({ type: 'Image', props: { skin } })) };
  const file = `panel${index}`;
  // Index 4 loads its layout from a file, index 8 asks for a file that fails, and index 5 has the
  // layout in its class.
  const isFile = index % 4 === 0;
  // Every eighth layout is missing.
  if (isFile && index % 8 > 0) testScene.files[`res/pages/${file}.json`] = layout;
  // Declared inside the function so that each panel has a uiView of its own; a shared static would
  // be overwritten by the next panel.
  class Panel extends BaseBox {
    static override uiView = isFile ? null : layout;
    protected override createChildren() {
      super.createChildren();
      if (isFile) this.loadUI(file);
    }
  }
  const settings = { needLoadAtlas: random(2) === 0, needHideTop: random(3) === 0, inCueLayer: random(6) === 0 };
  return Object.assign(new Panel(), { layerKind: KINDS[random(KINDS.length)], ...settings });
}

/** Pictures of open panels whose bitmap was freed. */
function vanishedPictures(panels: readonly BaseBox[]): number {
  let count = 0;
  for (const panel of panels) {
    if (!panel.isOpen) continue;
    BaseBox.doAll(panel, (part) => {
      if (part instanceof Image && part.source && !part.source.bitmap) count++;
    });
  }
  return count;
}

beforeEach(() => {
  testScene.start();
  for (const folder of FOLDERS.slice(0, -1)) testScene.addAtlas(folder, 'a');
  quiet('error', 'log', 'info', 'warn');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it.each([1, 2])(
  '200 panels opened, closed and destroyed in random order leave nothing behind (%i)',
  async (seed) => {
    const random = randomNumbers(seed);
    const hideTop = vi.spyOn(MainTopControl.ins, 'hideTop');
    // Taken before the first panel exists, as the level that memory must return to.
    const memory = ResourceManager.pictures._memorySize;
    const panels = Array.from({ length: 200 }, (_, index) => makePanel(index, random));
    for (let step = 0; step < 1500; step++) {
      const at = random(panels.length);
      const action = random(20);
      // Of 20 values, 0 to 9 open, 10 to 18 close and 19 replaces the panel.
      if (action < 10) panels[at].open(step);
      else if (action < 19) panels[at].close();
      else {
        panels[at].destroy();
        panels[at] = makePanel(at, random);
      }
      // One atlas at a time answers late.
      if (step % 100 === 0) {
        // Answers what was held before the map is replaced, or those requests would never finish.
        // The empty function only marks the address; a request puts its own resolver there.
        for (const answer of Object.values(testScene.held)) answer();
        testScene.held = { [`res/${FOLDERS[random(FOLDERS.length)]}.json`]: () => {} };
      }
      if (random(4) === 0) await testScene.pass(random(4000));
      expect(vanishedPictures(panels)).toBe(0);
    }
    for (const answer of Object.values(testScene.held)) answer();
    testScene.held = {};
    await testScene.pass();
    for (const panel of panels) panel.close();
    // Each pass makes one jump with a single timer update, so the second gives work scheduled
    // during the first its time to come due.
    await testScene.pass(31_000);
    await testScene.pass(31_000);

    const { popLayer, cueLayer } = LayerManager.ins;
    expect([popLayer.childCount, cueLayer.childCount, PopManager.ins.hasMaskLayer]).toEqual([0, 0, false]);
    expect([PopManager.ins.curBox, BaseBox.s_loadingCounter, hideTop.mock.lastCall]).toEqual([null, 0, [true]]);
    expect(panels.every((panel) => UIClearManager.ins.isClearRes(panel))).toBe(true);
    expect([Loader.atlasMap, loader.uiLoadingAtlas, LoaderManager._resMap]).toEqual([{}, {}, {}]);
    expect(ResourceManager.pictures._memorySize).toBe(memory);
    expect(FrameworkGlobal.popmanager.getTopBox()).toBeNull();
  },
  60_000,
);
