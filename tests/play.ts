import 'com';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { format } from 'node:util';
import { App, Params, page } from 'app';
import type { Message } from 'com/common/connect/structure/Message';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { Game } from 'com/Game';
import { GameStart } from 'com/GameStart';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_Heartbeat } from 'com/zkProtocol/player';
import {
  faults,
  LocalStorage,
  loader,
  type Node,
  SoundManager,
  type Sprite,
  stage,
  TouchManager,
  timer,
  transport,
} from 'engine';
import * as screens from 'screens/index';
import { onTestFinished, vi } from 'vitest';
import { area } from 'world/content/menus';
import type { Player } from 'world/game/Player';
import { type Random, seeded } from 'world/game/random';
import { startWorld, type World } from 'world/world';
import { serveFiles } from './tools/files';
import { HeadlessPage } from './tools/HeadlessPage';
import { holderOf, textsOn } from './tools/onStage';
import { ACCOUNT, command, preparePlayer } from './tools/prepare';
import { receive } from './tools/receive';

export { quiet } from './tools/quiet';

/** A Wednesday noon in the server's zone, so that no test depends on the day on which it runs. */
const USUAL_START = '2026-06-10T12:00:00+08:00';
const FRAME_MS = 20;
/** So many frames without a word between client and world mean that both have done. */
const CALM_FRAMES = 3;
const MOST_FRAMES = 500;
/** Long spans pass in so many steps, each a frame. */
const MOST_STEPS = 200;

export interface PlayOptions {
  /** The moment at which the game begins, as `Date` reads it. */
  at?: string;
  /** The world's chances; by default always the same ones. */
  random?: Random;
  /** Chinese by default. */
  language?: 'zh' | 'en';
  /** Leaves the tutorial on. */
  isTaught?: boolean;
}

/**
 * The whole client, logged in to a world of its own, without browser and art. Texts are console commands that run
 * before the player enters: `const game = await play('level 20', 'addItem 10000 5')`.
 *
 * Call it in a test or in `beforeEach`; it ends with the test, which fails if client or world has reported an error
 * that `quiet()` did not announce. Time stands still, on both sides, unless the test lets it pass.
 */
export async function play(...setup: (string | PlayOptions)[]): Promise<Play> {
  const commands = setup.filter((part) => typeof part === 'string');
  const options: PlayOptions = Object.assign({}, ...setup.filter((part) => typeof part !== 'string'));
  const { at = USUAL_START, random = seeded(1), isTaught = false, language = 'zh' } = options;

  const before = { transport: { ...transport }, error: console.error, report: faults.report };
  const errors: string[] = [];
  console.error = (...parts) => void errors.push(format(...parts));
  faults.report = (error) => console.error(error);
  vi.useFakeTimers({
    now: new Date(at),
    toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });
  serveFiles(language);
  Object.assign(globalThis, { sub: screens });
  useStorage(isTaught ? {} : { localguide: '0' });
  Params._language = language;
  App.alert2 = (text) => console.error(`the player was alerted: ${text}`);
  page.refresh = App.refresh = () => console.error('the client restarted itself');

  const world = await startWorld({ random });
  const clientPage = new HeadlessPage(world);
  onTestFinished(async () => {
    clientPage.close();
    await world.close();
    vi.useRealTimers();
    vi.restoreAllMocks();
    Object.assign(transport, before.transport);
    console.error = before.error;
    faults.report = before.report;
    if (errors.length > 0) throw new Error(`errors were reported:\n${errors.join('\n')}`);
  });

  await preparePlayer(world, commands);
  const game = new Play(world, clientPage);
  await game.reload();
  return game;
}

/** A running game. Whatever is awaited here ends only when client and world have nothing more to say to each other. */
export class Play {
  /** The screens that have opened since the entry, oldest first, by the last word of their names. */
  readonly opened: string[] = [];
  /** Ids of the notices shown since the entry, the client's own and the world's refusals. */
  readonly notices: number[] = [];
  private readonly screens = new Map<string, BaseBox>();
  private readonly taps: { node: Node; stageX: number; stageY: number; time: number }[] = [];
  /** The requests that `sent` has told. */
  private readonly told = new WeakSet<Message>();

