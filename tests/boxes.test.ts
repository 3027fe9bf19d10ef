/*
 * Opens boxes in a real client and checks that pieces are offered, worn and sold correctly, also
 * when requests get lost, links break or the server sends odd pieces. `visit` gives each test a
 * world and a page of its own in one shared browser, so the tests can run side by side. `Visit`
 * taps the panels and waits until the character has reached a state, because the next tap makes
 * sense only then. Results are compared with the player's state on the server, and a journey must
 * end without errors on either side.
 */
import type * as App from 'app';
import type { Message } from 'com/common/connect/structure/Message';
import type { LayerManager } from 'com/game/f1/layer/LayerManager';
import { CM_SellEquip, CM_TakeOnEquip } from 'com/zkProtocol/equip';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { coin, countOf } from 'world/features/bag/server';
import { spoilBox } from 'world/features/box/faults';
import { type Piece, ticketId } from 'world/features/box/rules';
import { sendBox } from 'world/features/box/server';
import { scoreOf } from 'world/features/growth/server';
import type { Player } from 'world/game/Player';
import { seeded } from 'world/game/random';
import { startWorld, type World } from 'world/world';
import { ClientPage, type Holding, partOf, startBrowser } from './client';

declare const app: typeof App;
declare const com: Holding<'game.f1.layer.LayerManager', typeof LayerManager>;
declare const engine: typeof Engine;

/** Switches the tutorial off, as developers do. */
const untaught = { localguide: '0' };
const patience = { timeout: 20_000, interval: 20 };
/** What the character does. */
const [rests, waitsForChoice] = [0, 2];
/** Nobody and nothing stands there, beside the character at its desk. */
const bareGround = { x: 235, y: 122 };

const mainScreen = 'com.game.mainTop.view.MainInterfaceTopUI';
const boxPanel = 'com.game.newBox.view.NewBoxTopPanel';
const modePanel = 'sub.treasureBox.view.TreasureBoxDelegatePanel';
const question = 'com.f1.ui.SysCueBox';
const comparison = 'com.game.treasureBox.view.TreasureBoxCompareView';
const found = [comparison, 'view2'];

let browser: Browser;
beforeAll(async () => {
  browser = await startBrowser();
});
// The browser is missing when its start failed, and closing must not hide that error behind
// another.
afterAll(() => browser?.close());

/** A player in a world of his own, where time runs fast. */
class Visit {
  player!: Player;

  constructor(
    readonly world: World,
    readonly client: ClientPage,
  ) {}

  /**
   * Also needed after a reload: the page has then lost its faster timer.
   */
  async enter() {
    const { client } = this;
    await client.enter();
    await client.page.evaluate(() => {
      // Speeds up the client's timer only; the world's clock is not touched here.
      engine.timer.scale = 5;
    });
    [this.player] = this.world.game.players.online();
  }

  get waiting(): Piece[] {
    return this.player.state.box.waiting;
  }
  get wornCount(): number {
    return Object.keys(this.player.state.equipment.worn).length;
  }
  /**
   * Counts requests that have arrived at the server, so a test can tell a lost answer from a tap
   * that sent nothing.
   */
  countOf(Request: new () => Message): number {
    return this.world.game.requests(Request).length;
  }

  tapBox() {
    return this.client.tap(partOf, [boxPanel, 'rewardIcon']);
  }
  equip() {
    return this.client.tap(partOf, [...found, 'btnEquip']);
  }
  sell() {
    return this.client.tap(partOf, [...found, 'btnSell']);
  }
  /** The game asks whether the player is sure. */
  async sellBetter() {
    await this.sell();
    await this.client.tap(partOf, [question, 'confirmBtn']);
  }
  /** Waits until the character has nothing to do. */
  rest() {
    return this.reach(rests);
  }
  /** Waits until the player can decide about a piece, and gives what its badge promises. */
  async offer(): Promise<string> {
    // The state comes first and the button second, so the text is read when the piece is really on
    // show.
    await this.reach(waitsForChoice);
    await this.client.placeOf(partOf, [...found, 'btnEquip']);
    return this.client.page.evaluate(partOf, [...found, 'txtBattleScore', 'text']);
  }
  private reach(state: number) {
    const present = () => this.client.page.evaluate(partOf, [mainScreen, 'mainRoleHandler', 'curState']);
    // Asks again until the state fits, since the character walks and opens boxes in its own time.
    return vi.waitFor(async () => expect(await present()).toBe(state), patience);
  }
  /** Has boxes opened by themselves, and pieces below a quality sold. */
  async startMode(lowestQuality: number) {
    await this.client.tap(partOf, [boxPanel, 'autoOpenBtn']);
    // The button names the best quality that is still sold, so 3 as the lowest to keep means
    // `quality2`.
    await this.client.tap(partOf, [modePanel, `quality${lowestQuality - 1}`]);
    await this.client.tap(partOf, [modePanel, 'startButton']);
  }
}

async function visit(journey: (visit: Visit) => Promise<void>, storage: Record<string, string> = untaught) {
  // A fixed seed gives the same pieces in every run, which the counts in the tests depend on.
  const world = await startWorld({ random: seeded(3) });
  const client = await ClientPage.open(browser, world.url, storage);
  try {
    const visit = new Visit(world, client);
    await visit.enter();
    await journey(visit);
    // Reached only when the journey succeeded, so its own failure is reported first. The page and
    // the world are closed in either case, the page before the world it talks to.
    expect([...world.errors, ...client.errors]).toEqual([]);
  } finally {
    await client.close();
    await world.close();
  }
}

