import { RECHARGERESOURCE } from 'ResourceSystem/csv';
import { inspect } from 'node:util';
import { ConchSDK, Params, page } from 'app';
import { Connecter } from 'com/common/connect/Connecter';
import { printedText } from 'com/common/connect/printable';
import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { RechargeRebateModel } from 'com/game/rechargeRebate/model/RechargeRebateModel';
import { SdkManager } from 'com/sdks/SdkManager';
import { ZkUtil } from 'com/utils/ZkUtil';
import { SM_CashCoinInfo } from 'com/zkProtocol/cashcoinmall';
import { SM_NewPlayerExtraInfo } from 'com/zkProtocol/newPlayerGift';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { CM_Recharge, SM_Recharge, SM_RechargePurchase } from 'com/zkProtocol/player';
import {
  CM_RechargeBuyInnerCoin,
  CM_RechargeOrder,
  SM_PlayerRechargeInfo,
  SM_RechargeOrder,
} from 'com/zkProtocol/plume';
import { Browser, Handler, LocalStorage } from 'engine';
import { type Play, play, quiet } from 'tests/play';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { innerCoin, privateCoin, tokenCoin } from 'world/features/bag/content';
import { packs } from 'world/features/mall/content';
import { SOLD_OUT } from 'world/features/recharge/content';
import { confirm } from 'world/features/recharge/orders';
import { REBATE_ACTIVITY, REBATE_FUNCTION } from 'world/features/rechargeRebate/content';
import { make } from 'world/game/make';
import { refuse, toNotice } from 'world/game/notices';
import { seeded } from 'world/game/random';
import { RechargeControl } from './control/RechargeControl';
import { RechargeCfgObj } from './model/RechargeCfgObj';
import { RechargeModel } from './model/RechargeModel';
import { bridges, type Host, hosts, moveInto, replace } from './testHosts';

const DIAMONDS = 1;
const TOO_OFTEN = 1000091;
const overseas: Host = { params: { gamePlat: Params.plat_global } };
const iPhone: Host = { browser: { isIOS: true } };
const owned = (id: number) => BagModel.ins.getItemNumByModelId(id);
const product = (id: number) => RechargeCfgObj.ins.getRechargeById(id) as RECHARGERESOURCE;
let game: Play;

beforeEach(async () => {
  game = await play({ language: 'en' });
  ZkUtil.stopDisableBtn();
});

async function tap(id: number, key = '') {
  RechargeControl.ins.pay(product(id), key, 5, '_x');
  await game.settle();
}

function floatingTexts() {
  const { calls } = vi.spyOn(NoticeModel.ins, 'addToGeneral').mock;
  return () => calls.map(([text]) => text);
}

describe('prices and counts', () => {
  it('charges the first amount and shows the second, unless the platform or the edition says otherwise', () => {
    const row = { currency: '1:6|2:8', usdCurrency: '1:1|2:2', chargeDisplay: '$1' } as RECHARGERESOURCE;
    const prices = (host: Host, of = row) => {
      moveInto(host);
      return [RechargeCfgObj.ins.getPriceNum(of), RechargeModel.ins.getShowPrice(of)];
    };
    expect([0, 1, 2].map((tencent_platform) => prices({ params: { tencent_platform } }))).toEqual([
      ['6', '¥8'],
      ['6', '¥6'],
      ['8', '¥8'],
    ]);
    expect(prices({}, { currency: '1:6' } as RECHARGERESOURCE)).toEqual(['6', '¥6']);
    expect([-1, 9].map((index) => RechargeCfgObj.ins.getPriceNum(row, false, index))).toEqual(['6', '8']);
    expect(prices(overseas)).toEqual(['2', '$1']);
  });

  it("shows the store's own prices overseas, without their zeros", () => {
    moveInto(hosts.app, overseas);
    vi.spyOn(RechargeCfgObj, 'ins', 'get').mockReturnValue(new RechargeCfgObj());
    vi.spyOn(ConchSDK, 'getProductDetail').mockImplementation((ids, answer) => {
      expect(ids).toContain(`android.${packs.small}`);
      answer('', { [`android.${packs.small}`]: { currency: 'EUR', price: '4.50' } });
    });
    const model = RechargeModel.ins;
    model.GetSkuDetail();
    expect([packs.small, packs.middle, 7].map((id) => model.getShowPriceById(id))).toEqual(['4.5', '$30', '']);
    expect([model.getPriceLan(), ...['4.00', '100.0', '10'].map(RechargeModel.removeZero)]).toEqual([
      'EUR',
      '4',
      '100',
      '10',
    ]);
  });

  it('merges the counts of one message, and replaces them with the other', async () => {
    const counts = () => [1, 2].map((id) => RechargeModel.ins.getRechargeTimes(id));
    await game.receive(SM_RechargePurchase, { idDailyRechargeCountMap: new Map([[1, 3]]) });
    await game.receive(SM_PlayerRechargeInfo, { dailyRechargeCount: new Map([[2, 4]]) });
    expect(counts()).toEqual([3, 4]);
    await game.receive(SM_RechargePurchase, { idDailyRechargeCountMap: new Map([[1, 5]]) });
    expect(counts()).toEqual([5, 0]);
  });
});