  constructor(
    readonly world: World,
    private readonly page: HeadlessPage,
  ) {
    watch(BaseBox.prototype, 'openEnd', (screen) => {
      const name = screen.debugName.split('.').at(-1) as string;
      this.opened.push(name);
      this.screens.set(name, screen);
    });
    watch(NoticeControl.prototype, 'noticeConfig', (_, id) => this.notices.push(id));
  }

  /** The world's side of the player. */
  get player(): Player {
    const player = this.world.game.players.find(ACCOUNT);
    if (!player?.isOnline) throw new Error('the player is not online');
    return player;
  }

  /** Types commands into the world's console. */
  async run(...commands: string[]) {
    for (const line of commands) {
      command(this.player, line);
      await this.settle();
    }
  }

  /** Has the client take a message that the world's rules would not send. */
  async receive<M extends Message>(Class: new () => M, fields: Partial<M> = {}) {
    receive(Class, fields);
    await this.settle();
  }

  /** The requests since the entry or the last call: the names of all but heartbeats, or those of one kind. */
  sent(): string[];
  sent<M extends Message>(Request: new () => M): M[];
  sent(Request?: new () => Message): (string | Message)[] {
    const isMeant = (request: Message) => (Request ? request instanceof Request : !(request instanceof CM_Heartbeat));
    const requests = this.world.game.received.filter((request) => isMeant(request) && !this.told.has(request));
    for (const request of requests) this.told.add(request);
    return Request ? requests : requests.map((request) => request.constructor.name);
  }

  /** Opens a function, as its button does. */
  async open(functionId: number) {
    const row = ButtonSortCfgObj.ins.getButtonById(functionId);
    if (!row) throw new Error(`there is no function ${functionId}`);
    const handler = GameMenuControl.ins.getHandler(functionId);
    if (handler) handler.run();
    else if (row.posType === area.top) UIOperUtil.openUIByType(row.type, undefined, undefined, undefined, functionId);
    else UIOperUtil.openUIByType(row.type, functionId);
    await this.settle();
  }

  isOpen(name: string): boolean {
    return this.screens.get(name)?.isOpen ?? false;
  }

  /** An open screen, by the last word of its name. */
  screen<Screen extends BaseBox = BaseBox>(name: string): Screen {
    if (!this.isOpen(name)) throw new Error(`${name} is not open; opened were: ${this.opened.join(', ')}`);
    return this.screens.get(name) as Screen;
  }

  /** What can be read on a screen, or anywhere. */
  texts(screen?: string): string[] {
    return textsOn(screen ? this.screen(screen) : stage);
  }

  /** Taps a text, the one nearest to `beside` if there are several. What is disabled takes no tap. */
  async tap(text: string, beside?: string) {
    const find = () => {
      const found = holderOf(stage, [text, beside]);
      if (!found) throw new Error(`"${text}" is not among: ${this.texts().join(' | ')}`);
      return found;
    };
    await this.look(find());
    const path: (Node & { disabled?: boolean })[] = [];
    for (let node: Node | null = find(); node; node = node.parent) path.push(node);
    if (path.some((node) => node.disabled)) throw new Error(`"${text}" is disabled`);
    const { x, y } = middleOf(path[0] as Sprite);
    for (const type of ['mousedown', 'mouseup', 'click']) TouchManager.ins.sendEvents(path, type, 0, x, y);
    await this.settle();
    this.taps.push({ node: path[0], stageX: x, stageY: y, time: Date.now() });
  }

  /** Lets the requests that the test has caused go out, and their answers come. Takes a few frames of 20 ms. */
  async settle() {
    for (let calm = 0, frames = 0; calm < CALM_FRAMES; frames++) {
      if (frames > MOST_FRAMES) throw new Error(`client and world never come to rest: ${this.sent().slice(-5)}`);
      calm = (await this.frame(FRAME_MS)) ? 0 : calm + 1;
    }
  }

