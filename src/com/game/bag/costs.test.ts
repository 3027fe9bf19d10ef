import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { canPay, firstMissingCost } from './costs';
import { BagModel } from './model/BagModel';

const [COIN, TICKET] = [2, 10000];

it('finds the first cost that is not covered, however it is written, and looks no further', async () => {
  const game = await play(`addItem ${COIN} 50`);
  const tickets = BagModel.ins.getItemNumByModelId(TICKET);
  const coins = (num: number) => ({ type: 'Currency', value: `Coin:${num}` });
  expect(canPay([`${TICKET}_${tickets}`, `${COIN}=50`, coins(50), { modelId: COIN, num: 50 }])).toBe(true);
  expect(canPay(null)).toBe(true);
  for (const cost of [`${COIN}_51`, `${COIN}=51`, coins(51)]) {
    const watched = [TICKET];
    expect(firstMissingCost([`${TICKET}_1`, cost, '1_1'], watched)).toMatchObject({ modelId: COIN, num: 51 });
    expect(watched).toEqual([TICKET, COIN]);
  }
  expect([game.notices, game.opened]).toEqual([[], []]);
});