describe('coins', () => {
  it('pay in their order without an order, and tokens only after a yes', async () => {
    await game.run(...[innerCoin, privateCoin, tokenCoin].map((id) => `addItem ${id} 6`));
    for (let i = 0; i < 3; i++) await tap(packs.small);
    expect(game.texts()).toContain('6/6');
    await game.tap('Cancel');
    expect(game.sent(CM_RechargeBuyInnerCoin).map(({ itemId }) => itemId)).toEqual([innerCoin, privateCoin]);
    await game.pass(500);
    await tap(packs.small);
    await game.tap('OK');
    expect([owned(DIAMONDS), owned(tokenCoin), game.sent(CM_RechargeOrder)]).toEqual([1180, 0, []]);
  });

  it('are paid once when the player taps again on a slow link', async () => {
    await game.run(`addItem ${innerCoin} 30`);
    game.world.game.trouble.delayMs = 6000;
    for (let i = 0; i < 3; i++) await tap(packs.small);
    await game.pass(6000);
    expect([owned(innerCoin), game.notices]).toEqual([24, [TOO_OFTEN, TOO_OFTEN]]);
    await tap(packs.small);
    await game.pass(6000);
    expect(owned(innerCoin)).toBe(18);
  });

  it('are paid once for each product when another purchase is confirmed meanwhile', async () => {
    await game.run(`addItem ${innerCoin} 100`);
    game.world.game.trouble.delayMs = 3000;
    await tap(packs.small);
    await game.pass(2000);
    await tap(packs.middle);
    await game.pass(1500);
    expect(owned(DIAMONDS)).toBe(1060);
    await tap(packs.middle);
    await game.pass(4000);
    expect([owned(innerCoin), game.notices]).toEqual([64, [TOO_OFTEN]]);
  });

  it('never pay a price below 1, which an empty purse would cover', async () => {
    const payments = moveInto(hosts.app, overseas);
    const cheap = Object.assign(new RECHARGERESOURCE(), product(packs.small), { usdCurrency: '1:0.99|2:0.99' });
    RechargeControl.ins.pay(cheap);
    await game.settle();
    expect([game.sent(), payments.length]).toEqual([['CM_RechargeOrder'], 1]);
  });

  it('lead from a debt of tokens to their tab overseas, where the packs take real money', async () => {
    await game.receive(SM_CashCoinInfo, { cashCoinNum: '-5' });
    await tap(packs.small);
    expect(game.sent(CM_RechargeOrder)).toHaveLength(1);
    await game.pass(4000);
    moveInto(overseas);
    await tap(packs.small);
    await game.tap('Settle');
    await game.tap('$30', 'Bag of Tokens');
    await game.run(`addItem ${tokenCoin} 99`);
    await game.pass(4000);
    await tap(packs.tokens);
    expect(game.sent(CM_RechargeOrder).map(({ resourceId }) => resourceId)).toEqual([packs.tokens, packs.tokens]);
  });

  it('come back as a tenth of the money, once', async () => {
    await game.run(`open ${REBATE_FUNCTION}`, `recharge ${packs.large}`, `recharge ${packs.small}`);
    await game.open(REBATE_FUNCTION);
    expect(RechargeRebateModel.ins.checkMoneyRed()).toBe(true);
    await game.tap('Exchange');
    ActivityControl.ins.sendActivityReward(REBATE_ACTIVITY, 0);
    await game.settle();
    expect([owned(innerCoin), RechargeRebateModel.ins.checkMoneyRed()]).toEqual([10, false]);
  });
});

