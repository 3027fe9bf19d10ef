import { long } from 'com/common/connect/utils/long';
import { expect, it } from 'vitest';
import { BattleReportReplayListVO } from './BattleReportReplayListVO';

const [attacker, defender, stranger] = [1, 2, 3].map((id) => long.fromNumber(id));

it.each([
  ['an attacker', attacker, [1, 2, 1]],
  ['a defender', defender, [2, 1, 1]],
  ['neither', stranger, [1, 1, 1]],
])('takes the side of the sender as the own one, who is %s', (_, sender, camps) => {
  const list = new BattleReportReplayListVO(14, [], sender, [attacker], [defender]);
  expect([attacker, defender, stranger].map((id) => list.GetCamp(id))).toEqual(camps);
});
