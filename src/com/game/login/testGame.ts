import { App, Global, Params, page } from 'app';
import { type HandlerClass, MessagePool } from 'com/common/connect/MessagePool';
import type { Message } from 'com/common/connect/structure/Message';
import 'com/f1/fillLate';
import { Game } from 'com/Game';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { PreloadControl } from 'com/game/mapLoading/PreloadControl';
import { GameStart } from 'com/GameStart';
import { handlers } from 'com/handlers';
import { ToolKit } from 'com/utils/ToolKit';
import { Browser, forgetSingles, loader, type Picture, stage, timer, transport } from 'engine';
import { vi } from 'vitest';
import { WebSocket } from 'ws';
import { developerSign } from '../../../../world/login/signs';
import { startWorld, type World } from '../../../../world/world';

const account = 'ann';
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
    for (const method of ['log', 'info', 'warn', 'error'] as const) {
      vi.spyOn(console, method).mockImplementation(() => {});
    }
    Object.assign(testGame, { world: await startWorld(), now: Date.now(), links: [], prompts: [], restarts: 0 });
    Browser.now = () => testGame.now;
    timer.update();
    transport.socket = connect;
    transport.picture = async () => ({ width: 1, height: 1 }) as Picture;
    // Files never come, nor fail: a failure would have the client check its link.
    transport.request = () => new Promise(() => {});
    App.alert2 = (text, closed) => {
      testGame.prompts.push(text);
      closed?.();
    };
    page.refresh = App.refresh = () => testGame.restarts++;
    Object.assign(App, { isLoadFontComplete: true, isComicOver: true, debugTime: false });
    Global.published = false;
    // Functions that open would ask for their data, among the requests that these tests count.
    MessagePool.handlerClasses = omit(handlers, 'SM_ButtonSwitchHandler');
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
    closePage();
    openPage();
  },

  async end() {
    closePage();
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
      await arrivals();
    }
  },

  async until(isReached: () => boolean, limit = 30_000) {
    for (let passed = 0; !isReached(); passed += 20) {
      if (passed > limit) throw new Error('the client never came that far');
      await testGame.pass(20, 20);
    }
  },

  /** Breaks the line, and waits until the client knows. */
  async cut() {
    const link = testGame.links.at(-1) as WebSocket;
    const closed = oneOf(link, 'close');
    testGame.world.game.cutAll();
    await closed;
  },

  /** What the server has heard since the last call, by class name; without what the scene asks for by itself. */
  heard(): string[] {
    const names = testGame.world.game.received.splice(0).map((request: Message) => request.constructor.name);
    return names.filter((name) => !ofScene.includes(name));
  },
};

function omit(classes: Record<string, HandlerClass>, name: string) {
  return Object.fromEntries(Object.entries(classes).filter(([key]) => key !== name));
}

function openPage() {
  const TIME = Math.floor(Date.now() / 1000);
  const SIGN = developerSign(account, 1, TIME);
  Object.assign(Params, {
    gamePlat: Params.plat_zh,
    clickStream: 0,
    isCfgInited: false,
    SERVER: 1,
    userAccount: account,
    IP: '127.0.0.1',
    PORT: new URL(testGame.world.url).port,
    TIME,
    SIGN,
  });
  Object.assign(App, { WEB_TIME1: TIME, WEB_SIGN1: SIGN });
  vi.spyOn(PreloadControl.ins, 'preloadEnter').mockImplementation((done) => void done.run());
  vi.spyOn(PreloadControl.ins, 'hasLoadEnterRes').mockReturnValue(true);
  vi.spyOn(CfgManager.ins, 'loadCfg').mockImplementation((_path, done) => void done?.run());
}

function closePage() {
  LoginControl.ins.connecter?.clearListeners().close();
  timer.clearAll(LoginControl.ins);
  Object.assign(FrameworkGlobal, { mainConnecter: null, popmanager: null, main_scene: null });
  Object.assign(ToolKit, { clientSyn: 0, serverSyn: 0 });
  stage.removeChildren();
  stage.clearListeners();
  loader.clearListeners();
  stage.pageVisible = true;
  Game.gameCaller = null;
  forgetSingles();
}

function connect(address: string): globalThis.WebSocket {
  const link = new WebSocket(address, { origin: testGame.world.url.slice(0, -1) });
  // Whoever closes a link before it is open wants no error for it.
  link.on('error', () => {});
  testGame.links.push(link);
  return link as unknown as globalThis.WebSocket;
}

/** The answer to a ping comes after all that the server had to say before. */
async function arrivals() {
  const link = testGame.links.at(-1);
  if (link?.readyState === WebSocket.CONNECTING) await oneOf(link, 'open', 'close');
  else if (link?.readyState === WebSocket.OPEN) {
    link.ping();
    await oneOf(link, 'pong', 'close');
  } else await new Promise((done) => setTimeout(done));
}

function oneOf(link: WebSocket, ...events: string[]): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      for (const event of events) link.off(event, end);
      resolve();
    };
    for (const event of events) link.on(event, end);
  });
}
