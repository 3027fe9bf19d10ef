import type * as App from 'app';
import type * as Engine from 'engine';
import { type Browser, type BrowserContext, chromium, type JSHandle, type Page } from 'playwright-core';
import { holdPainting } from './tools/painting';

declare const app: typeof App;
declare const engine: typeof Engine;

/** How long a test waits for anything. */
const PATIENCE_MS = 60_000;
const POLLING = { polling: 20 };
/** As far as a second tap may slip. */
const PLACE_REACH = 24;

/** The type of a page's global as far as a test uses it: `declare const com: Holding<'utils.ToolKit', typeof ToolKit>`. */
export type Holding<Name extends string, Class> = Name extends `${infer Folder}.${infer Rest}`
  ? Record<Folder, Holding<Rest, Class>>
  : Record<Name, Class>;

/** Gives a control, in the page, once it is there. */
type Finder<A> = (argument: A) => Engine.Sprite | null | undefined;

export function startBrowser(): Promise<Browser> {
  return chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-background-networking'],
  });
}

/** A running client with a storage of its own, used as a player does: by taps on what can be seen. */
export class ClientPage {
  /** Paths of all requests, in their order. */
  readonly requests: string[] = [];
  readonly logs: string[] = [];
  /** What the page wrote to its console as errors, files that it did not get among them. */
  readonly complaints: string[] = [];
  /** Errors that nobody caught. */
  readonly errors: string[] = [];
  /** Texts of the browser's own dialogs, each confirmed at once, until `alert` has told them. */
  private readonly alerts: string[] = [];
  private readonly tapped: { x: number; y: number }[] = [];

  private constructor(
    private readonly context: BrowserContext,
    readonly page: Page,
  ) {
    page.on('request', (request) => this.requests.push(new URL(request.url()).pathname));
    page.on('console', (message) => {
      this.logs.push(message.text());
      if (message.type() === 'error') this.complaints.push(`${message.text()} ${message.location().url}`);
    });
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message));
    page.on('dialog', (dialog) => {
      this.alerts.push(dialog.message());
      dialog.accept().catch(() => {});
    });
  }

  /** `storage` is what the page finds in its local storage at the first start. */
  static async open(
    browser: Browser,
    address: string,
    storage: Record<string, string> = {},
    deviceScaleFactor = 1,
    locale = 'zh-CN',
  ) {
    const localStorage = Object.entries(storage).map(([name, value]) => ({ name, value }));
    const context = await browser.newContext({
      viewport: { width: 360, height: 640 },
      deviceScaleFactor,
      locale,
      storageState: { cookies: [], origins: [{ origin: new URL(address).origin, localStorage }] },
    });
    // tsx wraps named functions in this call, also those that are sent to the page.
    await context.addInitScript('globalThis.__name = (named) => named');
    await context.addInitScript(holdPainting);
    context.setDefaultTimeout(PATIENCE_MS);
    const client = new ClientPage(context, await context.newPage());
    await client.page.goto(address);
    return client;
  }

  close() {
    return this.context.close();
  }

  /** The canvas is painted only for this; a screenshot of the page itself shows it empty. */
  async screenshot(path: string) {
    await this.page.evaluate(async () => {
      globalThis.isPaintingHeld = false;
      engine.stage._redraw();
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    });
    await this.page.screenshot({ path });
    await this.page.evaluate(() => {
      globalThis.isPaintingHeld = true;
    });
  }

  /**
   * Goes from the developer page into the game, by default with the account that the page offers. Gives the
   * milliseconds from the tap on Enter to the scene.
   */
  async enter(account?: string): Promise<number> {
    await this.placeOf(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);
    await this.page.evaluate((name) => {
      const form = app.GameLogin.ins.m_inputNamePanel;
      if (form && name) form.username.text = name;
    }, account);
    await this.tap(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);
    return this.pressEnter();
  }

  /** Goes from the phone app's notice into the game, as a player who has played before. */
  async enterApp() {
    await this.tap(() => app.GameLogin.ins.m_noticePanel?.closeBtn);
    await this.pressEnter();
  }

  private async pressEnter(): Promise<number> {
    await this.tap(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
    const begin = performance.now();
    await this.until(() => !app.GameLogin.ins.m_loginPanel);
    return performance.now() - begin;
  }

  /** How often a file was asked for. */
  countOf(file: string): number {
    return this.requests.filter((path) => path.endsWith(file)).length;
  }

  /** Waits until the condition, asked in the page, gives something. */
  async until<A>(condition: (argument: A) => unknown, argument?: A) {
    await this.page.waitForFunction(condition as (argument: unknown) => unknown, argument, POLLING);
  }

  /** The middle of a control on the page, once it shows and rests. */
  async placeOf<A>(find: Finder<A>, argument?: A): Promise<{ x: number; y: number }> {
    return this.restingPlaceOf(await this.find(find, argument));
  }

  async tap<A>(find: Finder<A>, argument?: A) {
    await this.tapControl(await this.find(find, argument));
  }

  /** Looks first at a place that was tapped before: what has just changed under the finger takes no tap. */
  async tapControl(control: JSHandle) {
    const { x, y } = await this.restingPlaceOf(control);
    if (this.tapped.some((place) => Math.hypot(place.x - x, place.y - y) <= PLACE_REACH)) await this.glance();
    this.tapped.push({ x, y });
    await this.page.mouse.click(x, y);
  }

  private find<A>(find: Finder<A>, argument?: A): Promise<JSHandle> {
    return this.page.waitForFunction(find as (argument: unknown) => unknown, argument, POLLING);
  }

  private async restingPlaceOf(control: JSHandle): Promise<{ x: number; y: number }> {
    const middle = await this.page.waitForFunction(restingPlace, control, POLLING);
    return (await middle.jsonValue()) as { x: number; y: number };
  }

  /** By the clock of what can be seen, which is late on a busy machine. */
  private async glance() {
    const end = await this.page.evaluate(() => engine.TouchManager.ins.shownMs + engine.TouchManager.GLANCE_MS);
    await this.until((time) => engine.TouchManager.ins.shownMs >= time, end);
  }

  /** The text of the next dialog of the browser. */
  async alert(): Promise<string | undefined> {
    if (this.alerts.length === 0) await this.page.waitForEvent('dialog');
    return this.alerts.shift();
  }

  /** The text of the phone's dialog, which is closed by that. */
  async dialog(): Promise<string> {
    const text = await this.page.locator('dialog p').innerText();
    await this.page.locator('dialog button').first().click();
    return text;
  }
}

