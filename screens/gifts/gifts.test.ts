/*
 * Plays the gift features through a running game and checks what the player ends up with. playRich
 * starts a player, if wanted after a command such as a purchase or a jump in time; the tests then
 * tap panels by their labels or send requests past them. Results are read from models, badges and
 * the purse, where amounts are differences from a value taken at the start. Several tests claim
 * the same thing twice, so that a second payment would show in the total. An action needs a settle
 * or a pass before its check, to let the answer arrive.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { DailyOfferModel } from 'com/game/dailyOffer/DailyOfferModel';
import { DailyOfferProtocol } from 'com/game/dailyOffer/DailyOfferProtocol';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { CardKind, CardState, GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { GiftBagProtocol } from 'com/game/giftBag/protocol/GiftBagProtocol';
import { GrowUpGiftControl } from 'com/game/growUpGift/control/GrowUpGiftControl';
import { Fund } from 'com/game/growUpGift/model/funds';
import { GrowUpGiftModel } from 'com/game/growUpGift/model/GrowUpGiftModel';
import { GrowUpGiftProtocol } from 'com/game/growUpGift/protocol/GrowUpGiftProtocol';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { PackState, SelfSelectGiftPackageModel } from 'com/game/selfSelectGiftPackage/model/SelfSelectGiftPackageModel';
import { SelfSelectGiftPackageProtocal } from 'com/game/selfSelectGiftPackage/protocal/SelfSelectGiftPackageProtocal';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { TreasurebowlControl } from 'com/game/treasurebowl/control/TreasurebowlControl';
import { TreasurebowlProtocol } from 'com/game/treasurebowl/model/TreasurebowlProtocol';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { GrowthFundRewardStatus, SM_GrowthFundRewardInfo } from 'com/zkProtocol/growthfund';
import { SM_SelfPickGiftInfo } from 'com/zkProtocol/selfpickgift';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { boxTicket, enhanceStone } from 'world/features/bag/content';
import { make } from 'world/game/make';
import { isBadgeOn, owned, playRich, purse } from './testPlayer';

/**
 * A function, so that each use reads the current instance instead of one kept from the time the
 * module loaded.
 */
const model = () => GiftBagModel.ins;
const MORE_BOXES = 2;

it('holds three tabs back until the first purchase, and sinks the tab of a card that is held', async () => {
  const { game } = await playRich();
  const forPayers = [GiftTab.DAILY_GIFTS, GiftTab.DAILY_DEAL, GiftTab.SELF_PICK];
  // The order counts as well as the content. After the purchase below, 30037 has moved from the
  // first place to the last, and three tabs have joined the list.
  expect(model().curShowBtnIds).toEqual([30037, 30050, 30075, 30038, 30043, 30065, 30066, 31293]);
  // The filter keeps the tabs whose red dot is on: an empty list means none, and the full list
  // further down means all three.
  expect(forPayers.filter((id) => model().getRedById(id))).toEqual([]);
  expect(GiftBagControl.ins.hasPrivilegeAttr(MORE_BOXES, true)).toBe(false);
  // Any of the three card panels ends the wait, as the test does not care which one opens.
  await game.until(
    () => game.isOpen('MonthCardPanel') || game.isOpen('LifeLongCardPanel') || game.isOpen('PrivilegeCardPanel'),
  );

  // The speed toggle is asked for before there is a card and reads false. After the purchase it
  // reads true without a second call, and opening ten boxes at a time is added.
  const boxes = TreasureBoxControl.ins;
  boxes.setSpeedToggle(true);
  expect([boxes.openBoxCountArr, boxes.isSpeedToggle]).toEqual([[1, 2, 5], false]);
  await game.run('recharge 302');
  expect([boxes.openBoxCountArr, boxes.isSpeedToggle]).toEqual([[1, 2, 5, 10], true]);
  expect(model().curShowBtnIds).toEqual([10058, 30105, 30050, 30075, 30074, 30038, 30043, 30065, 30066, 31293, 30037]);
  expect(forPayers.filter((id) => model().getRedById(id))).toEqual(forPayers);
  expect(GiftBagControl.ins.hasPrivilegeAttr(MORE_BOXES)).toBe(true);
  // Right after this purchase the privilege card's tab counts as closed; thirty days later it is
  // open again.
  await game.run('recharge 303');
  expect(UIOperUtil.checkOpen(GiftTab.PRIVILEGE_CARD)).toBe(false);
  await game.pass(1000);
  await game.run('time +30d');
  expect(UIOperUtil.checkOpen(GiftTab.PRIVILEGE_CARD)).toBe(true);
});

