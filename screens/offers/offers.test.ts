/*
 * Tests the offers through a started game, with a played server behind the client. Console
 * commands move the clock, pay for products and add events, and the tests then check open panels,
 * menu buttons, red dots and the messages sent. Several tests repeat a request directly on a
 * control or model after a tap, to show that it has no second effect.
 */
import { rowsOf } from 'ResourceSystem/data/rows';
import { FlashSaleControl } from 'com/game/flashSale/control/FlashSaleControl';
import { GoldenHammerControl } from 'com/game/goldenHammer/control/GoldenHammerControl';
import { GoldenHammerModel } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { UserObj } from 'com/game/model/UserObj';
import { NoobGiftControl } from 'com/game/noobGift/control/NoobGiftControl';
import { NoobGiftModel } from 'com/game/noobGift/model/NoobGiftModel';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftCfgObj } from 'com/game/pushGift/model/PushGiftCfgObj';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { CM_AddDirectBuy, CM_PauseDirectBuy, SM_TriggerDirectBuy } from 'com/zkProtocol/directbuy';
import { CM_OpenNewPlayerGift } from 'com/zkProtocol/newPlayerGift';
import { Event, LocalStorage, stage } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { boxTicket } from 'world/features/bag/content';
import { items } from 'world/features/bag/goods';
import { pay } from 'world/features/bag/server';
import { ELITE_DRAW_FUNCTION } from 'world/features/elitemonster/content';
import { count } from 'world/features/task/server';
import { owned, playRich } from '../gifts/testPlayer';
import { onScreen } from '../kit/testBoard';

const OFFER_BUTTON = 30044;

it('pushes the gift for new players at level 10, and then once a day', async () => {
  const game = await play('level 10', { language: 'en', at: '2026-06-10T12:00+08:00' });
  await game.until(() => game.isOpen('NoobGiftMainPanel'));
  NoobGiftControl.ins.close();
  // The client starts again here, so whatever holds the gift back for the rest of the day has to
  // outlive a restart.
  await game.reload();
  await game.pass(2000);
  expect(game.isOpen('NoobGiftMainPanel')).toBe(false);
  await game.run('time +1d');
  await game.until(() => game.isOpen('NoobGiftMainPanel'));

  // With the first pack bought, the second becomes the current one. The panel comes back for it on
  // the same day, and the one message sent names 30021002.
  await game.run('recharge 30021001');
  NoobGiftControl.ins.close();
  NoobGiftModel.ins.reqInfo();
  await game.until(() => game.isOpen('NoobGiftMainPanel'));
  expect(game.sent(CM_OpenNewPlayerGift).map(({ rechargeId }) => rechargeId)).toEqual([30021002]);

  // Once all three packs are bought there is nothing left to push, and the menu button goes as
  // well.
  await game.run('recharge 30021002', 'recharge 30021003');
  await game.pass(1500);
  expect([game.isOpen('NoobGiftMainPanel'), GameMenuType.ins.getButtonOpen(30021)]).toEqual([false, false]);
});

it('opens an offer when the tickets have run out, holds its clock while the player idles, and ends it with the purchase', async () => {
  const { game, tap } = await playRich();
  const secondsLeft = () => GameMenuModel.ins.getTimeLeft(OFFER_BUTTON);
  // Pays away every ticket the player owns, since the offer is made for a player who has run out.
  pay(game.player, [items(boxTicket, owned(boxTicket))]);
  await game.settle();
  // The result is dropped on purpose: reading the list takes the messages out, so the count below
  // starts from here.
  game.sent(CM_AddDirectBuy);
  PushGiftControl.ins.reqAddGift(PushGiftModel.EQUIP_BUILDING);
  await game.until(() => game.isOpen('PushGiftPanel'));
  // The offer is already running, so this second request must not reach the server.
  PushGiftControl.ins.reqAddGift(PushGiftModel.EQUIP_BUILDING);
  await game.settle();
  expect(game.sent(CM_AddDirectBuy)).toHaveLength(1);
  // A precision of -1 accepts a difference of less than 5 seconds.
  expect([GameMenuType.ins.getButtonOpen(OFFER_BUTTON), secondsLeft()]).toEqual([true, expect.closeTo(3600, -1)]);

  // Nobody touches the game for 40 seconds, which sends one pause. The two hours that follow must
  // not use up the offer.
  await game.pass(40_000);
  await game.run('time +2h');
  expect([game.sent(CM_PauseDirectBuy).length, secondsLeft()]).toEqual([1, 0]);
  // Any input ends the idling. About 30 seconds ran before the pause set in, so 3600 - 30 = 3570
  // are left.
  stage.event('mousedown', new Event('mousedown'));
  await game.settle();
  expect(secondsLeft()).toBeCloseTo(3570, -1);

  // The buy button carries the price as its label, so the text is looked up by product.
  await tap('PushGiftPanel', RechargeModel.ins.getShowPriceById(30044002));
  expect([GameMenuType.ins.getButtonOpen(OFFER_BUTTON), game.isOpen('PushGiftPanel')]).toEqual([false, false]);
});

