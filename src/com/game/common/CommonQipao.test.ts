/*
 * Follows one speech bubble through its life on a stage started before the test: hidden while the
 * handler answers nothing, shown on its event, reused for a second event, and destroyed with its
 * button. The loader's load is stubbed.
 */
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { testStage } from 'com/common/component/testStage';
import { Box, Handler, loader, stage } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CommonQipaoModel } from './CommonQipaoModel';

beforeEach(() => {
  testStage.start();
  vi.spyOn(loader, 'load').mockReturnValue(loader);
  CustomUiManager.ins.init();
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('has one bubble a button, which speaks when its feature has something to say', () => {
  const button = stage.addChild(new Box());
  let text: string | undefined;
  const answer = Handler.create(null, () => text, null, false);
  const bubble = CommonQipaoModel.ins.addQipaoView(button, 'A', answer);
  expect([bubble.visible, bubble.ui_bg.sizeGrid, bubble.ui_bg.width]).toEqual([false, '14,25,27,80', 118]);
  text = 'hi';
  CommonQipaoModel.ins.event('A');
  expect([bubble.visible, bubble.ui_des.text, bubble.ui_bg.width]).toEqual([true, 'hi', 130]);
  expect(CommonQipaoModel.ins.addQipaoView(button, 'B', answer, 5, 6, 200)).toBe(bubble);
  // setWidth runs after setInfo, so the background ends at the given 200 rather than at text width
  // plus 30; the text gets 200 - 20 = 180.
  expect([button.childCount, bubble.x, bubble.ui_des.width, bubble.ui_bg.width]).toEqual([1, 5, 180, 200]);
  button.destroy();
  text = 'later';
  expect(() => CommonQipaoModel.ins.event('B')).not.toThrow();
});
