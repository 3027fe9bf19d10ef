import type * as App from 'app';
import type * as Com from 'com';
import type { Message } from 'com/common/connect/structure/Message';
import { CM_SellEquip, CM_TakeOnEquip } from 'com/zkProtocol/equip';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sendBox } from '../world/game/box';
import { type BoxFault, spoilBox } from '../world/game/boxFaults';
import type { Piece } from '../world/game/boxRules';
import { scoreOf } from '../world/game/growth';
import type { Player } from '../world/game/Player';
import { seeded } from '../world/game/random';
import { startWorld, type World } from '../world/world';
import { ClientPage, partOf, startBrowser } from './client';

declare const app: typeof App;
declare const com: typeof Com;
declare const engine: typeof Engine;

/** Switches the tutorial off, as developers do. */
const untaught = { localguide: '0' };
const patience = { timeout: 20_000, interval: 20 };
const idle = 0;

const mainScreen = 'com.game.mainTop.view.MainInterfaceTopUI';
const boxPanel = 'com.game.newBox.view.NewBoxTopPanel';
const modePanel = 'sub.treasureBox.view.TreasureBoxDelegatePanel';
const found = ['com.game.treasureBox.view.TreasureBoxCompareView', 'view2'];

let browser: Browser;
beforeAll(async () => {
  browser = await startBrowser();
});
afterAll(() => browser?.close());

/** A player in a world of his own, where time runs fast. */
class Visit {
  constructor(
    readonly world: World,
    readonly client: ClientPage,
  ) {}

  async enter() {
    const { client } = this;
    await client.tap(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);
    await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
    await client.until(() => !app.GameLogin.ins.m_loginPanel);
    await client.page.evaluate(() => {
      engine.timer.scale = 5;
    });
  }

  get player(): Player {
    return this.world.game.players.online()[0];
  }
  get waiting(): Piece[] {
    return this.player.state.box.waiting;
  }
  get wornCount(): number {
    return Object.keys(this.player.state.equipment.worn).length;
  }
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
  /** Waits until the player can decide about a piece, and gives what its badge promises. */
  async offer(): Promise<string> {
    await this.client.placeOf(partOf, [...found, 'btnEquip']);
    return this.client.page.evaluate(partOf, [...found, 'txtBattleScore', 'text']);
  }
  /** Waits until the character has nothing to do. */
  async rest() {
    const state = () => this.client.page.evaluate(partOf, [mainScreen, 'mainRoleHandler', 'curState']);
    await expect.poll(state, patience).toBe(idle);
  }
  /** Has boxes opened by themselves, and pieces below a quality sold. */
  async startMode(lowestQuality: number) {
    await this.client.tap(partOf, [boxPanel, 'autoOpenBtn']);
    await this.client.tap(partOf, [modePanel, `quality${lowestQuality - 1}`]);
    await this.client.tap(partOf, [modePanel, 'startButton']);
  }
}

async function visit(journey: (visit: Visit) => Promise<void>, storage: Record<string, string> = untaught) {
  const world = await startWorld({ random: seeded(3) });
  const client = await ClientPage.open(browser, world.url, storage);
  try {
    const visit = new Visit(world, client);
    await visit.enter();
    await journey(visit);
    expect([...world.errors, ...client.errors]).toEqual([]);
  } finally {
    await client.close();
    await world.close();
  }
}

it.concurrent('a new player opens twelve boxes, and each piece is worth what it promised', () =>
  visit(async (visit) => {
    const { client, player } = visit;
    await client.tap(() => {
      const guide = com.LayerManager.ins.forceLayer._children.at(-1) as { img_bg?: Engine.Sprite } | undefined;
      return guide?.img_bg?.parent ? guide.img_bg : null;
    });
    for (let count = 1; count <= 12; count++) {
      const before = scoreOf(player);
      await visit.tapBox();
      const promise = await visit.offer();
      await visit.equip();
      await expect.poll(() => visit.wornCount, patience).toBe(count);
      expect(`+${scoreOf(player) - before}`).toBe(promise);
    }
  }, {}),
);

it.concurrent('the box opens again after requests that nobody answered', () =>
  visit(async (visit) => {
    const lose = async (Request: new () => Message, act: () => Promise<unknown>) => {
      const endFault = spoilBox(visit.world.game, 'silence');
      const before = visit.countOf(Request);
      await act();
      await expect.poll(() => visit.countOf(Request), patience).toBe(before + 1);
      endFault();
    };
    await lose(CM_OpenMainBox, () => visit.tapBox());
    await visit.rest();
    await visit.tapBox();
    await lose(CM_TakeOnEquip, () => visit.equip());
    // What could not be put on can be sold, even for an empty slot.
    await lose(CM_SellEquip, () => visit.sell());
    await visit.sell();
  }),
);