describe.each<[string, number, new () => Message]>([
  ['coins', 60, CM_RechargeBuyInnerCoin],
  ['money', 0, CM_RechargeOrder],
])('a purchase with %s over a bad link', (_, coins, Request) => {
  let payments: unknown[];
  const timesPaid = () => payments.length + (coins - owned(innerCoin)) / 6;

  beforeEach(async () => {
    payments = moveInto(hosts.app);
    await game.run(`addItem ${innerCoin} ${coins}`);
  });

  it('is made once, and not told as failed, when the server takes 16 seconds and the player taps on', async () => {
    const texts = floatingTexts();
    game.world.on(Request, (_request, _player, usual) => void setTimeout(usual, 16_000));
    for (let second = 0; second < 16; second++) {
      await tap(packs.small);
      await game.pass(1000);
    }
    await game.pass(30_000);
    expect([timesPaid(), texts()]).toEqual([1, expect.not.arrayContaining(['The payment has failed'])]);
  });

  it('is not paid without a word once it was told as failed', async () => {
    const texts = floatingTexts();
    game.world.on(Request, (_request, _player, usual) => void setTimeout(usual, 35_000));
    await tap(packs.small);
    await game.pass(36_000);
    const words = ['The payment has failed', 'Paid'];
    expect([timesPaid(), texts()]).toEqual(coins ? [1, words] : [0, words.slice(0, 1)]);
  });

  it('is made once when the player taps while the link is down, and again when it is back', async () => {
    await game.cut();
    await tap(packs.small);
    await game.pass(16_000);
    game.world.game.trouble.delayMs = 2000;
    await game.reconnect();
    await tap(packs.small);
    await game.pass(5000);
    expect([game.sent(Request).length, game.notices]).toEqual([1, [TOO_OFTEN]]);
  });

  it('can be made again soon after the server has refused it', async () => {
    game.world.on(Request, () => refuse(SOLD_OUT));
    await tap(packs.small);
    // Coins would pay twice if the notice had meant something else.
    await game.pass(coins ? 16_000 : 0);
    await tap(packs.small);
    expect([game.sent(Request).length, game.notices]).toEqual([2, [SOLD_OUT, SOLD_OUT]]);
  });

  it('is not lost without a word, and can be made again', async () => {
    const texts = floatingTexts();
    game.world.game.trouble.isSilent = true;
    await tap(packs.small);
    game.world.game.trouble.isSilent = false;
    await game.reconnect();
    await game.run('notice 10');
    await game.pass(31_000);
    expect(texts()).toEqual(['The payment has failed']);
    game.sent();
    await tap(packs.small);
    await game.pass(31_000);
    expect([game.sent(Request).length, texts().length]).toEqual([1, 1]);
  });
});

it('is not asked for as an order while the last coins are paying for it', async () => {
  await game.run(`addItem ${innerCoin} 6`);
  game.world.on(CM_RechargeBuyInnerCoin, () => {});
  await tap(packs.small);
  await game.run(`addItem ${innerCoin} -6`);
  await tap(packs.small);
  expect([game.sent(CM_RechargeOrder), game.notices]).toEqual([[], [TOO_OFTEN]]);
});

