import 'com';
import { App, CCTween, CCTween1, Global, Params } from 'app';
import { gameBus } from 'com/game/common/data/gameBus';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { modules } from 'com/modules';
import {
  Browser,
  forgetSingles,
  LoaderManager,
  loader,
  Pool,
  stage,
  Tween,
  timer,
  timerDungoen,
  transport,
} from 'engine';
import { developerSign } from 'world/login/signs';
import type { World } from 'world/world';
import { WebSocket } from 'ws';
import { ACCOUNT } from './prepare';
import { rememberStatics } from './statics';

/** What a page is to the client, without a browser: it names account and server, carries the link, and can be closed. */
export class HeadlessPage {
  /** Every link that the client has opened, oldest first. */
  readonly links: WebSocket[] = [];
  /** Counts what has come and gone over them. */
  traffic = 0;
  private readonly restoreStatics: () => void;

  constructor(private readonly world: World) {
    transport.socket = (address) => this.connect(address) as unknown as globalThis.WebSocket;
    Object.assign(App, { isLoadFontComplete: true, isComicOver: true, debugTime: false });
    Global.published = false;
    this.restoreStatics = rememberStatics([{ App, Global, Params }, ...Object.values(modules)]);
  }

  /** Leaves what the launcher would have left for the game. */
  open() {
    // A new page knows nothing of the clock before, which may be that of another test.
    Object.assign(Browser, { latest: 0, setBack: 0 });
    const TIME = Math.floor(Date.now() / 1000);
    const SIGN = developerSign(ACCOUNT, 1, TIME);
    Object.assign(Params, {
      gamePlat: Params.plat_zh,
      clickStream: 0,
      isCfgInited: false,
      SERVER: 1,
      userAccount: ACCOUNT,
      IP: '127.0.0.1',
      PORT: new URL(this.world.url).port,
      TIME,
      SIGN,
    });
    Object.assign(App, { WEB_TIME1: TIME, WEB_SIGN1: SIGN });
  }

  /** The modules stay loaded, so whatever would keep the old client alive has to go by hand. */
  close() {
    LoginControl.ins.connecter?.clearListeners().close();
    stage.removeChildren();
    for (const dispatcher of [stage, loader, gameBus]) dispatcher.clearListeners();
    stopTime();
    for (const sign of Object.keys(Pool['pools'])) Pool.clearBySign(sign);
    stopLoading();
    stage.pageVisible = true;
    forgetSingles();
    this.restoreStatics();
  }

  /** Waits for all that is on its way: the answer to a ping comes after what the server had to say before. */
  async arrivals() {
    const link = this.links.at(-1);
    if (link?.readyState === WebSocket.CONNECTING) await oneOf(link, 'open', 'close');
    else if (link?.readyState === WebSocket.OPEN) {
      link.ping();
      await oneOf(link, 'pong', 'close');
    } else await new Promise(setImmediate);
  }

  /** Breaks the line, and waits until the client knows. */
  async cut() {
    const link = this.links.at(-1);
    if (link?.readyState !== WebSocket.OPEN) return;
    const closed = oneOf(link, 'close');
    this.world.game.cutAll();
    await closed;
  }

  private connect(address: string): WebSocket {
    const link = new WebSocket(address, { origin: this.world.url.slice(0, -1) });
    // Whoever closes a link before it is open wants no error for it.
    link.on('error', () => {});
    link.on('message', () => this.traffic++);
    this.links.push(link);
    return link;
  }
}

/** Ends all that is scheduled, but the main timer's call of the other one. */
function stopTime() {
  // Whoever waits for the end of the frame may not ask for it again before it has come: the layout, for one.
  timer['runLaters']();
  for (const target of [...Tween.tweenMap.keys()]) Tween.clearAll(target);
  for (const kit of [CCTween, CCTween1]) Object.assign(kit, { tweenList: [], lastTime: 0 });
  for (const clock of [timer, timerDungoen]) {
    clock.scale = 1;
    for (const { caller, method } of [...clock['entries'], ...clock['laters']]) {
      if (method && caller !== timerDungoen) clock.clear(caller, method);
    }
  }
}

/** Forgets the files that never came. */
function stopLoading() {
  loader.cancelLoadByUrls(Object.keys(LoaderManager._resMap));
  LoaderManager._resMap = Object.create(null);
  loader['running'] = 0;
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
