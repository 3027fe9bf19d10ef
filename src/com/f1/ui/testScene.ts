import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { PopManager } from 'com/game/f1/layer/PopManager';
import {
  Browser,
  forgetSingles,
  Loader,
  LoaderManager,
  loader,
  type Picture,
  stage,
  TouchManager,
  timer,
  transport,
} from 'engine';
import { BaseBox } from './BaseBox';

const real = { ...transport, now: Browser.now };

/** For tests of panels: a main scene with its pop-up stack, a clock and the files of a server. */
export const testScene = {
  now: 0,
  /** Address → content. A picture is its [width, height]; what is missing cannot be had. */
  files: {} as Record<string, unknown>,
  /** Addresses asked for, in order. */
  asked: [] as string[],
  /** Addresses that answer only after their call. */
  held: {} as Record<string, () => void>,

  /** Forgets everything of the test before. */
  start() {
    Object.assign(testScene, { now: 1_000_000, files: {}, asked: [], held: {} });
    Browser.now = () => testScene.now;
    transport.request = answer;
    transport.picture = async (address) => {
      const [width, height] = (await answer(address)) as number[];
      return { width, height } as Picture;
    };
    timer.update();
    for (const map of [Loader.loadedMap, Loader.atlasMap, LoaderManager._resMap, loader.uiLoadingAtlas]) {
      for (const key of Object.keys(map)) delete map[key];
    }
    loader.retryNum = 0;
    forgetSingles();
    stage.removeChildren();
    stage.clearListeners();
    Object.assign(FrameworkGlobal, { viewWidth: 576, viewHeight: 1024, mainConnecter: { isLive: true } });
    BaseBox.s_loadingCounter = 0;
    BaseBox.$coming.clear();
    FrameworkGlobal.popmanager = new PopManager(LayerManager.ins.mainScene);
  },
  end() {
    Object.assign(transport, real);
    Browser.now = real.now;
  },

  /** An atlas with frames of 10 by 10, and its picture. */
  addAtlas(folder: string, ...names: string[]) {
    const frames = names.map((name, i) => [`${name}.png`, { frame: { x: i * 10, y: 0, w: 10, h: 10 } }]);
    testScene.files[`res/${folder}.json`] = { frames: Object.fromEntries(frames), meta: { prefix: `${folder}/` } };
    testScene.files[`res/${folder}.png`] = [Math.max(20, names.length * 10), 10];
  },

  /** Lets time pass in frames. What is on its way stays there. */
  run(ms: number, frame = 10) {
    for (const end = testScene.now + ms; testScene.now < end; ) {
      testScene.now += Math.min(frame, end - testScene.now);
      TouchManager.ins.update();
      timer.update();
    }
  },

  /** Lets time pass at once, and everything that is on its way arrive. */
  async pass(ms = 0) {
    await arrivals();
    testScene.now += ms;
    timer.update();
    await arrivals();
  },
};

async function answer(address: string): Promise<unknown> {
  testScene.asked.push(address);
  if (address in testScene.held) await new Promise<void>((go) => (testScene.held[address] = go));
  if (!(address in testScene.files)) throw new Error(`404 ${address}`);
  return testScene.files[address];
}

function arrivals(): Promise<void> {
  return new Promise((done) => setTimeout(done, 1));
}