/**
 * Runs in the page: an open view, or something inside it, by the name of its class and those of its members.
 * `client.tap(partOf, ['com.game.newBox.view.NewBoxTopPanel', 'rewardIcon'])`
 */
export function partOf([view, ...members]: readonly string[]): any {
  const find = (node: Engine.Node): Engine.Node | undefined =>
    engine.ClassUtils.nameOf(node) === view
      ? node
      : node._children.reduce<Engine.Node | undefined>((found, child) => found ?? find(child), undefined);
  return members.reduce((part: any, member) => part?.[member], find(engine.stage));
}

/** Runs in the page until it gives the place: not while the control is hidden, without size or on the move. */
function restingPlace(control: unknown): { x: number; y: number } | null {
  const { Point, stage } = engine;
  const sprite = control as Engine.Sprite & { restsAt?: { x: number; y: number; since: number } };
  const { width, height } = sprite;
  let top: Engine.Sprite = sprite;
  while (top.visible && top.parent) top = top.parent as Engine.Sprite;
  if (top !== (stage as Engine.Sprite) || !width) return null;
  const { x, y } = sprite.toGlobal(new Point(width / 2, height / 2));
  const { ingorePauseCurrFrame: frame } = engine.timer;
  const { restsAt } = sprite;
  const hasMoved = restsAt?.x !== x || restsAt.y !== y;
  if (hasMoved) sprite.restsAt = { x, y, since: frame };
  // A movement that has just begun shows only after a frame or two.
  const isResting = !hasMoved && frame - restsAt.since >= 3;
  if (isResting) delete sprite.restsAt;
  return isResting ? { ...stage.toPage(x, y) } : null;
}
