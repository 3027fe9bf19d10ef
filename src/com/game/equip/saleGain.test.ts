import { Equipment } from 'com/zkProtocol/item';
import { forgetSingles } from 'engine';
import { beforeEach, expect, it } from 'vitest';
import { useTables } from 'world/content/useTables';
import { experienceGain, gainText } from './saleGain';

beforeEach(() => {
  forgetSingles();
  useTables({
    PLAYERLEVELRESOURCE: [1, 2, 3].map((id) => ({ id, exp: 100 * id, getExp: [{ type: 'Exp', value: 10 * id }] })),
  });
});

it.each<[what: string, before: number, now: number, level: number, sold: number[] | null, rate: number, text: string]>([
  ['a plain sale', 50, 70, 2, [2], 0, '+20'],
  ['a sale with a rate', 50, 75, 2, [2], 2500, '+20(+5)'],
  ['a gain of unknown origin', 0, 125, 2, null, 2500, '+100(+25)'],
  ['two sales, of which one came late', 0, 30, 2, [1, 2], 0, '+30'],
  ['a sale over the border of a level', 90, 20, 2, [3], 0, '+30'],
])('tells what %s brought', (_, before, now, level, sold, rate, text) => {
  const pieces = sold?.map((soldLevel) => Object.assign(new Equipment(), { level: soldLevel })) ?? null;
  expect(gainText(experienceGain(before, now, level), pieces, rate)).toBe(text);
});
