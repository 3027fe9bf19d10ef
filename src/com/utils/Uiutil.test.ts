/*
 * Checks that a box stacks only its visible children, and that whole numbers from 0 to 999 are
 * written in Chinese numerals.
 */
import { CommonUIUtil } from 'com/game/common/util/CommonUIUtil';
import { Lan } from 'com/lan/Lan';
import { Box, Sprite } from 'engine';
import { afterEach, expect, it, vi } from 'vitest';
import { Uiutil } from './Uiutil';

afterEach(() => {
  vi.restoreAllMocks();
});

it('stacks the visible children of a box', () => {
  const box = new Box();
  const children = [20, 99, 30].map((height) => box.addChild(new Sprite()).setSize(10, height));
  children[1].visible = false;
  // 20 + 10 + 30 = 60: the hidden child adds neither its height nor a gap, and no gap follows the
  // last one.
  expect(Uiutil.updateBox(box, 10)).toBe(60);
  expect(children.map(({ y, scaleY }) => [y, scaleY])).toEqual([
    [0, 1],
    [0, 0],
    [30, 1],
  ]);
  Uiutil.setVisible(children, false);
  expect(Uiutil.updateBox(box, 10)).toBe(0);
});

it.each([
  [0, '0'],
  [10, 'T'],
  [11, 'T1'],
  [20, '2T'],
  [25, '2T5'],
  [100, '1H'],
  [105, '1H05'],
  [110, '1H1T'],
  [999, '9H9T9'],
  [1000, ''],
  [-1, ''],
  [2.5, ''],
  [10.5, 'T0'],
])('writes %d with Chinese numerals', (number, text) => {
  // Word 10 is shown as T and word 21 as H; digits stand for themselves.
  const words: Record<number, string> = { 10: 'T', 21: 'H' };
  vi.spyOn(Lan, 'getLan').mockImplementation((id) => words[Number(id) - 644200010] ?? String(Number(id) - 644200010));
  expect(CommonUIUtil.GetChineseNum(number)).toBe(text);
});
