import { expect, it } from 'vitest';
import { ResourceUtil } from './ResourceUtil';

it.each([
  [
    'the first entry of the currency',
    [
      ['Currency', 'gem:3'],
      ['Currency', 'gold:12.5'],
      ['Currency', 'gold:1'],
    ],
    12.5,
  ],
  ['no currency', [['Item', 'gold:5']], 0],
  ['nothing', null, 0],
])('takes %s', (_, entries, amount) => {
  expect(
    ResourceUtil.getCurrency(
      entries?.map(([type, value]) => ({ type, value })),
      'gold',
    ),
  ).toBe(amount);
});
