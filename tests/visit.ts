import type { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { BottomMenuControl } from 'com/game/mainview/bottommenu/BottomMenuControl';
import { menuArea } from 'com/game/mainview/gamemenu/menuAreas';
import type { TopMenu } from 'com/game/mainview/topbtn/TopMenu';
import type * as Engine from 'engine';
import type { Browser, JSHandle } from 'playwright-core';
import { buildWorld } from 'world/build';
import { collectTables } from 'world/content/build';
import type { Player } from 'world/game/Player';
import { type Random, seeded } from 'world/game/random';
import { root, startWorld, type World } from 'world/world';
import { ClientPage, type Holding, partOf, startBrowser } from './client';
import { buttonOf, closeButton, holderOf, smallButton, textsOn } from './tools/onStage';
import { ACCOUNT, command, preparePlayer } from './tools/prepare';

declare const com: Holding<'game.mainTop.control.MainTopControl', typeof MainTopControl> &
  Holding<'game.mainview.bottommenu.BottomMenuControl', typeof BottomMenuControl> &
  Holding<'game.mainview.topbtn.TopMenu', typeof TopMenu>;
declare const engine: typeof Engine;

/** A phone has two pixels to a point. */
const PIXEL_RATIO = 2;
/** Panels have grown to their size by then. */
const OPENING_MS = 500;
const MAIL = 30036;
const MAIN_SCREEN = 'com.game.mainTop.view.MainInterfaceTopUI';
const EQUIPMENT = 'com.game.equip.view.EquipMainPanel';
const SHOTS = `${root}dist/shots`;

export interface VisitOptions {
  /** Of the browser, too. By default English in the edition "global", else Chinese. */
  language?: string;
  /** Console commands that run before the player enters. */
  commands?: string[];
  /** The world's chances; by default always the same ones. */
  random?: Random;
  /** Plays in the phone app of this edition, such as "Morvik" or "global", where payments and adverts are real. */
  edition?: string;
}

/**
 * Builds what has changed, and plays the steps in a browser: as a fresh player of a world of his own, without the
 * tutorial. Fails when the page or the world has reported an error. For journeys, and for scripts that take a look:
 *
 *     await visit({ language: 'en', commands: ['level 20'] }, async (game) => {
 *       await game.open(30036);
 *       await game.shot('mail');
 *     });
 */
export async function visit(options: VisitOptions, steps: (game: Visit) => Promise<unknown>) {
  const { commands = [], random = seeded(1), edition } = options;
  const { language = edition === 'global' ? 'en' : 'zh' } = options;
  // The journeys share one build.
  if (!process.env.VITEST) await buildWorld();
  const world = await startWorld({ random });
  let browser: Browser | undefined;
  let game: Visit | undefined;
  try {
    [browser] = await Promise.all([startBrowser(), preparePlayer(world, commands)]);
    if (edition) world.shell.platCode = edition;
    const path = edition ? `shell.html?account=${ACCOUNT}` : `?lang=${language}`;
    const openPage = ClientPage.open.bind(null, browser, world.url + path, { localguide: '0' }, PIXEL_RATIO, language);
    const client = await openPage();
    game = new Visit(world, client, ACCOUNT, openPage);
    await (edition ? client.enterApp() : client.enter(ACCOUNT));
    await steps(game);
    if (game.errors.length > 0) throw new Error('errors were reported');
  } catch (cause) {
    if (!game) throw cause;
    const picture = await game.client.screenshot(`${SHOTS}/failure.png`).then(() => `see ${SHOTS}/failure.png`, String);
    throw new Error([(cause as Error).message, picture, ...game.errors].join('\n'), { cause });
  } finally {
    await browser?.close();
    await world.close();
  }
}

/** A player in a browser, who taps what he sees. Each step waits for what it needs. */
export class Visit {
  private readonly guests: Visit[] = [];

  constructor(
    readonly world: World,
    readonly client: ClientPage,
    readonly account: string,
    private readonly openPage: () => Promise<ClientPage>,
  ) {}

  /** The world's side of the player. */
  get player(): Player {
    return this.world.game.players.find(this.account) as Player;
  }

  /** Missing files are among them. */
  get errors(): string[] {
    const ofPages = [this, ...this.guests].flatMap(({ client }) => [...client.errors, ...client.complaints]);
    return [...this.world.errors, ...ofPages];
  }

  /** A further player enters the same world, in a window and with a storage of his own. */
  async join(account: string, ...commands: string[]): Promise<Visit> {
    await preparePlayer(this.world, commands, account);
    const guest = new Visit(this.world, await this.openPage(), account, this.openPage);
    this.guests.push(guest);
    await guest.client.enter(account);
    return guest;
  }

  /** Types into the input with that prompt. */
  async type(prompt: string, text: string) {
    await this.tap(prompt);
    await this.client.page.keyboard.type(text);
  }

  /** Taps one of the small buttons at the lower right of the scene: "B_TEAM". */
  async tapSmallButton(key: string) {
    await this.client.page.evaluate(settleMenus);
    await this.client.tapControl(await this.find(smallButton, key));
  }

  /** Types commands into the world's console. */
  async run(...commands: string[]) {
    for (const line of commands) command(this.player, line);
    await this.pass(OPENING_MS);
  }

  /**
   * Taps the button of a function, and first whatever hides it: a list, a folded row. To a townsperson the hero walks.
   * Needs no pause when the main screen is at rest.
   */
  async open(functionId: number, pause = OPENING_MS) {
    await this.client.page.evaluate(settleMenus);
    if (functionId === MAIL) return this.client.tap(partOf, [MAIN_SCREEN, 'mailBtn']);
    await this.pass(pause);
    if (!(await this.client.page.evaluate(`Boolean(${onStage(buttonOf, functionId)})`))) {
      const { BUTTONSORTRESOURCE: rows = [], NPCRESOURCE: people = [] } = collectTables();
      const person = people.find(({ buttonId }) => buttonId === functionId);
      const list = rows.find(({ twoButton }) => twoButton?.includes(functionId));
      const area = rows.find(({ id }) => id === functionId)?.posType;
      if (list?.id) await this.open(list.id, pause);
      else if (area === menuArea.top) await this.client.tap(partOf, [MAIN_SCREEN, 'topmenu', 'arrowImg1']);
      else if (area === menuArea.list) await this.tapSmallButton('B_MENU');
      else if (person?.id) return this.walkTo(person.id);
      else await this.client.tap(partOf, [EQUIPMENT, 'btnExtend']);
    }
    await this.client.tapControl(await this.find(buttonOf, functionId));
  }

  /** Taps a text, the one nearest to `beside` if there are several. */
  async tap(text: string, beside?: string) {
    await this.client.tapControl(await this.find(holderOf, beside === undefined ? [text] : [text, beside]));
  }

  /** Taps the close button of the uppermost screen. */
  async close() {
    await this.client.tapControl(await this.find(closeButton, undefined));
  }

  /** Taps a point of a screenshot. */
  async tapAt(x: number, y: number) {
    await this.client.page.mouse.click(x / PIXEL_RATIO, y / PIXEL_RATIO);
  }

  /** Waits until a text can be read. */
  async sees(text: string) {
    await this.find(holderOf, [text]);
  }

  texts(): Promise<string[]> {
    return this.client.page.evaluate(onStage(textsOn));
  }

  /** Waits until so much of the client's time has passed. */
  async pass(milliseconds: number) {
    const end = (await this.client.page.evaluate(() => engine.timer.currTimer)) + milliseconds;
    await this.client.until((time) => engine.timer.currTimer >= time, end);
  }

  /** Writes `dist/shots/<name>.png`, 720 × 1280, once the pictures on their way have come. */
  async shot(name: string): Promise<string> {
    await this.pass(OPENING_MS);
    await this.client.until(() => Object.keys(engine.LoaderManager._resMap).length === 0);
    const path = `${SHOTS}/${name}.png`;
    await this.client.screenshot(path);
    return path;
  }

  /** He may stand far outside the view, where no tap reaches. */
  private async walkTo(npcId: number) {
    await this.client.page.evaluate((id) => com.game.mainTop.control.MainTopControl.ins.gotoAndInteractNpc(id), npcId);
  }

  private async find<A>(finder: (root: Engine.Node, argument: A) => unknown, argument: NoInfer<A>): Promise<JSHandle> {
    try {
      return await this.client.page.waitForFunction(onStage(finder, argument));
    } catch (cause) {
      throw new Error(`${argument} is not among: ${(await this.texts()).join(' | ')}`, { cause });
    }
  }
}

/** Runs in the page: an open column lies over other buttons, and a row that folds now takes away those just found. */
function settleMenus() {
  com.game.mainview.bottommenu.BottomMenuControl.ins.close();
  com.game.mainview.topbtn.TopMenu.ins.foldLater();
}

/** The call of a function with the page's stage, as an expression. */
function onStage(finder: (root: Engine.Node, argument: any) => unknown, argument?: unknown): string {
  return `(${finder})(engine.stage, ${JSON.stringify(argument)})`;
}
