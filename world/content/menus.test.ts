/*
 * Holds the menu plan to limits that its types can't express: the width of the top row, unique
 * ids, and how many buttons open at one level.
 */
import { expect, it } from 'vitest';
import { area, lanes, plan } from './menus';

const TWO_LINES = 12;
const MOST_NEW_BUTTONS = 6;

it('needs two lines of the top row at most, and gives every event a week', () => {
  // The flattened lanes put all 28 events into the top row, though one a lane shows at a time. So
  // 33 placed less 28 leaves 5 standing, and with 7 lanes that fills all 12 places.
  const standing = plan.filter(({ row }) => row.posType === area.top).length - lanes.flat().length;
  expect(standing + lanes.length).toBeLessThanOrEqual(TWO_LINES);
  expect(new Set(lanes.map((lane) => lane.length)).size).toBe(1);
});

it('names no function twice', () => {
  expect(plan.filter(({ id }, i) => plan.findIndex((other) => other.id === id) < i)).toEqual([]);
});

it('shows a player a few new buttons a level, in any week', () => {
  const events = new Set(lanes.flat().map(({ id }) => id));
  const lists = plan.filter(({ row }) => row.type === 10 || row.type === 27);
  const always = [
    ...plan.filter(({ id, row }) => row.posType && !events.has(id)),
    ...lists.flatMap(({ children }) => children),
  ];
  for (const week of lanes[0].keys()) {
    const levels = [...always, ...lanes.map((lane) => lane[week])].map(({ level }) => level);
    const crowded = levels.filter((level) => levels.filter((other) => other === level).length > MOST_NEW_BUTTONS);
    expect(crowded).toEqual([]);
  }
});
