import { expect, it } from 'vitest';
import { RangeValue } from './RangeValue';

it.each([
  ['', 0, 0, '0'],
  ['3', 3, 3, '3'],
  ['2,5', 2, 5, '2,5'],
  ['5,2', 5, 2, '5'],
  ['1,2,3', 1, 1, '1'],
])('reads the range "%s"', (text, min, max, written) => {
  const range = new RangeValue();
  range.parseByString(text);
  expect([range.min, range.max, String(range)]).toEqual([min, max, written]);
  expect(range.val).toBeGreaterThanOrEqual(min);
  expect(range.val).toBeLessThanOrEqual(Math.max(min, max));
  range.parseByObject(null);
  expect(range.min).toBe(min);
  range.parseByObject({ max: 4 });
  expect([range.min, range.max]).toEqual([0, 4]);
});
