import type * as App from 'app';
import type * as Com from 'com';
import { CM_SellEquip, CM_TakeOnEquip } from 'com/zkProtocol/equip';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { spoilBox } from '../world/game/boxFaults';
import type { Piece } from '../world/game/boxRules';
import { scoreOf } from '../world/game/growth';
import type { Player } from '../world/game/Player';
import { seeded } from '../world/game/random';
import { startWorld, type World } from '../world/world';
import { ClientPage, startBrowser } from './client';

declare const app: typeof App;
declare const com: typeof Com;
declare const engine: typeof Engine;

/** Switches the tutorial off, as developers do. */
const untaught = { localguide: '0' };
const patience = { timeout: 20_000, interval: 20 };
const allSlots = 12;

let browser: Browser;
beforeAll(async () => {
  browser = await startBrowser();
});
afterAll(() => browser?.close());

/** A player at the desk of a world of his own. */
class Visit {
  private constructor(
    readonly world: World,
    readonly client: ClientPage,
  ) {}

  static async start(storage: Record<string, string> = untaught) {
    const world = await startWorld({ random: seeded(3) });
    const visit = new Visit(world, await ClientPage.open(browser, world.url, storage));
    await visit.enter();
    return visit;
  }
  async enter() {
    const { client } = this;
    await client.tap(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);
    await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
    await client.until(() => !app.GameLogin.ins.m_loginPanel);
  }
  async end() {
    await this.client.close();
    await this.world.close();
  }

  get player(): Player {
    return this.world.game.players.online()[0];
  }
  get waiting(): Piece[] {
    return this.player.state.box.waiting;
  }
}
