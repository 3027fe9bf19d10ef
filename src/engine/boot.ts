import { faults } from './core/fault';
import { listenToPage } from './display/pageInput';
import { Render } from './display/Render';
import { stage } from './display/Stage';
import { Browser } from './host/Browser';
import { IMiniAdapter } from './host/mini/IMiniAdapter';
import { ports, type Renderer } from './render/port';

let isSetUp = false;

/** Starts the engine in a page. */
export class Engine {
  static isInited = false;
  /** Makes what draws the stage. The engine script of the page sets it; without it the engine runs unseen. */
  static rendererFactory: (() => Promise<Renderer>) | null = null;

  /** Finds out the host and its screen; later calls do nothing. */
  static setup() {
    if (isSetUp) return;
    isSetUp = true;
    Browser.detect();
    // This base has no file cache, and without one every picture would count as cached.
    if (Browser.onVVMiniGame) IMiniAdapter.autoCacheFile = false;
    stage.setScreen(Browser.width, Browser.height);
  }

  /** Gives the stage its size; the first call also makes the canvas and starts the frames. */
  static init(width: number, height: number) {
    stage.setSize(width, height);
    if (Engine.isInited) return;
    Engine.isInited = true;
    Engine.setup();
    Engine.rendererFactory?.().then(show, tellThatNothingShows);
  }
}

function show(renderer: Renderer) {
  ports.renderer = renderer;
  document.body.appendChild(renderer.canvas);
  stage.setScreen(Browser.width, Browser.height);
  Render.start();
  listenToPage(renderer.canvas);
}

/** Without a picture there is no screen for words, and no language chosen yet. */
function tellThatNothingShows(error: unknown) {
  faults.report(error);
  globalThis.alert?.(
    '此浏览器不支持 WebGL，无法显示游戏。\nThe game cannot be shown: this browser does not support WebGL.',
  );
}
