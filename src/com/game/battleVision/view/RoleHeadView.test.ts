/*
 * Checks what hangs over a unit's head: the hp bar with its trail, the shield and the buff icons.
 * Each test gets a new head with a bar 136 wide and moves time by `pass`, so that values can be
 * read in the middle of a movement as well as after it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { RoundFightBuffVisionMarkKindVO, RoundFightBuffVisionMarkUniqueVO } from '../vo/buffMarks';
import { BuffIconItem } from './BuffIconItem';
import { RoleHeadView } from './RoleHeadView';
import { closeField, openField, pass } from './testField';

let head: RoleHeadView;

beforeEach(() => {
  head = openField().heads.addChild(new RoleHeadView());
  head.Init(136, true, false);
});
afterEach(closeField);

// Rates count in ten-thousandths: 5000 of 136 is 68. A rate of 1 would be 0.0136 wide but shows
// 6.8, a twentieth of the bar, while 0 shows nothing. The trail ends 1 short of the bar, though
// not below 0.
it.each([
  [5000, 68, 67],
  [1, 6.8, 5.8],
  [0, 0, 0],
])('shows an hp rate of %i at once, and the loss until the trail has caught up', (rate, width, trail) => {
  head.UpdateHpBar(rate);
  expect([head.imgHpBar.width, head.boxHpBarChange.width]).toEqual([expect.closeTo(width), 136]);
  pass(350);
  expect(head.boxHpBarChange.width).toBeCloseTo(trail);
});

it('takes up a shield where it was drawn last, and stops it when cleared', () => {
  const { shieldView } = head;
  head.UpdateShieldBar(5000);
  pass(330);
  head.UpdateShieldBar(0);
  expect(shieldView.visible).toBe(false);
  head.UpdateShieldBar(15_000);
  pass(150);
  // Half way from 0.5, drawn before the zero, to 1.
  expect(shieldView.curRatio).toBeCloseTo(0.75);
  head.Clear();
  // Time goes on after clearing, so a movement still running would draw the mask again.
  pass(300);
  expect(shieldView.spMask.graphics.commands).toEqual([]);
});

it('uncovers the shield anticlockwise from the middle of the top', () => {
  // biome-ignore format: points along the outline
  const outline = [[-30, -8], [-64, -4], [-64, 4], [-30, 8], [30, 8], [64, 4], [64, -4], [30, -8]];
  // Writes 1 for each outline point inside the mask, going from the top down the left side and
  // back up the right.
  const uncovered = (ratio: number) => {
    head.shieldView.DrawRatio(ratio);
    return outline.map(([x, y]) => Number(head.shieldView.spMask.graphics.contains(x, y))).join('');
  };
  const ratios = [0.05, 0.2, 0.25, 0.5, 0.75, 0.8, 1];
  expect(ratios.map(uncovered)).toEqual([
    '00000000',
    '10000000',
    '11000000',
    '11110000',
    '11111100',
    '11111110',
    '11111111',
  ]);
});

it('shows the first eight marks', () => {
  const marks = Array.from({ length: 9 }, (_, i) => {
    const mark = new RoundFightBuffVisionMarkKindVO();
    mark.SetKind(i + 1);
    return mark;
  });
  head.UpdateBuffIcon(marks);
  pass(200);
  const cells = (head.buffIconList.cells as BuffIconItem[]).filter(({ visible }) => visible);
  // The fifth character from the end is the digit in front of an ending such as `.png`.
  expect(cells.map(({ imgIcon }) => imgIcon.skin.at(-5)).join('')).toBe('12345678');
});

it('counts the layers of only the mark that an icon shows', () => {
  const [before, shown] = [1, 2].map((type) => {
    const mark = new RoundFightBuffVisionMarkUniqueVO();
    mark.SetUniqueType(type, true);
    return mark;
  });
  const icon = new BuffIconItem();
  icon.dataSource = before;
  icon.dataSource = shown;
  shown.event('UNIQUE_BUFF_LAYER_CHANGED', 3);
  // Comes last on purpose: a listener left on the earlier mark would replace the 3 with 7.
  before.event('UNIQUE_BUFF_LAYER_CHANGED', 7);
  expect(icon.txtLayer.text).toBe('3');
  icon.destroy();
  expect(shown.hasListener('UNIQUE_BUFF_LAYER_CHANGED')).toBe(false);
});