describe('an order', () => {
  it('is asked for once while the server is late, and paid with the product that was tapped first', async () => {
    const payments = moveInto(hosts.app);
    game.world.game.trouble.delayMs = 1000;
    await tap(packs.small, 'small');
    await tap(packs.small, 'small');
    await tap(packs.large, 'large');
    await game.pass(1000);
    await tap(packs.middle);
    expect([game.sent(CM_RechargeOrder).length, game.notices]).toEqual([1, [TOO_OFTEN, TOO_OFTEN, TOO_OFTEN]]);
    expect(payments).toMatchObject([['shell', { dpt: 'Handful of Diamonds', dmoney: 6 }]]);
  });

  it('that the server refuses blocks no other purchase, and a tap that came too soon locks no button', async () => {
    const payments = moveInto(hosts.app);
    game.player.state.payments.counts[packs.middle] = product(packs.middle).purchase;
    await tap(packs.middle);
    game.world.game.trouble.delayMs = 1000;
    await tap(packs.tokens, 'tokens');
    await tap(packs.small, 'small');
    await game.pass(1000);
    game.world.game.trouble.delayMs = 0;
    await game.pass(3000);
    await tap(packs.small, 'small');
    expect(game.notices).toEqual([SOLD_OUT, TOO_OFTEN]);
    expect(payments.map(([, { dext }]) => dext)).toEqual([`${packs.tokens}_x`, `${packs.small}_x`]);
  });

  it('that comes after a notice about something else meets no other product of the same price', async () => {
    const payments = moveInto(hosts.app);
    const orders: (() => void)[] = [];
    game.world.on(CM_RechargeOrder, (_order, _player, usual) => void orders.push(usual));
    for (const id of [packs.middle, packs.tokens]) {
      await tap(id);
      await game.receive(SM_Notify_Message, { infos: toNotice(SOLD_OUT) });
    }
    for (const answer of orders) answer();
    await game.settle();
    expect(payments.map(([, { dext }]) => dext)).toEqual([`${packs.middle}_x`, `${packs.tokens}_x`]);

    await game.pass(4000);
    await tap(packs.middle);
    await game.receive(SM_Notify_Message, { infos: toNotice(SOLD_OUT) });
    await tap(packs.tokens);
    await game.receive(SM_RechargeOrder, { producePoint: 30 });
    expect(payments).toHaveLength(2);
  });

  it('that comes late is neither asked for twice nor paid for what was tapped since', async () => {
    const payments = moveInto(hosts.app);
    const orders: (() => void)[] = [];
    game.world.on(CM_RechargeOrder, (_order, _player, usual) => void orders.push(usual));
    await tap(packs.small);
    await game.pass(2000);
    await game.receive(SM_Notify_Message, { infos: toNotice(SOLD_OUT) });
    await tap(packs.small);
    await tap(packs.middle);
    orders[1]();
    await game.pass(4000);
    await tap(packs.large);
    orders[0]();
    await game.settle();
    expect(game.sent(CM_RechargeOrder).map(({ resourceId }) => resourceId)).toEqual([
      packs.small,
      packs.middle,
      packs.large,
    ]);
    expect(payments.map(([, { dext }]) => dext)).toEqual([`${packs.middle}_x`, `${packs.small}_x`]);
  });

  it('is not paid with coins, too, when these come before it', async () => {
    const payments = moveInto(hosts.app);
    game.world.on(CM_RechargeOrder, (_order, _player, usual) => void setTimeout(usual, 1000));
    await tap(packs.small);
    await game.run(`addItem ${innerCoin} 6`);
    await tap(packs.small);
    await game.pass(1000);
    expect([owned(innerCoin), payments.length]).toEqual([6, 1]);
  });

  it('is not paid, too, when coins have paid while it was late', async () => {
    const payments = moveInto(hosts.app);
    game.world.on(CM_RechargeOrder, (_order, _player, usual) => void setTimeout(usual, 17_000));
    await tap(packs.small);
    await game.run(`addItem ${innerCoin} 6`);
    await game.pass(16_000);
    await tap(packs.small);
    await game.pass(2000);
    expect([owned(innerCoin), payments]).toEqual([0, []]);
  });

  it('that gets no answer is given up once the server has said other things for ten seconds', async () => {
    game.world.on(CM_RechargeOrder, () => {});
    for (const wait of [9500, 6000, 0]) {
      await tap(packs.small);
      await game.pass(wait);
    }
    expect([game.sent(CM_RechargeOrder).length, game.notices]).toEqual([2, [TOO_OFTEN]]);
  });

  it('that is answered after it was given up is still paid with its own product', async () => {
    const payments = moveInto(hosts.app);
    game.world.on(CM_RechargeOrder, (_order, _player, usual) => void setTimeout(usual, 17_000));
    for (const id of [packs.small, packs.large]) {
      await tap(id);
      await game.pass(16_000);
    }
    await game.pass(2000);
    expect(payments).toMatchObject([
      ['shell', { dpt: 'Handful of Diamonds', dmoney: 6 }],
      ['shell', { dpt: 'Chest of Diamonds', dmoney: 98 }],
    ]);
  });

  it('is paid once when the player has asked again and both come', async () => {
    const payments = moveInto(hosts.app);
    game.world.on(CM_RechargeOrder, (_order, _player, usual) => void setTimeout(usual, 17_000));
    for (const wait of [16_000, 18_000]) {
      await tap(packs.small);
      await game.pass(wait);
    }
    expect([game.sent(CM_RechargeOrder).length, payments.length]).toEqual([2, 1]);
  });

  it('is neither asked for nor paid without a product, on the desktop launcher or on a developer page', async () => {
    const payments = moveInto(hosts.app);
    for (const none of [0, null, undefined] as const) RechargeControl.ins.pay(none);
    RechargeControl.ins.payCallBack2();
    await game.receive(SM_RechargeOrder, { order_no: '1' });
    replace(page, { tempServer: {} });
    await tap(packs.small);
    moveInto({ params: { isPcLaunch: true } });
    await tap(packs.small);
    expect([payments, game.sent(), owned(DIAMONDS)]).toEqual([[], ['CM_GMCommand'], 1060]);
  });

  it('is delivered once, also to a player who is away, and not for another sign, product or amount', async () => {
    const payments = moveInto(hosts.app);
    await tap(packs.small);
    const [[, payload]] = payments;
    await game.cut();
    const forged = [{ sign: 'x' }, { productid: `apple.${packs.large}` }, { dmoney: 1 }, { doid: 'constructor' }];
    const answers = [...forged, {}, {}].map((change) => confirm(game.world.game, { ...payload, ...change }));
    expect(answers).toEqual([false, false, false, false, true, false]);
    for (const comeBack of [() => game.reconnect(), () => game.reload()]) {
      replace(Browser, { native: null });
      await comeBack();
      expect([owned(DIAMONDS), RechargeModel.ins.getRechargeTimes(packs.small)]).toEqual([1060, 1]);
    }
  });

  it('is paid at a mini-game host by the player who is logged in there', async () => {
    const payments = moveInto(hosts.wechat);
    await tap(packs.small);
    const [[, payload]] = payments;
    const answers = ['bob', 'ann'].map((account) => {
      return confirm(game.world.game, { ...payload, token: game.world.login.tokenOf(account) });
    });
    expect(answers).toEqual([false, true]);
  });

  it('takes no money once its product has sold out, and marks the player as one who has paid', async () => {
    const payments = moveInto(hosts.app);
    const { player, world } = game;
    const hasPaid = () =>
      player.hold(() => world.game.resume(player)).find((told) => told instanceof SM_NewPlayerExtraInfo)?.buy;
    player.state.payments.counts[packs.small] = product(packs.small).purchase - 1;
    await tap(packs.small);
    await game.pass(4000);
    await tap(packs.small);
    expect(hasPaid()).toBe(false);
    expect(payments.map(([, payload]) => confirm(world.game, payload))).toEqual([true, false]);
    expect(hasPaid()).toBe(true);
  });

  it('is never printed', async () => {
    quiet('info', 'log');
    const payments = moveInto(hosts.app);
    replace(Connecter, { s_printNetMsg: true });
    await tap(packs.small);
    const [[, { doid, sign }]] = payments;
    const text = inspect(
      [console.info, console.log].map((print) => vi.mocked(print).mock.calls),
      { depth: null },
    );
    expect(text).toContain('SM_RechargeOrder');
    expect([doid, sign].filter((secret) => text.includes(`${secret}`))).toEqual([]);

    const orders = [
      make(SM_RechargeOrder, { order_no: 'secret', sign: 'secret' }),
      make(SM_Recharge, { params: 'secret', url: 'secret' }),
    ];
    expect(orders.map(printedText)).toEqual(['{}', '{}']);
  });

  it.each([1, 2, 3])(
    'is delivered exactly once whenever it was confirmed, whatever befalls it (seed %i)',
    async (seed) => {
      const random = seeded(seed);
      const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)];
      const server = game.world.game;
      const payments = moveInto(hosts.app);
      const onSale = [packs.small, packs.middle, packs.large];
      const charged = new Map<unknown, Record<string, unknown>>();
      game.world.on(CM_RechargeOrder, (_order, _player, usual) => random() < 0.8 && usual());
      const pay = () => {
        const payload = pick(payments.slice(-3))?.[1];
        if (!payload || !confirm(server, payload)) return;
        expect(charged.has(payload.doid)).toBe(false);
        charged.set(payload.doid, payload);
      };
      const buy = () => tap(pick(onSale), pick(['', 'a', 'b']));
      const wait = () => game.pass(pick([100, 1000, 4000]));
      const delay = () => (server.trouble.delayMs = pick([0, 0, 1000, 3000]));
      const drop = async () => {
        await game.cut();
        pay();
        await game.reconnect();
      };
      while (charged.size < 8) await pick([buy, buy, buy, pay, pay, pay, wait, wait, wait, delay, drop])();
      server.trouble.delayMs = 0;
      await game.pass(4000);

      const paid = [...charged.values()];
      const money = paid.reduce((sum, { dmoney }) => sum + Number(dmoney), 0);
      const timesPaid = (id: number) => paid.filter(({ dpt }) => dpt === product(id).productName).length;
      expect([owned(DIAMONDS), RechargeModel.ins.accRechargeMoney]).toEqual([1000 + money * 10, money]);
      expect(onSale.map((id) => RechargeModel.ins.getRechargeTimes(id))).toEqual(onSale.map(timesPaid));
      // No dialog has named one product at the price of another.
      for (const [, { dext, dmoney }] of payments)
        expect(RechargeCfgObj.ins.getPriceNum(product(Number.parseInt(`${dext}`, 10)))).toBe(`${dmoney}`);
    },
    60_000,
  );
});