  /** Lets time pass on both sides, for timers and animations. The command `time +2d` jumps further and faster. */
  async pass(milliseconds: number) {
    const step = Math.max(FRAME_MS, Math.ceil(milliseconds / MOST_STEPS));
    let isBusy = false;
    for (let left = milliseconds; left > 0; left -= step) isBusy = await this.frame(Math.min(step, left));
    if (isBusy) await this.settle();
  }

  /** Lets time pass until the condition holds, a minute at most. */
  async until(isReached: () => unknown, limit = 60_000) {
    for (let passed = 0; !isReached(); passed += FRAME_MS) {
      if (passed > limit) throw new Error(`never came true: ${isReached}`);
      await this.frame(FRAME_MS);
    }
    await this.settle();
  }

  /** Breaks the line and keeps it down until `reconnect`. */
  async cut() {
    this.world.game.trouble.isDown = true;
    await this.page.cut();
  }

  /** Has the client come back over a new line; the present one, if any, breaks first. */
  async reconnect() {
    await this.page.cut();
    this.world.game.trouble.isDown = false;
    await this.until(() => this.world.game.players.find(ACCOUNT)?.isOnline && FrameworkGlobal.mainConnecter?.isLive);
  }

  /** Has the device sleep: the client hears that it goes to the background and comes back, and stands still between. */
  async sleep(milliseconds: number) {
    LoginControl.ins.cutOut();
    vi.advanceTimersByTime(milliseconds);
    await this.settle();
    LoginControl.ins.cutIn();
    await this.settle();
  }

  /** Closes the page and enters again: all models are new, the world and the device's storage stay. */
  async reload() {
    this.page.close();
    this.screens.clear();
    this.page.open();
    timer.update();
    new GameStart().init();
    // Files that never come must not hold up the others.
    loader.maxLoader = Number.POSITIVE_INFINITY;
    SoundManager.mayPlay = () => false;
    await this.until(() => Game.gameCaller?.isLoginLoading === false);
    this.sent();
    this.opened.length = 0;
    this.notices.length = 0;
  }

  /** Before he taps something again, a player sees what has changed there. */
  private async look(node: Sprite) {
    const { x, y } = middleOf(node);
    const isSame = (tap: Play['taps'][number]) =>
      tap.node === node || TouchManager.isSamePlace(tap, { stageX: x, stageY: y });
    const last = this.taps.findLast(isSame);
    if (last) await this.pass(last.time + TouchManager.GLANCE_MS - Date.now());
  }

  /** One frame, and all that it sends. True when client or world has said something. */
  private async frame(milliseconds: number): Promise<boolean> {
    const { received } = this.world.game;
    const [traffic, lastRequest] = [this.page.traffic, received.at(-1)];
    vi.advanceTimersByTime(milliseconds);
    TouchManager.ins.update();
    timer.update();
    await this.page.arrivals();
    return traffic !== this.page.traffic || lastRequest !== received.at(-1);
  }
}

function middleOf(node: Sprite) {
  return node.toGlobal({ x: node.width / 2, y: node.height / 2 });
}

function useStorage(content: Record<string, string>) {
  const items = new Map(Object.entries(content));
  LocalStorage.store = {
    getItem: (key) => items.get(key) ?? null,
    setItem: (key, value) => void items.set(key, value),
    removeItem: (key) => void items.delete(key),
  };
}

/** Hears of every call of a method, which goes on as usual. */
function watch<T extends Record<Name, (...args: any[]) => unknown>, Name extends string>(
  prototype: T,
  name: Name,
  heard: (self: T, ...args: Parameters<T[Name]>) => void,
) {
  const usual = prototype[name];
  const watched = function (this: T, ...args: Parameters<T[Name]>) {
    heard(this, ...args);
    return usual.apply(this, args);
  };
  Object.assign(prototype, { [name]: watched });
  onTestFinished(() => void Object.assign(prototype, { [name]: usual }));
}
