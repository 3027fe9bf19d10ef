import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testScene } from 'com/f1/ui/testScene';
import { stage } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CurrencyBarItem } from './CurrencyBarItem';
import { LingBingTimeView } from './LingBingTimeView';
import { MainButtonBubble } from './MainButtonBubble';

beforeEach(() => {
  quiet('error', 'log', 'info', 'warn');
  testScene.start();
  CustomUiManager.ins.init();
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('a bar is as wide as its currencies, at most as the screen, and empty when it comes back', async () => {
  const bar = stage.addChild(CurrencyBarItem.create());
  const sizes = [];
  for (const ids of [[], [1, 2, 5], [1, 2, 5, 6]]) {
    bar.setData(ids, 9);
    await testScene.pass();
    sizes.push([bar.visible && bar.width, bar.getCells().filter(({ visible }) => visible).length]);
  }
  expect(sizes).toEqual([
    [false, 0],
    [437, 3],
    [576, 4],
  ]);
  expect([bar.getCells()[1].itemId, bar.getCells()[1].activityId]).toEqual([2, 9]);
  CurrencyBarItem.recover(bar);
  expect([bar.parent, CurrencyBarItem.create()]).toEqual([null, bar]);
  await testScene.pass();
  expect(bar.getCells().every(({ itemId }) => itemId === -1)).toBe(true);
});

it('a countdown shows 0 for a second, and starts anew when told', async () => {
  const strip = new LingBingTimeView();
  strip.onOpen(9, 1);
  strip.onOpen(2, 1);
  const shown = [];
  for (let second = 0; second < 4; second++) {
    shown.push(strip.visible);
    await testScene.pass(1001);
  }
  expect(shown).toEqual([true, true, true, false]);
});

it('a bubble is as wide as its text, or small for a mere sign of something new', () => {
  const bubble = new MainButtonBubble();
  bubble.setData('four');
  const { bg, rightBg, leftNewTag, rightNewTag, leftBubbleBox } = bubble;
  expect([leftBubbleBox.visible, bg.width, bg.scaleY, leftNewTag.visible]).toEqual([true, 4 * 20 + 16, -1, false]);
  bubble.setData('four', 1, true);
  expect([leftBubbleBox.visible, rightBg.width, rightBg.scaleY, rightNewTag.visible]).toEqual([false, 60, 1, true]);
});