it("brings the card's reward and the free pack back at 05:00, until the card runs out", async () => {
  const { game, tap } = await playRich('recharge 302');
  const reds = () => [GiftTab.MONTH_CARD, GiftTab.DAILY_GIFTS].map((id) => model().getRedById(id));
  const { gold, coin } = purse();
  // Sent twice on purpose. The total below, 30 gold and 500 coins, allows for one card reward and
  // one free pack, so the repeat must pay nothing.
  GiftBagProtocol.ins.reqCMReceiveLandLadySubsidyReward(1);
  GiftBagProtocol.ins.reqCMReceiveLandLadySubsidyReward(1);
  GiftBagControl.ins.OpenGiftPanelById(GiftTab.DAILY_GIFTS);
  await game.settle();
  await tap('DailyGiftPanel', 'Free');
  expect([purse().gold - gold, purse().coin - coin, reds()]).toEqual([30, 500, [false, false]]);
  expect(model().getDailyStartTime()).toBe(Date.parse('2026-06-11T05:00+08:00'));

  // Seventeen hours carry the clock past the next 05:00. Both dots come back, the day's start
  // moves on by one day, and the card has 29 days left.
  await game.run('time +17h');
  expect([reds(), model().getMonthRemainDay(CardKind.MONTH)]).toEqual([[true, true], 29]);
  expect(model().getDailyStartTime()).toBe(Date.parse('2026-06-12T05:00+08:00'));
  // The waits add up to 26, 27 and 29 days after the jump above. A claim is sent at each stop, so
  // the state shows what a claim leads to: claimed as usual, then running out, and at last no card
  // at all.
  for (const [wait, state] of [
    ['26d', CardState.CLAIMED],
    ['1d', CardState.RUNNING_OUT],
    ['2d', CardState.NONE],
  ]) {
    await game.run(`time +${wait}`);
    GiftBagProtocol.ins.reqCMReceiveLandLadySubsidyReward(1);
    await game.settle();
    expect(model().getState(CardKind.MONTH)).toBe(state);
  }
});

it('walks a chain of daily packs, and puts an ended chain last', async () => {
  const { game } = await playRich();
  // The purchases go out one after another and are settled together, then the list of packs on
  // offer is returned. Their order matters, since pack 3 is bought after the pack it replaces in
  // the list.
  const buy = async (...ids: number[]) => {
    for (const id of ids) GiftBagProtocol.ins.reqCMBuyDailyGift(id);
    await game.settle();
    return model().getDailyGiftList();
  };
  expect(await buy(2)).toEqual([1, 2]);
  // After one purchase pack 2 was still on offer; two more put pack 3 in its place. Pack 1 is now
  // bought out and falls behind pack 3, of which there is still more to buy.
  expect(await buy(2, 2, 3, 1)).toEqual([3, 1]);
  expect([model().checkBuyEnd(1), model().checkBuyEnd(3)]).toEqual([true, false]);
});

it('lights a fund for its free line and again for the paid one, and drops its tab when all is claimed', async () => {
  const { game, tap } = await playRich();
  const isRed = () => model().getRedById(30038);
  const { gold, coin } = purse();
  GiftBagControl.ins.OpenGiftPanelById(30038);
  await game.settle();
  expect(isRed()).toBe(true);
  await tap('GrowGiftPanel', 'Claim all');
  expect(isRed()).toBe(false);
  // The button is labelled with its price, so the label is looked up from the product and the test
  // does not depend on the amount.
  await tap('GrowGiftPanel', RechargeModel.ins.getShowPriceById(401));
  expect(isRed()).toBe(true);
  await tap('GrowGiftPanel', 'Claim all');
  // Asks again for steps that have just been claimed. The totals of 6000 coins and 3000 gold cover
  // each reward once, and with nothing left to claim the tab is gone.
  GrowUpGiftProtocol.ins.Req_CM_ReceiveGrowthFund([101, 102, 103]);
  await game.settle();
  expect([isRed(), purse().coin - coin, purse().gold - gold]).toEqual([false, 6000, 3000]);
  expect(model().curShowBtnIds).not.toContain(30038);
});

it('takes the claims of a fund that follow an unknown step', async () => {
  const { game } = await playRich();
  const claimed = make(GrowthFundRewardStatus, { receivedCream: true });
  // Step 1 is unknown and stands first in the map. The claim of 101 behind it must still be taken
  // in, which leaves 102 and 103 to claim, while step 1 itself gets no status.
  await game.receive(SM_GrowthFundRewardInfo, {
    rewardStatusMap: new Map([
      [1, claimed],
      [101, claimed],
    ]),
  });
  expect(GrowUpGiftControl.ins.GetAllReceiveId(Fund.LEVEL)).toEqual([102, 103]);
  expect(GrowUpGiftModel.ins.getGiftStatus(1)).toBeUndefined();
});