it.concurrent('a new player opens twelve boxes, and each piece is worth what it promised', () =>
  visit(async (visit) => {
    const { client, player } = visit;
    // This test starts with empty storage, so the tutorial is on and its cover must be tapped
    // away. Null means that it is not there yet.
    await client.tap(() => {
      const guide = com.game.f1.layer.LayerManager.ins.forceLayer._children.at(-1) as
        | { img_bg?: Engine.Sprite }
        | undefined;
      return guide?.img_bg?.parent ? guide.img_bg : null;
    });
    for (let count = 1; count <= 12; count++) {
      // Taken before the box is opened, so that the gain holds this one piece and can be compared
      // with the text of its badge.
      const before = scoreOf(player);
      await visit.tapBox();
      const promise = await visit.offer();
      await visit.equip();
      // Each of the twelve pieces must fill a new slot; one that replaced another would leave the
      // count behind.
      await vi.waitFor(() => expect(visit.wornCount).toBe(count), patience);
      await visit.rest();
      expect(`+${scoreOf(player) - before}`).toBe(promise);
    }
  }, {}));

it.concurrent('the game goes on after requests that nobody answered', () =>
  visit(async (visit) => {
    const lose = async (Request: new () => Message, act: () => Promise<unknown>) => {
      const endFault = spoilBox(visit.world.game, 'silence');
      const before = visit.countOf(Request);
      await act();
      // The fault may end only when the request has reached the silent server. Ended sooner, the
      // request would be answered after all.
      await vi.waitFor(() => expect(visit.countOf(Request)).toBe(before + 1), patience);
      endFault();
    };
    await lose(CM_OpenMainBox, () => visit.tapBox());
    await visit.rest();
    await visit.tapBox();
    await visit.offer();
    await lose(CM_TakeOnEquip, () => visit.equip());
    // The equip got no answer, so the piece still waits and must be offered again.
    await visit.offer();
    // What could not be put on can be sold, even for an empty slot.
    await lose(CM_SellEquip, () => visit.sellBetter());
    await visit.offer();
    await visit.sellBetter();
    await vi.waitFor(() => expect(visit.player.state.bag.purse[coin]).toBeGreaterThan(0), patience);
    await visit.rest();
  }));

it.concurrent('an open and an equip are done once each when the link breaks', () =>
  visit(async (visit) => {
    const { game } = visit.world;
    const cutDuring = (Request: new () => Message) => {
      const end = game.on(Request, (_, player, usual) => {
        // Removed first, so that the request sent again after reconnecting runs undisturbed. The
        // work is done before the link breaks, and doing it twice would be the mistake to catch.
        end();
        usual();
        player.link?.cut();
      });
    };
    cutDuring(CM_OpenMainBox);
    await visit.tapBox();
    await visit.offer();
    expect(visit.waiting).toHaveLength(1);
    cutDuring(CM_TakeOnEquip);
    await visit.equip();
    await visit.rest();
    // One piece worn and 99 tickets left: a second opening would have cost one more.
    expect([visit.wornCount, countOf(visit.player, ticketId)]).toEqual([1, 99]);
  }));

it.concurrent('a strange piece is offered and not sold, and offered again after a reload', () =>
  visit(async (visit) => {
    const { client, world } = visit;
    await visit.tapBox();
    await visit.offer();
    const endStranger = spoilBox(world.game, 'stranger');
    await visit.equip();
    await vi.waitFor(() => expect(visit.wornCount).toBe(1), patience);
    endStranger();
    await visit.offer();
    // The odd piece must wait for the player's choice, and nothing may have sold it for him.
    expect(visit.countOf(CM_SellEquip)).toBe(0);
    await client.page.reload();
    // The page starts anew while the world keeps the waiting piece, so it has to be offered once
    // more.
    await visit.enter();
    await visit.offer();
    await visit.equip();
    await visit.rest();

    const endUnknown = spoilBox(world.game, 'unknownItem');
    await visit.tapBox();
    await visit.sell();
    await visit.rest();
    endUnknown();
    await visit.tapBox();
    await visit.offer();
  }));

it.concurrent('boxes open by themselves at the desk until a piece is worth a look', () =>
  visit(async (visit) => {
    const { client, world, player } = visit;
    player.state.box.level = 3;
    // The level was changed behind the client's back, so the new state is sent to it.
    sendBox(player);
    const place = () => client.page.evaluate(partOf, [mainScreen, 'mainSceneMoveHandler', 'curPosX']);
    const desk = await place();
    // Sends the character away, to show later that the mode brings it back to its desk.
    await client.page.mouse.click(bareGround.x, bareGround.y);
    await vi.waitFor(async () => expect(await place()).not.toBe(desk), patience);

    // A refused sale ends the mode, which would ask again and again.
    const endRefusal = world.on(CM_SellEquip, () => sendBox(player));
    await visit.startMode(3);
    await visit.offer();
    expect(await place()).toBe(desk);
    // Exactly one request: the mode tried the sale, met the refusal and stopped. The piece of low
    // quality is now offered to the player.
    expect([visit.countOf(CM_SellEquip), visit.waiting.length]).toEqual([1, 1]);
    expect(visit.waiting[0].quality).toBeLessThan(3);

    endRefusal();
    await client.tap(partOf, [comparison, 'btnDown']);
    await visit.startMode(3);
    // Pieces below 3 come and go while the mode runs, so this waits for the first one that it has
    // to keep.
    await vi.waitFor(() => expect(visit.waiting[0]?.quality).toBeGreaterThanOrEqual(3), patience);
    await visit.offer();
    // The refused sale is counted too, so more than 1 means that at least one further sale was
    // asked for in the second run.
    expect(visit.countOf(CM_SellEquip)).toBeGreaterThan(1);
    expect(visit.wornCount).toBe(0);
  }));
