import { BaseBox } from 'com/f1/ui/BaseBox';
import { testScene } from 'com/f1/ui/testScene';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { Event, faults, Handler, Sprite, stage, TouchManager } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { FrameworkGlobal } from '../FrameworkGlobal';
import { LayerManager } from './LayerManager';
import { PopManager } from './PopManager';

const panelOf = (settings: Partial<BaseBox>) => Object.assign(new BaseBox(), { startScale: 1 }, settings);
const opened = (settings: Partial<BaseBox>) => {
  const panel = panelOf(settings);
  panel.open();
  return panel;
};
const kinds = () => LayerManager.ins.popLayer._children.map((child) => (child as BaseBox).layerKind ?? 'mask');
const clickMask = () => {
  const { popMask } = PopManager.ins;
  popMask.event('click', new Event('click', popMask, popMask));
};

beforeEach(() => {
  testScene.start();
  quiet('error', 'log', 'info');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

it('orders panels by kind and lays one mask under the topmost that wants it', () => {
  const top = opened({ layerKind: 700, isNeedMask: false });
  opened({ layerKind: 300 });
  const middle = opened({ layerKind: 550, maskAlpha: 0.3 });
  expect(kinds()).toEqual([300, 'mask', 550, 700]);
  expect([PopManager.ins.curBox, PopManager.ins.popMask.alpha]).toEqual([top, 0.3]);
  const sound = vi.spyOn(GSoundManager.ins, 'playSound');
  clickMask();
  expect([top.isOpen, middle.isOpen, sound.mock.calls]).toEqual([false, true, [[438]]]);
  middle.isCanClose = false;
  clickMask();
  expect(middle.isOpen).toBe(true);
  const dialog = opened({ inCueLayer: true, layerKind: 100 });
  expect(kinds()).toEqual([300, 550]);
  expect([PopManager.ins.curBox, PopManager.ins.popMask.parent]).toEqual([dialog, LayerManager.ins.cueLayer]);
  dialog.close();
  opened({ layerKind: 600, isNeedMask: false, needHideTop: true });
  expect(PopManager.ins.hasMaskLayer).toBe(false);
});

it('leaves a panel open when the tap that opened it beside itself was a double one', () => {
  let panel: BaseBox | undefined;
  const button = Object.assign(new Sprite(), { mouseEnabled: true });
  stage.addChildAt(button, 0).setSize(50, 50);
  button.on('click', null, () => (panel = opened({})));
  const tap = () => {
    TouchManager.ins.press(25, 25);
    TouchManager.ins.release(25, 25);
    return panel?.isOpen;
  };
  expect([tap(), tap()]).toEqual([true, true]);
  testScene.run(300);
  expect(tap()).toBe(false);
});

it('takes no second tap for what a closed panel has covered, but one beside it', () => {
  const clicked: number[] = [];
  const places = [25, 125];
  for (const x of places) {
    const button = stage
      .addChildAt(new Sprite(), 0)
      .pos(x - 25, 0)
      .setSize(50, 50);
    button.mouseEnabled = true;
    button.on('click', null, () => clicked.push(x));
  }
  const tap = (x: number) => {
    TouchManager.ins.press(x, 25);
    TouchManager.ins.release(x, 25);
    return clicked.splice(0);
  };
  const [below, above] = [opened({ layerKind: 300 }), opened({ layerKind: 400 })];
  testScene.run(300);
  expect([tap(25), tap(25), above.isOpen, below.isOpen]).toEqual([[], [], false, true]);
  testScene.run(300);
  expect([tap(25), tap(25), tap(125), tap(25)]).toEqual([[], [], [125], [25]]);
  // One that goes by itself hinders nobody who taps something else.
  const hint = opened({ isNeedMask: false });
  tap(125);
  hint.close();
  expect(tap(125)).toEqual([125]);
});

it('holds one panel of a kind above 200, and several of the others', () => {
  const [first, second] = [opened({ layerKind: 400 }), opened({ layerKind: 400 })];
  opened({ layerKind: 100 });
  opened({ layerKind: 100 });
  expect([first.isOpen, second.isOpen, kinds()]).toEqual([false, true, [100, 100, 'mask', 400]]);
});

it('survives a panel whose closing closes the one that replaces it', () => {
  const old = opened({ layerKind: 400 });
  const next = panelOf({ layerKind: 400 });
  old.onClose = () => next.close();
  next.open();
  expect([kinds(), next.isOpen, PopManager.ins.hasMaskLayer]).toEqual([[], false, false]);
});

it('closes all but main-screen parts and dialogs', () => {
  for (const layerKind of [100, 220, 300, 700]) opened({ layerKind });
  const dialog = opened({ inCueLayer: true, layerKind: 600 });
  PopManager.ins.closeAllUIBox();
  expect([kinds(), dialog.isOpen]).toEqual([[100, 220], true]);
});

it('closes those that are still to come as well, but no parts of other screens', async () => {
  testScene.addAtlas('shop', 'a');
  const container = new Sprite();
  const panels = [{ layerKind: 300 }, { layerKind: 100 }, { inCueLayer: true }, {}].map(opened);
  for (const panel of panels) {
    panel.addUseAltass('res/shop.json');
    panel.close();
  }
  await testScene.pass(70_000);
  for (const panel of panels.slice(0, 3)) panel.open();
  PopManager.ins.openView('', container, null, panels[3]);
  expect(panels.some(({ isOpen }) => isOpen)).toBe(false);
  PopManager.ins.closeAllUIBox();
  await testScene.pass();
  expect(panels.map(({ isOpen }) => isOpen)).toEqual([false, true, true, true]);
});

it('keeps the mask under its panel when it is arranged anew, also from within', () => {
  const panel = panelOf({ layerKind: 300 });
  panel.onTop = () => PopManager.ins.updatePopMask();
  panel.open();
  expect(kinds()).toEqual(['mask', 300]);
  panel.isNeedMask = false;
  PopManager.ins.updatePopMask();
  expect(kinds()).toEqual([300]);
});

it('closes a panel in full though the one below is faulty', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const below = opened({ layerKind: 300 });
  const panel = opened({ layerKind: 400 });
  const closed = vi.spyOn(panel, 'onClose');
  below.onTop = () => {
    throw new Error('onTop');
  };
  panel.close();
  expect([closed.mock.calls.length, report.mock.calls.length, kinds()]).toEqual([1, 1, ['mask', 300]]);
});

describe('answers what is on top', () => {
  it.each([
    ['a tip that never counts', { layerKind: 700, isNoTop: true }, true],
    ['a main-screen part', { layerKind: 100 }, true],
    ['a hidden panel', { layerKind: 700, visible: false }, null],
    ['a hidden dialog', { inCueLayer: true, visible: false }, null],
  ])('below %s', (_, settings, expected) => {
    const panel = opened({ layerKind: 300 });
    opened(settings);
    expect(PopManager.ins.getTopBox()).toBe(expected && panel);
  });
});

it('hides the main screen while at least one panel asks for it', () => {
  const hideTop = vi.spyOn(MainTopControl.ins, 'hideTop');
  const panels = [opened({ layerKind: 300, needHideTop: true }), opened({ layerKind: 400, needHideTop: true })];
  panels[0].close();
  expect(hideTop.mock.calls).toEqual([[false]]);
  // It was counted when it opened, whatever it says now.
  panels[1].needHideTop = false;
  panels[1].close();
  PopManager.ins.subHideMain();
  expect(hideTop.mock.calls).toEqual([[false], [true]]);
});

it.each([
  [500, 0],
  [700, 1],
])('a callback set %i ms before the last panel goes runs %i times 200 ms after it', async (age, runs) => {
  const panel = opened({});
  const call = vi.fn();
  PopManager.ins.setOpenLastHandler(Handler.create(null, call));
  await testScene.pass(age);
  panel.close();
  await testScene.pass(200);
  expect(call).toHaveBeenCalledTimes(runs);
  panel.open();
  panel.close();
  await testScene.pass(800);
  expect(call).toHaveBeenCalledTimes(1);
});

it('gives no blurred background to weak phones', () => {
  class Blurring extends BaseBox {
    override get isBlur() {
      return true;
    }
  }
  const blur = PopManager.ins.blurPanelContent;
  const panel = new Blurring();
  panel.open();
  expect([blur.childCount, blur.parent]).toEqual([1, LayerManager.ins.popLayer]);
  panel.close();
  expect([blur.childCount, blur.parent]).toEqual([0, null]);
  FrameworkGlobal.isTestLow = true;
  panel.open();
  FrameworkGlobal.isTestLow = false;
  expect(blur.childCount).toBe(0);
});