it('gives the free self-pick pack once, with what was chosen', async () => {
  const { game, tap } = await playRich('recharge 301');
  const [tickets, stones] = [owned(boxTicket), owned(enhanceStone)];
  GiftBagControl.ins.OpenGiftPanelById(GiftTab.SELF_PICK);
  await game.settle();
  await tap('SelfPackageMainPanel', 'Choose', 'Free Choice');
  await tap('SelfSelectPackagePanel', `${boxTicket}×10`);
  await tap('SelfSelectPackagePanel', 'OK');
  const packs = SelfSelectGiftPackageModel.ins;
  // Sends the same choice once more, past the panel. The tickets must still rise by 10 and not by
  // 20, and the pack that was taken moves behind pack 2.
  SelfSelectGiftPackageProtocal.ins.reqSelfPackageSelect(1, packs.pickInfo.get(1) ?? []);
  await game.settle();
  expect([owned(boxTicket) - tickets, owned(enhanceStone) - stones]).toEqual([10, 5]);
  expect([packs.getGiftArray(), model().getRedById(GiftTab.SELF_PICK)]).toEqual([[2, 1], false]);
});

it('counts a bought self-pick pack as sold out when its product is missing', async () => {
  const { game } = await playRich();
  await game.receive(SM_SelfPickGiftInfo, { pickInfo: new Map(), rewards: new Map([[2, 1]]) });
  expect(SelfSelectGiftPackageModel.ins.getScore(2, false)).toBe(PackState.BOUGHT);
  // Only the product lookup changes between the two checks. The move from bought to sold out
  // therefore comes from the missing product and not from the purchase count.
  vi.spyOn(RechargeCfgObj.ins, 'getRechargeById').mockReturnValue(undefined);
  expect(SelfSelectGiftPackageModel.ins.getScore(2, false)).toBe(PackState.SOLD_OUT);
});

// The two deals are already listed at this point, but without news from the server each question
// about them has to answer no instead of failing.
it('has no deal to buy or claim before the server has told them', async () => {
  await play();
  const deals = DailyOfferModel.ins;
  expect(deals.giftArr).toHaveLength(2);
  expect([deals.canRechargePackage, deals.checkCanBuyPackage(), deals.checkCanGainAll()]).toEqual([
    false,
    false,
    false,
  ]);
});

it('gives all deals once a day to the buyer of the bundle', async () => {
  const { game, tap } = await playRich('recharge 30105004');
  const { gold } = purse();
  GiftBagControl.ins.OpenGiftPanelById(GiftTab.DAILY_DEAL);
  await game.settle();
  await tap('DailyOfferPanel', 'Claim all');
  // Repeats the claim without the panel. The gold must rise by 90 once, the dot goes out, and the
  // tab sinks to the end of the list.
  DailyOfferProtocol.ins.reqGainAll();
  await game.settle();
  expect([purse().gold - gold, model().getRedById(GiftTab.DAILY_DEAL), model().curShowBtnIds.at(-1)]).toEqual([
    90,
    false,
    GiftTab.DAILY_DEAL,
  ]);
  // A day later the deals can be claimed again, and the bundle has 6 days left.
  await game.run('time +1d');
  expect([DailyOfferModel.ins.checkCanGainAll(), DailyOfferModel.ins.bigGiftEffectiveDay]).toEqual([true, 6]);
});

it('lights the recharge activities for free rewards and tasks, the total only after a purchase', async () => {
  const { game, tap } = await playRich();
  // The first value is the badge for the total, the second the one for daily top-ups. The free
  // reward lights only the second; the purchase at the end lights both, though the free reward is
  // already taken.
  const reds = () => [BadgeEnum.RECHARGEACT_MONEY, BadgeEnum.RECHARGEACT_DAY].map(isBadgeOn);
  await game.open(30022);
  // Gives the badges time to follow before they are read; the same wait comes after the purchase.
  await game.pass(200);
  expect(reds()).toEqual([false, true]);
  await tap('RechargeActivityPanel', 'Daily Top-ups');
  await tap('RechargeActivityPanel', 'Claim', 'Free reward');
  expect(reds()).toEqual([false, false]);
  await game.run('recharge 301');
  await game.pass(200);
  expect(reds()).toEqual([true, true]);
});

it('fills a treasure, which can be taken once', async () => {
  // Starts ten minutes on, so that a treasure is waiting and the badge is lit before the panel is
  // opened.
  const { game, tap } = await playRich('time +10m');
  const { coin } = purse();
  expect(isBadgeOn(BadgeEnum.TREASUREBOWL_REWARD)).toBe(true);
  TreasurebowlControl.ins.openPanel();
  await game.settle();
  await tap('TreasureBowlPanel', 'Claim', 0);
  await tap('TreasureBowlPanel', 'Claim', 1);
  // Follows two taps on Claim with a direct request. The total must stay at 500 coins with the
  // badge out, so nothing is paid a second time.
  TreasurebowlProtocol.ins.sendTerritoryTreasureReward(1);
  await game.settle();
  expect([purse().coin - coin, isBadgeOn(BadgeEnum.TREASUREBOWL_REWARD)]).toEqual([500, false]);
});