it('opens the offer that answers to what the server has noticed, and asks for none where there is none', async () => {
  const { game } = await playRich();
  game.sent(CM_AddDirectBuy);
  PushGiftControl.ins.isShowPowerEnhancePackage();
  await game.receive(SM_TriggerDirectBuy, { functionId: ELITE_DRAW_FUNCTION });
  expect(game.sent(CM_AddDirectBuy)).toEqual([]);

  const [offer] = rowsOf(PushGiftCfgObj.ins.map);
  // The first row is changed in place to answer to this event, so the same message that led to
  // nothing above now opens an offer.
  offer.eventId = PushGiftModel.GODWEAPEN_PACK;
  await game.receive(SM_TriggerDirectBuy, { functionId: ELITE_DRAW_FUNCTION });
  await game.until(() => game.isOpen('PushGiftPanel'));
  expect(PushGiftModel.ins.getGiftArr().map(({ id }) => id)).toEqual([offer.id]);
});

it('lights the flash sale for a purchase, for a prize, and for the next turn', async () => {
  const { game, tap } = await playRich('event 31280');
  const red = () => ReddotControl.ins.GetValue(ReddotConst.FLASH_SALE);
  await game.open(31280);
  expect(red()).toBe(1);
  await tap('FlashSalePanel', 'Buy', 'Chest 2');
  expect(red()).toBe(0);
  // Half an hour on, the prizes of the turn are open and the dot returns for the claim.
  await game.run('time +30m');
  expect(red()).toBe(1);
  const tickets = owned(boxTicket);
  await tap('FlashSalePanel', 'Claim', 'Prize 2');
  // Claims the same prize again past the button. The 10 tickets counted below must come from one
  // claim.
  FlashSaleControl.ins.protocol.cmFlashSaleVieReward(1, 2);
  // A name with markup in it has to arrive in the list as the same plain text.
  game.player.state.name = '<b>Ann</b>';
  await tap('FlashSalePanel', 'Buyers');
  expect([red(), owned(boxTicket) - tickets]).toEqual([0, 10]);
  expect(onScreen('FlashSaleRankPanel').rows[0].name).toBe('<b>Ann</b>');
  await game.run('time +30m');
  expect(red()).toBe(1);
});

it('remembers for each player which steps of the ship he has seen', async () => {
  const { game } = await playRich();
  // The key holds the player's id, and the value joins a function id and a step: 30089_3 is step 3
  // of function 30089. It is written before the reload because the model picks it up at the start.
  const key = `GoldenHammerModel_step_${UserObj.ins.playerInfo.personId}`;
  LocalStorage.setItem(key, '30089_3');
  await game.reload();
  expect(GoldenHammerModel.ins.funcId2LastStep.get(30089)).toBe(3);
});

it('activates each step of the hammer once, and then shows the ship', async () => {
  const { game, tap } = await playRich();
  const model = GoldenHammerModel.ins;
  count(game.player, 'OPEN_BOX', 10);
  GoldenHammerControl.ins.openGoldenHammerMainPanel();
  await game.settle();
  await tap('GoldenHammerMainPanel', 'Activate');
  // A second request without new boxes must leave the index at 0. The ship has no info as long as
  // the hammer has a step to go.
  model.reqLevelUp();
  await game.settle();
  expect([model.getCurIndex(), model.checkActiveRedAll(), model.getGoldenHammerInfo(30089)]).toEqual([
    0,
    false,
    undefined,
  ]);
  count(game.player, 'OPEN_BOX', 40);
  await game.settle();
  await tap('GoldenHammerMainPanel', 'Activate');
  expect(model.checkActiveRed2()).toBe(true);
});