describe('a host', () => {
  const id = packs.small;
  const android = { dptid: `android.${id}` };
  const proof = { sign: expect.stringMatching(/^\w{64}$/), time: expect.stringMatching(/^\d{10}$/) };
  const usual = () => ({
    doid: `${game.player.state.id}-1`,
    dpt: 'Handful of Diamonds',
    dcn: 'Diamonds',
    dsid: '1',
    dsname: Params.serverName,
    productid: `apple.${id}`,
    dext: `${id}_x`,
    drid: String(game.player.state.id),
    drname: game.player.state.name,
    drlevel: 1,
    dmoney: 6,
    dradio: 10,
    partyName: '',
    vipLevel: '0',
  });
  /** Some bridges add the channel. */
  const withoutChannel = (payments: ReturnType<typeof moveInto>) =>
    payments.map(([taker, { pid, gid, ...rest }]) => [taker, rest]);

  it.each<[string, Host[], string, object]>([
    ['a web page', [hosts.web], 'VLSDK', {}],
    ['WeChat on Android', [hosts.wechat, { browser: { isAndroid: true } }], 'VLSDK', android],
    [
      'QQ',
      [hosts.qq, { browser: { isAndroid: true } }],
      'VLSDK',
      { productid: `qq.${id}`, partyName: undefined, vipLevel: undefined },
    ],
    ['Alipay', [hosts.alipay], 'ALISDK', {}],
    ['ByteDance on an iPhone', [hosts.tt, iPhone], 'VLSDK', {}],
    ['a gated channel with payments on', [hosts.wechat, { params: { PID: '648' } }], 'VLSDK', {}],
    ['the app', [hosts.app, iPhone], 'shell', { ...android, ...proof }],
    ['the overseas app', [hosts.app, overseas], 'shell', { ...android, ...proof, dradio: 1, dcn: 'USD' }],
  ])('gets its own payload once: %s', async (_, host, taker, differences) => {
    const payments = moveInto(...host);
    await tap(id);
    expect(withoutChannel(payments)).toEqual([[taker, { ...usual(), ...differences }]]);
  });

  it.each([
    ['1:6|2:8', '1:90|2:200', 0, 6, 15],
    ['1:6|2:8', '1:90|2:200', 2, 8, 25],
    ['1:6', '1:90|2:200', 0, 0, 10],
  ])(
    'is told the amounts of %s and %s on platform %i',
    async (currency, diamonds, tencent_platform, dmoney, dradio) => {
      const payments = moveInto(hosts.web, { params: { tencent_platform } });
      Object.assign(product(id), { currency, diamonds });
      await tap(id);
      expect(payments).toMatchObject([['VLSDK', { dmoney, dradio }]]);
    },
  );

  it.each([
    ['wechat', '648'],
    ['alipay', '648'],
    ['tt', '784'],
  ] as const)('gets nothing in a gated channel with payments off: %s', async (host, PID) => {
    const payments = moveInto(hosts[host], { params: { PID, m_paySwitch: 2 } });
    const told = floatingTexts();
    await tap(id);
    expect([payments, told()]).toEqual([[], ['Payments are not possible here']]);
  });

  it.each([
    ['wechat', 'wechat', 'Go on', 1],
    ['qq', 'wechat', 'OK', 0],
    ['alipay', 'alipay', 'OK', 0],
  ] as const)('on an iPhone has its say before any order: %s', async (host, bridge, label, orders) => {
    moveInto(hosts[host], iPhone);
    const modal = vi.spyOn(bridges[bridge].ins, 'showModal').mockReturnValue();
    await tap(id);
    const [[, , press, button]] = modal.mock.calls;
    expect([button, game.sent()]).toEqual([label, []]);
    press?.();
    await game.settle();
    expect(game.sent(CM_RechargeOrder)).toHaveLength(orders);
  });

  it.each<[string, Host, boolean, boolean]>([
    ['a web page', hosts.web, false, true],
    ['channel 756', { ...hosts.web, params: { PID: '756' } }, false, false],
    ['the app in channel 756', { ...hosts.app, params: { PID: '756' } }, false, true],
    ['ByteDance', hosts.tt, true, true],
  ])('pauses the question before leaving, also for two payments in a row: %s', async (_, host, during, after) => {
    const question = () => 'Leave?';
    moveInto(host);
    replace(globalThis, { onbeforeunload: question });
    await tap(id);
    await game.receive(SM_RechargeOrder, { order_no: '2' });
    expect(globalThis.onbeforeunload).toBe(during ? question : null);
    await game.pass(2000);
    expect(globalThis.onbeforeunload).toBe(after ? question : null);
  });

  it.each<[Host, string, object]>([
    [hosts.app, 'shell', { productid: undefined }],
    [{ globals: ['VLSDK', 'ALISDK'] }, 'ALISDK', {}],
  ])('can be paid directly once the coins have not paid', async (host, taker, differences) => {
    const payments = moveInto(host);
    await game.run(`addItem ${innerCoin} 6`);
    game.world.on(CM_RechargeBuyInnerCoin, () => {});
    await tap(id);
    RechargeControl.ins.payCallBack2();
    expect([payments, game.notices]).toEqual([[], [TOO_OFTEN]]);
    await game.pass(31_000);
    RechargeControl.ins.payCallBack2();
    const direct = { doid: expect.stringMatching(/^\d{13}$/), dsname: UserObj.ins.serverName, vipLevel: undefined };
    expect(payments).toEqual([[taker, { ...usual(), ...direct, ...differences }]]);
  });

  it('cannot be paid directly once the coins have paid', async () => {
    const payments = moveInto(hosts.app);
    await game.run(`addItem ${innerCoin} 6`);
    await tap(id);
    RechargeControl.ins.payCallBack2();
    expect([owned(innerCoin), payments]).toEqual([0, []]);
  });
});

