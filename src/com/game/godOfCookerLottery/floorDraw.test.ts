/*
 * Plays the floor draw in a test world and checks what the player sees and gains and what the
 * model announces. The first test goes through a floor by taps, and the second fixes the order of
 * the events of a turn and a floor change. The third hands the client a server answer directly,
 * and the last reads floors and prices from the tables.
 */
import { atEvent } from 'com/game/activity/testEvents';
import { FlyItemControl } from 'com/game/f1/effect/FlyItemControl';
import { isRed } from 'com/game/guard/testGuards';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { SM_GoodLuckRes } from 'com/zkProtocol/goodluck';
import { onScreen } from 'screens/kit/testBoard';
import { expect, it, vi } from 'vitest';
import { countOf } from 'world/features/bag/server';
import { BIG_PAIR_FIRST, PAIRS_FUNCTION, SPICE } from 'world/features/godOfCookerLottery/content';
import { GodOfCookerLotteryCfgObj } from './model/GodOfCookerLotteryCfgObj';
import { GodOfCookerLotteryModel } from './model/GodOfCookerLotteryModel';

const PANEL = 'GodOfCookerLotteryMainView';
const [RUN, DIAMONDS] = [1020001, 1];

it('pays pairs, keeps the next floor for the big one, and shows the same cards after a reload', async () => {
  const { game, tap, buy } = await atEvent(PAIRS_FUNCTION, PANEL);
  const dots = () => [isRed(ReddotConst.GodOfCookerLottery_Task), isRed(ReddotConst.GodOfCookerLottery_Gifg)];
  expect(dots()).toEqual([false, true]);
  // The purchase brings tickets, so the card dot lights up while the gift dot goes out.
  await buy(10201, 1);
  expect(dots()).toEqual([true, false]);
  const diamonds = countOf(game.player, DIAMONDS);
  await tap('Card 1');
  await tap('Next floor');
  // The floor cannot be left while its big pair is still hidden; the tap brings a notice instead.
  expect(game.notices.at(-1)).toBe(BIG_PAIR_FIRST);
  for (const card of [2, 3, 4]) await tap(`Card ${card}`);
  // The countdown may change between two readings, so it is cut off before the texts are compared.
  const cards = () => onScreen(PANEL).text.replace(/Time left.*/, '');
  const before = cards();
  // Makes sure that the reload is tested with a pair already found.
  expect(before).toContain('Matched');
  await game.reload();
  await game.open(PAIRS_FUNCTION);
  expect(cards()).toEqual(before);
  for (const card of [5, 6]) await tap(`Card ${card}`);
  expect(countOf(game.player, DIAMONDS) - diamonds).toBe(50);
  await tap('Next floor');
  expect(onScreen(PANEL).text).toContain('Floor: 2');
});

it('tells the screens of a turn, its partner and the next floor in order', async () => {
  const { game, tap } = await atEvent(PAIRS_FUNCTION, PANEL, `addItem ${SPICE} 2`);
  // The first hidden card is always one of the big pair.
  vi.spyOn(game.world.game, 'random').mockReturnValue(0);
  const model = GodOfCookerLotteryModel.ins;
  await tap('Card 5');
  // The spy starts after the first turn, so the list below holds only the second turn and the
  // floor change.
  const events = vi.spyOn(model, 'event');
  await tap('Card 2');
  // -1 stands for the current floor. Cards 5 and 2 form one pair of group 1, while group 2 has
  // none yet.
  expect([model.getRewardNumByGroup(-1, 1), model.isSucByGroup(1, 2)]).toEqual([1, false]);
  await tap('Next floor');
  expect(game.texts().join()).toContain('The cards left on this floor will be lost');
  await game.tap('OK');
  // Positions count from 0: card 2 is position 1 and its partner, card 5, is position 4. The floor
  // change adds a single event, because the request for it has cleared `selectMsg` and no turn is
  // shown again.
  expect(events.mock.calls).toEqual([
    ['GET_BIG_EVENT_2', 1],
    ['SELECT_ONE_PRIZE', [1, true]],
    ['SHOW_SAME_GROUP_EFF', 4],
    ['SHOW_SAME_GROUP_EFF', 1],
    ['GET_BIG_EVENT', 1],
    ['UPDATE_TREASURE', 1],
    ['NEXT_FLOOR_EVENT', 2],
  ]);
});

it('opens the cards beside a turn, and flies the drops that were held back once', async () => {
  const { game } = await atEvent(PAIRS_FUNCTION, PANEL);
  const model = GodOfCookerLotteryModel.ins;
  const flown = vi.spyOn(FlyItemControl.ins, 'TryFlyItem');
  const events = vi.spyOn(model, 'event');
  model.dropDealyAry.push({ goods: [], sourceType: 7 });
  // Nothing happens before a turn.
  model.openOtherCard();
  // Position 2 is the turned card itself, so only position 1 is announced as opened beside it.
  await game.receive(SM_GoodLuckRes, { index: 2, openIndex: [1, 2] });
  model.openOtherCard();
  // `openOtherCard` has already emptied the list, so this call must not fly the drop again.
  model.playDropDealy();
  expect(events.mock.calls).toEqual([
    ['SELECT_ONE_PRIZE', [1, false, true]],
    ['UPDATE_TREASURE'],
    ['UPDATE_TREASURE_NEXT_BTN'],
  ]);
  expect(flown.mock.calls).toEqual([[[], 7]]);
});

it('reads the floors of the run', async () => {
  await atEvent(PAIRS_FUNCTION, PANEL);
  const [model, rows] = [GodOfCookerLotteryModel.ins, GodOfCookerLotteryCfgObj.ins];
  expect([rows.getFloorGrid(RUN, 3), rows.getFloorGrid(RUN, 4), rows.getFloorGrid(1, 1)]).toEqual([6, 12, 12]);
  expect([2, 3].map((floor) => model.isMaxFloor(RUN, floor))).toEqual([false, true]);
  expect([model.getFloorByYuan(), rows.getRewardNumByGroup(RUN, 1, 1)]).toEqual([3, 1]);
  // For -1 the result is one list per floor, not the list of the current floor.
  expect(model.getIdsByFloor(-1)).toEqual([1, 2, 3].map((floor) => model.filterIds(RUN, floor)));
  expect(model.getBigRewardByFloor(RUN, 2)).toBe(31239020);
  // These are the values of `USUAL_TICKET`, which stands in where no price is found.
  expect([GodOfCookerLotteryModel.getQuanId(1), GodOfCookerLotteryModel.getQuanNum(1)]).toEqual([1002524, 5]);
});
