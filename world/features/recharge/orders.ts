import { json as readJson } from 'node:stream/consumers';
import { SM_PublicCoolDownUpdate } from 'com/zkProtocol/cooldown';
import { type CM_RechargeOrder, SM_RechargeOrder } from 'com/zkProtocol/plume';
import { SECOND } from '../../game/Clock';
import type { GameServer } from '../../game/GameServer';
import { toLong } from '../../game/make';
import { need, Refusal } from '../../game/notices';
import type { Player } from '../../game/Player';
import { isOwnPage, type PageServer, sendText } from '../../server/http';
import { deliver, moneyOf, offer } from './server';

const COOLDOWN_MS = 3 * SECOND;

/** An order costs nothing and promises nothing: whether the product can still be had is asked again when it is paid. */
export function order({ resourceId }: CM_RechargeOrder, player: Player) {
  const { game, state } = player;
  const { row, money, diamonds } = offer(player, resourceId);
  const number = `${state.id}-${++state.payments.orderCount}`;
  state.payments.orders[number] = resourceId;
  player.send(SM_PublicCoolDownUpdate, { coolDownType: 'RECHARGE_ORDER', cdTime: toLong(game.now + COOLDOWN_MS) });
  player.send(SM_RechargeOrder, {
    order_no: number,
    time: Math.floor(game.now / SECOND),
    sign: game.signs.sign('order', number, resourceId),
    actorID: toLong(state.id),
    productId: String(resourceId),
    serverId: state.server,
    produceName: row.productName,
    producePoint: money,
    gameCoin: diamonds,
  });
}

/** Takes the money for what a host was told to pay, and delivers. False when it has taken none. */
export function confirm(game: GameServer, payment: Record<string, unknown>): boolean {
  const { drid, doid, sign, token, productid, dmoney } = payment;
  try {
    const player = need(game.players.byId(Number(drid)));
    const { orders } = player.state.payments;
    const number = String(doid);
    const row = need(game.tables.row('RECHARGERESOURCE', orders[number]));
    // The phone app proves the order, a mini-game host whose login it has.
    const login = String(token).split('.')[1] ?? '';
    need(
      game.signs.isOwn(String(sign), 'order', number, orders[number]) ||
        game.signs.isOwn(login, 'token', player.state.account),
    );
    // Overseas products have no name at the QQ host.
    need([row.appleProductId, row.qqProductId, ''].includes(String(productid)) && dmoney === moneyOf(row));
    deliver(player, orders[number]);
    delete orders[number];
    return true;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}

/** Plays the stores of the phone and of the mini-game hosts. */
export function addPaymentService({ routes }: PageServer, game: GameServer) {
  routes.set('/payment/confirm', async (_url, request, response) => {
    if (request.method !== 'POST' || !isOwnPage(request)) return sendText(response, 'not from here', '.txt', 403);
    const isPaid = confirm(game, Object(await readJson(request)));
    sendText(response, isPaid ? 'paid' : 'refused', '.txt', isPaid ? 200 : 409);
  });
  routes.set('/payment/prices', (_url, _request, response) => {
    const prices = game.tables
      .rows('RECHARGERESOURCE')
      .map((row) => [row.androidProductId, { currency: 'USD', price: `US$${moneyOf(row).toFixed(2)}` }]);
    sendText(response, JSON.stringify(Object.fromEntries(prices)), '.json');
  });
}
