import { App, page } from 'app';
import { type HandlerClass, MessagePool } from 'com/common/connect/MessagePool';
import type { Message } from 'com/common/connect/structure/Message';
import 'com/f1/fillLate';
import { Game } from 'com/Game';
import { GameStart } from 'com/GameStart';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import { handlers } from 'com/handlers';
import { Browser, type Picture, timer, toFunction, transport } from 'engine';
import { HeadlessPage } from 'tests/tools/HeadlessPage';
import { quiet } from 'tests/tools/quiet';
import { vi } from 'vitest';
import { startWorld, type World } from 'world/world';
import type { WebSocket } from 'ws';

let headless: HeadlessPage;
const ofScene = ['CM_LoadBackground', 'CM_NeutralBossPanel'];
const real = { transport: { ...transport }, now: Browser.now, alert2: App.alert2, refresh: App.refresh };

/** For tests of the connection: the real client without screens and files, on a clock that the test moves. */
export const testGame = {
  world: null as unknown as World,
  now: 0,
  /** Every link that the client has opened, oldest first. */
  links: [] as WebSocket[],
  /** What the player was told in a dialog. */
  prompts: [] as string[],
  restarts: 0,

  /** Starts the world; the client is ready to enter. */
  async start() {
    quiet('log', 'info', 'warn', 'error');
    Object.assign(testGame, { world: await startWorld(), now: Date.now(), prompts: [], restarts: 0 });
    Browser.now = () => testGame.now;
    timer.update();
    transport.picture = async () => ({ width: 1, height: 1 }) as Picture;
    // Files never come, nor fail: a failure would have the client check its link.
    transport.request = () => new Promise(() => {});
    App.alert2 = (text, closed) => {
      testGame.prompts.push(text);
      toFunction(closed)();
    };
    page.refresh = App.refresh = () => testGame.restarts++;
    // Functions that open and activities that run would ask for their data, among the requests that these tests count.
    MessagePool.handlerClasses = omit(handlers, 'SM_ButtonSwitchHandler', 'SM_AllActivityHandler');
    headless = new HeadlessPage(testGame.world);
    testGame.links = headless.links;
    openPage();
  },

  /** Plays on until the main screen has taken over. */
  async enter() {
    new GameStart().init();
    await testGame.until(() => Game.gameCaller?.isLoginLoading === false);
    await testGame.pass(100);
  },

  /** The page is closed and opened again. */
  restart() {
    headless.close();
    openPage();
  },

  async end() {
    headless.close();
    await testGame.world.close();
    Object.assign(transport, real.transport);
    Object.assign(App, { alert2: real.alert2, refresh: real.refresh });
    Browser.now = real.now;
    vi.restoreAllMocks();
  },

  /** Lets time pass. After each step everything that was on its way has arrived. */
  async pass(milliseconds: number, step = 250) {
    for (let left = milliseconds; left > 0; left -= step) {
      testGame.now += Math.min(step, left);
      timer.update();
      await headless.arrivals();
    }
  },

  async until(isReached: () => boolean, limit = 30_000) {
    for (let passed = 0; !isReached(); passed += 20) {
      if (passed > limit) throw new Error('the client never came that far');
      await testGame.pass(20, 20);
    }
  },

  /** Breaks the line, and waits until the client knows. */
  cut: () => headless.cut(),

  /** What the server has heard since the last call, by class name; without what the scene asks for by itself. */
  heard(): string[] {
    const names = testGame.world.game.received.splice(0).map((request: Message) => request.constructor.name);
    return names.filter((name) => !ofScene.includes(name));
  },
};

function omit(classes: Record<string, HandlerClass>, ...names: string[]) {
  return Object.fromEntries(Object.entries(classes).filter(([name]) => !names.includes(name)));
}

function openPage() {
  headless.open();
  vi.spyOn(PreloadControl.ins, 'preloadEnter').mockImplementation((done) => void done.run());
  vi.spyOn(PreloadControl.ins, 'hasLoadEnterRes').mockReturnValue(true);
  vi.spyOn(CfgManager.ins, 'loadCfg').mockImplementation((_path, done) => void done?.run());
}