describe('Tencent', () => {
  const answer = (fields: Partial<SM_Recharge>) => game.receive(SM_Recharge, { rechargeID: packs.small, ...fields });
  const asked = () => game.sent(CM_Recharge).map(({ rechargeId, plus }) => [rechargeId, plus]);

  it("renews the QQ browser's key when it runs out, pays with it, and logs nothing of it", async () => {
    const log = quiet('log');
    const keys = { qbopenkey: 'secret key', refreshToken: 'secret token' };
    const results = [1, 0];
    const ins = {
      refreshQQBSKey: vi.fn((_, answered) => answered({ ...keys, result: results.shift() })),
      QQBSPay: vi.fn((request, answered) => answered({ ...request, result: 0 })),
    };
    replace(globalThis, { ZkWebApp: { instance: { isQQBrowser: true } }, ZkWebLoginQQBS: { ins } });
    moveInto({ params: { QQBSTokenEndTime: Date.now() + 599_000 } });
    for (const requests of [0, 1, 1]) {
      await tap(packs.small);
      expect(asked()).toHaveLength(requests);
      await game.pass(4000);
    }
    expect([ins.refreshQQBSKey.mock.calls.length, LocalStorage.getItem('QQBSRefreshToken')]).toEqual([
      2,
      keys.refreshToken,
    ]);
    await answer({ params: 'secret sign', time: long.ONE });
    const request = {
      paysig: 'secret sign',
      qbopenkey: keys.qbopenkey,
      payInfo: 'Handful of Diamonds',
      payItem: `${packs.small}`,
      reqTime: 1,
    };
    expect(ins.QQBSPay.mock.calls[0][0]).toMatchObject(request);
    expect(JSON.stringify(log.mock.calls)).toMatch(/^(?!.*secret).*result 0/);
  });

  it("opens the lobby's box with the product's picture", async () => {
    const QQDaTingPay = vi.fn();
    replace(globalThis, { ZkWebApp: { instance: { isQQDaTing: true } }, QQDaTingPay });
    await tap(packs.small);
    expect(asked()).toEqual([[packs.small, expect.stringContaining(`recharge/recharge_icon_${packs.small}`)]]);
    await answer({ url: 'box' });
    expect(QQDaTingPay.mock.calls).toMatchObject([[{ url: 'box', sandbox: 1, title: 'Handful of Diamonds' }]]);
  });

  it('has the missing money topped up on a web page, and then asks again', async () => {
    const [popPayTips, sdkPay, told] = [vi.fn(), vi.spyOn(SdkManager, 'pay'), floatingTexts()];
    replace(globalThis, { popPayTips });
    moveInto({ params: { tencent_gid: '77' } });
    await answer({ flag: true, needMoney: '0' });
    await answer({ flag: true, needMoney: '' });
    await answer({ flag: true, needMoney: '60' });
    await answer({ params: 'a=1' });
    for (const name of ['__payError', '__payClose', '__paySuccess']) Reflect.get(globalThis, name)();
    await game.settle();
    expect([popPayTips.mock.calls, sdkPay.mock.calls, asked()]).toEqual([
      [[{ defaultScore: 60, appid: 77 }]],
      [['a=1']],
      [[packs.small, '']],
    ]);
    expect(told()).toEqual([
      'Bought',
      'The payment has failed',
      'The payment has failed',
      'The payment was cancelled',
      'Paid',
    ]);
  });
});

it('offers to top up only while payments are possible, and closes all panels on a yes', async () => {
  const confirmed = vi.fn();
  await game.open(1016);
  RechargeControl.ins.showRechargeTip(true, Handler.create(null, confirmed));
  await game.tap('Top up');
  await game.until(() => !game.isOpen('MallMainPanel'));
  moveInto({ params: { m_paySwitch: 0 } });
  RechargeControl.ins.showRechargeTip();
  expect([confirmed.mock.calls.length, game.notices]).toEqual([1, [1000006]]);
});
