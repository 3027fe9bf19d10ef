/*
 * Checks the text widgets: labels that size themselves by their text, texts that shrink their font
 * to fit a box, and input fields with a limit, focus and a placeholder. Most tests set a property,
 * run a frame with timer.update() and then read the result, because sizing and fitting are settled
 * at the end of a frame. The stage, the timer and the mocked prototypes are shared by the tests,
 * so the first and the last are cleaned up after each one.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { TouchManager } from '../display/TouchManager';
import { Browser } from '../host/Browser';
import { loader } from '../res/LoaderManager';
import { Text } from '../text/Text';
import { AutoFitLabel } from './AutoFitLabel';
import { AutoFitText } from './AutoFitText';
import { Label } from './Label';
import { TextInput } from './TextInput';

// Without a canvas a character counts 20 pixels and a line is as high as the font.

afterEach(() => {
  // The stage outlives a test, so a field left on it could catch the presses of the next one.
  stage.removeChildren();
  vi.restoreAllMocks();
});

test('a label is as wide as its text, and its surroundings hear of another width', () => {
  const label = new Label('abc');
  const resized = vi.fn();
  const changed = vi.fn();
  // Uses up the resize that the first text caused, so the counts below belong to the second text
  // alone.
  timer.update();
  label.on('resize', null, resized);
  label.on('change', null, changed);
  expect(label.width).toBe(60);
  // The string holds a backslash and a letter, not control characters. The label turns \n into a
  // line break and \t into a tab, and leaves \d as it is.
  label.text = 'a\\nb\\tc\\d';
  timer.update();
  expect(label.lines).toEqual(['a', 'b\tc\\d']);
  expect([resized.mock.calls.length, changed.mock.calls.length]).toEqual([1, 1]);
  // Reading gives the converted text, and setting that again is no change, so the count stays at
  // one.
  label.text = label.text;
  timer.update();
  expect(changed).toHaveBeenCalledOnce();
  label.width = 200;
  expect([label.width, label.textField.width]).toEqual([200, 200]);
});

test('settings reach the text field, as layouts write them', () => {
  // Only this one name is translated, so 'mapped' in the text field shows that the label asked
  // CheckFont.
  vi.spyOn(Browser, 'CheckFont').mockImplementation((name) => (name === 'FZZhunYuan-M02S' ? 'mapped' : name));
  const label = new Label();
  Object.assign(label, { font: 'FZZhunYuan-M02S', fontSize: 30, color: '#ff0000', wordWrap: true, padding: '1,2,3' });
  expect(label.textField).toMatchObject({ font: 'mapped', fontSize: 30, color: '#ff0000', wordWrap: true });
  // The string becomes numbers, and the side that was left out becomes 0.
  expect(label.padding).toEqual([1, 2, 3, 0]);
  label.dataSource = 12;
  expect(label.text).toBe('12');
});

// Too high: 100 pixels take 5 characters, so 20 make 4 lines, and 4 * 15 = 60 fits where 4 * 16 =
// 64 does not. Too wide: 'abc' measures 60 at any font size, so the search ends at its lowest
// size, 6.
test.each([
  ['too high', { width: 100, height: 60, wordWrap: true, text: 'a'.repeat(20) }, 15],
  ['too wide at every size', { width: 30, height: 60, wordWrap: false, text: 'abc' }, 6],
  ['no box', { text: 'a'.repeat(50) }, 40],
  ['it fits', { width: 100, height: 50, text: 'abc' }, 40],
])('a fitting text of size 40: %s', (_, props, size) => {
  const text = new AutoFitText();
  text.autoChangeFontSize = true;
  text.fontSize = 40;
  Object.assign(text, props);
  timer.update();
  expect(text.fontSize).toBe(size);
});

test('a text that was too wide in another font gets its size back', () => {
  const label = stage.addChild(new AutoFitLabel('a'.repeat(15)));
  label.fontSize = 30;
  label.setSize(100, 40);
  timer.update();
  expect(label.fontSize).toBeLessThan(30);
  vi.spyOn(Text.prototype, 'getTextWidth').mockReturnValue(90);
  // The event makes the label measure again. With a width of 90 the text fits at 30, so the
  // shrunken size must not have replaced the given one.
  loader.event('font', 'Arial');
  timer.update();
  expect(label.fontSize).toBe(30);
});

test('a new text starts from the size last given, or from the one the field began with', () => {
  for (const given of [30, undefined]) {
    const label = new AutoFitLabel();
    if (given) label.fontSize = given;
    const first = label.fontSize;
    label.setSize(100, 40);
    label.text = 'a'.repeat(15);
    timer.update();
    // Five characters to a line make 3 lines: 3 * 13 = 39 fits into 40, 3 * 14 = 42 does not.
    expect(label.fontSize).toBe(13);
    label.text = 'b';
    timer.update();
    expect(label.fontSize).toBe(first);
    // changeText has to take the same way down and back up as the text setter.
    for (const text of ['a'.repeat(15), 'b']) {
      label.changeText(text);
      timer.update();
    }
    expect(label.fontSize).toBe(first);
  }
});

test('typed text is cut to the limit, told, and never torn apart inside a character', () => {
  const input = new TextInput();
  input.maxChars = 3;
  const typed: string[] = [];
  input.on('input', null, () => typed.push(input.text));
  input._type('你好');
  // The limit counts whole characters: the emoji is one, though it takes two UTF-16 units. This
  // input is cut to '你好😀', so the next one changes nothing and is not told.
  input._type('你好😀吗');
  input._type('你好😀');
  expect(typed).toEqual(['你好', '你好😀']);
  // Text set by the program is neither cut to maxChars nor has its \n converted.
  input.text = 'set by the program\\n';
  expect(input.text).toBe('set by the program\\n');
});

test('a press focuses a field, one elsewhere leaves it', () => {
  const events: string[] = [];
  const [name, password] = ['name', 'password'].map((label, i) => {
    const input = stage.addChild(new TextInput());
    input.setSize(100, 30);
    input.y = i * 50;
    // Both fields write into one list, which also checks the order between them: the old field
    // blurs before the new one gets focus.
    for (const type of ['focus', 'blur']) input.on(type, null, () => events.push(`${type} ${label}`));
    return input;
  });
  const click = (x: number, y: number) => {
    TouchManager.ins.press(x, y);
    TouchManager.ins.release(x, y);
  };
  click(10, 10);
  expect(TextInput.editing).toBe(name);
  click(10, 60);
  // Pressing the field that already has focus must add no event.
  click(10, 60);
  expect(password.focus).toBe(true);
  click(300, 300);
  // The click that follows hits the field, but one that is not editable takes no focus, so the
  // list ends with the blur.
  password.editable = false;
  click(10, 60);
  expect(events).toEqual(['focus name', 'blur name', 'focus password', 'blur password']);
  name.focus = true;
  name.removeSelf();
  expect(TextInput.editing).toBeNull();
});

test('the placeholder shows while the field is empty', () => {
  const input = new TextInput();
  input.placeholder = 'name?';
  const prompt = input.getChildAt(1)!;
  // Runs a frame before looking, as the placeholder is updated with the frame.
  const isShown = () => {
    timer.update();
    return (prompt as Label).visible;
  };
  expect([isShown(), input.text]).toEqual([true, '']);
  input.text = 'a';
  expect(isShown()).toBe(false);
  input._type('');
  expect(isShown()).toBe(true);
  // Composing hides the placeholder at once, without a frame and while the text is still empty.
  input._compose();
  expect((prompt as Label).visible).toBe(false);
});
