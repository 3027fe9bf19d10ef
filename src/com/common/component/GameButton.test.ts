import { Box, loader, SoundManager, type Sprite, stage, Text } from 'engine';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GameButton } from './GameButton';
import { testStage } from './testStage';

beforeEach(() => {
  testStage.start();
  vi.spyOn(loader, 'load').mockReturnValue(loader);
});
afterEach(() => {
  vi.restoreAllMocks();
});

function show(props: object, ...children: Sprite[]): GameButton {
  const button = new GameButton();
  for (const child of children) button.addChild(child);
  Object.assign(button, props);
  stage.addChild(button);
  testStage.frames(2);
  return button;
}

const captionOf = ({ btn }: GameButton) => btn._children.at(-1) as any;
const scaleOf = ({ btn }: GameButton) => (btn.parent as Sprite).scaleX;

it('takes skin and label colours from its colour style, else its own skin', () => {
  const button = show({ color: 'c_style2', skin: 'skins/a.png' });
  expect(captionOf(button)).toMatchObject({ color: '#fffcd2', strokeColor: '#ce660a' });
  expect(button.btn.skin).toBe('skins/skins_comp_btn_2.png');
  button.color = 'c_gray';
  testStage.frames();
  expect(button.btn.skin).toBe('skins/a.png');
});

it('sizes itself and its label at once by its size type, and is styled once a frame', () => {
  const button = show({ label: '确定' });
  const update = vi.spyOn(button, 'update');
  button.sizeType = 'size_1';
  const caption = captionOf(button);
  expect([button.width, button.height]).toEqual([214, 76]);
  expect([caption.width, caption.height, caption.y, caption.fontSize]).toEqual([174, 26, 25, 26]);
  Object.assign(button, { color: 'c_style1', skin: 'x', soundId: 7 });
  testStage.frames();
  expect(update).toHaveBeenCalledTimes(1);
  expect([button.label, button.btn.label]).toEqual(['确定', '']);
});

it.each([
  ['Challenge', ['Challenge'], 14],
  ['Watch and draw', ['Watch ', 'and draw'], 16],
])('shrinks the label "%s" until no word is broken', (text, lines, fontSize) => {
  vi.spyOn(Text.prototype, 'getTextWidth').mockImplementation(function (this: Text, part) {
    return part.length * this.fontSize * 0.6;
  });
  const caption = captionOf(show({ width: 120, height: 50, label: text }));
  expect([caption.lines, caption.fontSize]).toEqual([lines, fontSize]);
});

it.each([
  [true, 0.9],
  [false, 1],
])('with "isTweenScale" %s is pressed to %d of its size, at any scale of its own', (isTweenScale, pressed) => {
  const content = Object.assign(new Box(), { name: 's_box' });
  const red = new Box();
  const button = show({ width: 100, height: 40, isTweenScale, scaleX: 0.5, scaleY: 0.5 }, content, red);
  expect([content.parent === button, red.parent]).toEqual([!isTweenScale, button]);
  const clicked = vi.fn();
  button.on('click', null, clicked);
  for (let i = 0; i < 2; i++) {
    testStage.press(20, 10);
    testStage.frames(2);
    expect(scaleOf(button)).toBe(pressed);
    testStage.release(20, 10);
    testStage.frames(4);
    expect(scaleOf(button)).toBe(1);
  }
  expect([clicked.mock.calls.length, button.width]).toEqual([2, 100]);
});

it('gets its size back when the finger slides off', () => {
  const button = show({ width: 100, height: 40, stateNum: 3 });
  testStage.press(50, 20);
  expect(button.btn.state).toBe(2);
  testStage.move(300, 300);
  testStage.frames(2);
  expect([scaleOf(button), button.btn.state]).toEqual([1, 0]);
});

it('plays its sound once a click, and none while disabled', () => {
  const button = show({ width: 100, height: 40 });
  const played: number[] = [];
  SoundManager.dispatcher.on('start', played, (id: number) => played.push(id));
  const tap = () => {
    testStage.press(50, 20);
    testStage.release(50, 20);
  };
  tap();
  button.soundId = 1001;
  tap();
  button.disabled = true;
  tap();
  SoundManager.dispatcher.clearListeners('start');
  expect(played).toEqual([438, 1001]);
});
