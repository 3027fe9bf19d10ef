import { afterEach, expect, test, vi } from 'vitest';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { TouchManager } from '../display/TouchManager';
import { Browser } from '../host/Browser';
import { SoundManager } from '../media/SoundManager';
import { Loader } from '../res/Loader';
import { Texture } from '../res/Texture';
import { Button } from './Button';
import { CheckBox } from './CheckBox';

const touch = TouchManager.ins;
const sounds: number[] = [];
SoundManager.dispatcher.on('start', null, (id: number) => sounds.push(id));

function shown<T extends Button>(button: T): T {
  button.setSize(100, 40);
  return stage.addChild(button);
}

afterEach(() => {
  touch.move(500, 500);
  touch.update();
  stage.removeChildren();
  sounds.length = 0;
  vi.unstubAllGlobals();
});

/** What the button shows: the top of the drawn part of the skin. */
function frameOf(button: Button): number {
  timer.update();
  const [command] = button.graphics.commands;
  return command.kind === 'triangles' ? command.uvs[1] : 0;
}

test.each([
  [3, [0, 1 / 3, 2 / 3]],
  [2, [0, 0, 1 / 2]],
  [1, [0, 0, 0]],
])('a skin of %i pictures shows normal, over and pressed at %j', (stateNum, tops) => {
  Loader.loadedMap['a/b.png'] = Texture.create({ width: 50, height: 60 } as never, 0, 0, 50, 60);
  const button = new Button('a/b.png');
  button.stateNum = stateNum;
  expect([button.width, button.height]).toEqual([50, 60 / stateNum]);
  expect([0, 1, 2].map((state) => Object.assign(button, { state }) && frameOf(button))).toEqual(tops);
});

test('press, slide off, come back, release: the look follows at once and hovering changes nothing', () => {
  const button = shown(new Button());
  const states: number[] = [];
  const note = (act: () => void) => {
    act();
    states.push(button.state);
  };
  note(() => touch.move(10, 10));
  note(() => touch.press(10, 10));
  note(() => touch.release(10, 10));
  note(() => touch.press(10, 10));
  note(() => {
    touch.move(300, 10);
    touch.update();
  });
  expect(states).toEqual([0, 2, 0, 2, 0]);
  expect(button.isCheckMouseDown).toBe(false);
  touch.release(300, 10);
});

test('a destroyed button no longer follows its press', () => {
  const button = shown(new Button());
  touch.press(10, 10);
  button.destroy();
  expect(stage.hasListener('mousemove')).toBe(false);
  touch.release(10, 10);
});

test('a click runs the handler, then sounds', () => {
  const button = shown(new Button());
  const order: string[] = [];
  button.clickHandler = Handler.create(null, () => order.push(`clicked after ${sounds.length}`), null, false);
  touch.press(10, 10);
  touch.release(10, 10);
  button.soundId = 0;
  touch.press(10, 10);
  touch.release(10, 10);
  expect(order).toEqual(['clicked after 0', 'clicked after 1']);
  expect(sounds).toEqual([438, 0]);
});

test('a selected push button ignores the pointer, a selected toggle does not', () => {
  const push = shown(new Button());
  push.selected = true;
  touch.press(10, 10);
  touch.release(10, 10);
  expect([push.selected, push.state, sounds]).toEqual([true, 2, []]);
  push.toggle = true;
  const changed = vi.fn();
  push.on('change', null, changed);
  touch.press(10, 10);
  touch.release(10, 10);
  expect([push.selected, push.state, sounds, changed.mock.calls.length]).toEqual([false, 0, [438], 1]);
});

test('a check box flips and sounds twice', () => {
  const box = shown(new CheckBox());
  box.soundId = 7;
  touch.press(10, 10);
  touch.release(10, 10);
  expect([box.selected, sounds]).toEqual([true, [7, 438]]);
});

test('a check box keeps its picture and has its label beside it', () => {
  Loader.loadedMap['a/check.png'] = Texture.create({ width: 20, height: 40 } as never, 0, 0, 20, 40);
  const box = new CheckBox('a/check.png', 'ab');
  box.stateNum = 2;
  expect(box.width).toBe(20 + 4 + 40);
  box.width = 200;
  timer.update();
  expect(box.graphics.getBounds()).toMatchObject({ width: 20, height: 20 });
  expect([box.textField.x, box.textField.align]).toEqual([24, 'left']);
});

test.each([
  ['all hold', {}, 1],
  ['switched off for all', { total: false }, 0],
  ['switched off for this button', { own: false }, 0],
  ['on a PC', { pc: true }, 0],
  ['the stage does not allow it', { stage: false }, 0],
])('vibration: %s', (_, { total = true, own = true, pc = false, stage: allowed = true }: any, times) => {
  const vibrateShort = vi.fn();
  vi.stubGlobal('wx', { vibrateShort });
  const button = new Button();
  button.isvibrateShort = own;
  Button.isTotalVibrateShort = total;
  Browser.isPc = pc;
  stage.suportShock = allowed;
  button.vibrateShort();
  Button.isTotalVibrateShort = true;
  Browser.isPc = false;
  stage.suportShock = false;
  expect(vibrateShort).toHaveBeenCalledTimes(times);
});

test('the label is centred within the padding and takes the colours of the state', () => {
  const button = new Button('', 'ok');
  button.setSize(100, 40);
  Object.assign(button, { labelColors: '#1,#2,#3,#4', labelStrokeColor: '#a,#b', labelPadding: '-5,10,0,20' });
  const looks = () => {
    timer.update();
    return [button.textField.color, button.textField.strokeColor];
  };
  expect(looks()).toEqual(['#1', '#a']);
  expect(button.textField).toMatchObject({ x: 20, y: -5, width: 70, height: 45, align: 'center', valign: 'middle' });
  button.state = 2;
  expect(looks()).toEqual(['#3', '#a']);
  button.disabled = true;
  expect(looks()).toEqual(['#4', '#a']);
});
