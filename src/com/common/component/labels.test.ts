import { Params } from 'app';
import { late } from 'com/f1/late';
import { Box, Browser, HTMLChar, HTMLElement, loader, stage, Text } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameHTMLDivElementEx } from './GameHTMLDivElementEx';
import { HBox2 } from './HBox2';
import { testStage } from './testStage';
import { UIHTMLDIVElementEx } from './UIHTMLDIVElementEx';
import { UILabelEx } from './UILabelEx';

// Nothing measures here: a character is 20 by 20.

beforeEach(() => {
  testStage.start();
  vi.spyOn(loader, 'load').mockReturnValue(loader);
});
afterEach(() => {
  Browser.native = null;
  late.ConfigCfgObj = undefined;
  vi.restoreAllMocks();
});

function show<Widget extends UILabelEx | GameHTMLDivElementEx>(widget: Widget, props: object): Widget {
  Object.assign(widget, props);
  stage.addChild(widget);
  testStage.frames(2);
  return widget;
}

const label = (props: object) => show(new UILabelEx(), props);
const rich = (props: object) => show(new GameHTMLDivElementEx(), props);

describe('a label', () => {
  it('turns escapes into breaks, and tells each new text once', () => {
    const widget = label({ text: 'x' });
    const changed = vi.fn();
    widget.on('change', null, changed);
    for (const text of ['y', 'a\\nb\\xc', 'a\\nb\\xc']) widget.text = text;
    expect(changed).not.toHaveBeenCalled();
    testStage.frames();
    widget.text = 'a\\nb\\xc';
    testStage.frames();
    expect([widget.lines, changed.mock.calls.length]).toEqual([['a', 'b\\xc'], 2]);
  });

  it.each([
    ['等级：', 'zh', 100],
    ['等级', 'zh', 91],
    ['等级：', 'jp', 91],
  ])('with "manualX" puts %s in language %s at %i', (text, language, x) => {
    vi.spyOn(Params, 'Language', 'get').mockReturnValue(language);
    expect(label({ x: 100, manualX: true, text }).x).toBe(x);
  });

  it('shrinks its font to 8 at the least, and starts over from the size given', () => {
    const widget = label({ layoutType: '4AutoWH', fontSize: 30, width: 100, height: 20, text: 'a'.repeat(40) });
    expect([widget.fontSize, widget.textField.y, widget.textField.height]).toEqual([8, -5, 30]);
    widget.text = 'abc';
    testStage.frames();
    expect(widget.fontSize).toBe(30);
  });

  it('fits a text into the middle also when the height came first', () => {
    const { textField } = label({ height: 40, layoutType: '4AutoWH', text: 'abc' });
    expect([textField.y, textField.height]).toEqual([0, 40]);
  });

  it('keeps the size that a text had before it was fitted when none was given', () => {
    const widget = label({ layoutType: '4AutoWH', width: 100, height: 20, text: 'a'.repeat(40) });
    widget.text = 'abc';
    testStage.frames();
    expect(widget.fontSize).toBe(20);
  });

  it.each([
    ['', false, 60],
    ['0,5,0,7', false, 72],
    ['', true, 60],
  ])('shrinks to its text with padding "%s", in the phone app: %s', (padding, isInApp, width) => {
    if (isInApp) Browser.native = { defaultFont: 'System' } as never;
    const widget = label({ width: 200, height: 90, padding, autoGoTop: true, text: 'abc' });
    testStage.frames(2);
    expect([widget.width, widget.height, widget.lines]).toEqual([width, 20, ['abc']]);
  });
});

it('in the phone app, which counts more for a letter than it takes, texts use their room and stand side by side', () => {
  vi.spyOn(Text.prototype, 'getMeasureText').mockImplementation(function (this: Text, text) {
    this._textWidthAdd = 2 * text.length;
    return { width: 10 * text.length, height: 20 };
  });
  Browser.native = { defaultFont: 'System' } as never;
  const fitted = label({ layoutType: '4AutoWH', width: 80, height: 20, text: 'Champion' });
  const [name, value] = ['Attack:', '5K'].map((text) => label({ text }));
  const row = stage.addChild(new HBox2());
  for (const part of [name, value]) row.addChild(part);
  testStage.frames(2);
  expect([fitted.fontSize, fitted.lines, name.textWidth, value.x]).toEqual([20, ['Champion'], 82, 70]);
});

describe('the marquee', () => {
  const text = 'a'.repeat(10);
  const rolling = { layoutType: '3HorseLamp', width: 100, height: 20, text };
  const place = ({ _content }: UILabelEx | GameHTMLDivElementEx) => Math.round(_content.x);

  it('rests, then rolls 20 pixels a second with a copy behind the text, and rests again', () => {
    const widget = label(rolling);
    expect([widget._tempText?.x, widget._tempText?.text]).toEqual([210, text]);
    testStage.pass(1900);
    expect(place(widget)).toBe(0);
    testStage.pass(1100);
    expect(place(widget)).toBeCloseTo(-20, -1);
    testStage.pass(9600);
    expect(place(widget)).toBe(0);
  });

  it('never rests when the text is centred, and stands still when it fits', () => {
    const centred = label({ ...rolling, align: 'center' });
    const short = label({ ...rolling, text: 'abc' });
    testStage.pass(1000);
    expect(place(centred)).toBeCloseTo(-20, -1);
    expect([place(short), short._tempText]).toEqual([0, null]);
  });

  it('stops off the stage and begins anew on it', () => {
    const widget = label({ ...rolling, align: 'center' });
    testStage.pass(1000);
    widget.removeSelf();
    testStage.pass(1000);
    expect(place(widget)).toBe(0);
    stage.addChild(widget);
    testStage.pass(1000);
    expect(place(widget)).toBeCloseTo(-20, -1);
  });

  it('ends with another layout type, also while it rests', () => {
    const widget = label(rolling);
    widget.layoutType = '4AutoWH';
    testStage.pass(3000);
    expect([place(widget), widget._tempText, widget._scrollBox.scrollRect]).toEqual([0, null, null]);
  });

  it('finishes its pass with "noCoverRoll"', () => {
    const widget = label({ ...rolling, align: 'center', noCoverRoll: true });
    testStage.pass(1000);
    widget.bold = true;
    testStage.pass(1000);
    expect(place(widget)).toBeCloseTo(-40, -1);
  });

  it('rests in a rich-text box as long as the table says', () => {
    const getArray = vi.fn(() => [3000, 1]);
    late.ConfigCfgObj = { ins: { getArray } } as unknown as typeof late.ConfigCfgObj;
    const widget = rich({ layoutTypeEx: 3, width: 100, innerHTML: text });
    testStage.pass(2900);
    expect(place(widget)).toBe(0);
    testStage.pass(1100);
    expect(place(widget)).toBeLessThan(-15);
  });
});

describe('scrolling', () => {
  const lines = { width: 100, height: 40, layoutTypeEx: 2 };

  it.each([
    ['label', () => label({ ...lines, text: 'a\\nb\\nc\\nd' }), 0],
    ['rich-text box', () => rich({ ...lines, leading: 0, innerHTML: 'a<br/>b<br/>c<br/>d' }), 30],
  ])('of a %s: the finger moves the text, the arrow shows that there is more', (_, make, kept) => {
    const widget = make();
    const top = () => widget._scrollBox.scrollRect?.y;
    expect([top(), widget._vScrollImg?.visible]).toEqual([0, true]);
    testStage.press(50, 30);
    for (const y of [15, 0, 0, 0, 0]) testStage.move(50, y);
    testStage.release(50, 0);
    expect(top()).toBe(30);
    widget.scrollTo(0, 99);
    expect([top(), widget._vScrollImg?.visible]).toEqual([40, false]);
    widget.scrollTo(0, 30);
    widget.italic = true;
    testStage.frames();
    expect(top()).toBe(kept);
  });
});

describe('a rich-text box', () => {
  it('tells new markup at once, and appended markup never', () => {
    const widget = rich({});
    const changed = vi.fn();
    widget.on('change', null, changed);
    for (let i = 0; i < 2; i++) widget.innerHTML = 'ab';
    widget.appendHTML('');
    widget.appendHTML('<b>c</b>');
    expect([widget.txt, widget.contextWidth, changed.mock.calls.length]).toEqual(['ab<b>c</b>', 60, 1]);
  });

  it('gives sizes of the markup up at the next change', () => {
    const widget = rich({ innerHTML: '<font size="40" color="#ff0000">ab</font>' });
    const { style } = widget._tf._children.find((child) => child instanceof HTMLElement)!;
    expect([style.fontSize, style.color]).toEqual([20, '#ff0000']);
  });

  it('fits its text into one and a half of its height', () => {
    const widget = rich({ layoutTypeEx: 4, width: 100, height: 40, innerHTML: '<b>aaaaaaaaaaaaaaaa</b>' });
    expect([widget.fontSize, widget._tf.initHeight, widget._tf.y]).toEqual([8, 60, -20]);
    widget.innerHTML = 'aaa';
    testStage.frames();
    expect([widget.fontSize, widget._tf.y]).toEqual([20, 10]);
    widget.layoutTypeEx = 0;
    expect(widget._tf.y).toBe(0);
  });

  it('has an element that goes back to size 20 after a text that was fitted before any size was given', () => {
    const element = stage.addChild(new UIHTMLDIVElementEx());
    Object.assign(element, { width: 100, initHeight: 20, autoChangeFontSize: true, innerHTML: 'a'.repeat(40) });
    expect(element.fontSize).toBe(8);
    element.innerHTML = 'abc';
    testStage.frames();
    expect(element.fontSize).toBe(20);
  });

  it('fits its text anew when another font comes', () => {
    const widget = rich({ layoutTypeEx: 4, width: 100, height: 40, innerHTML: 'a'.repeat(16) });
    vi.spyOn(HTMLChar.prototype, 'measure').mockImplementation(function (this: HTMLChar) {
      this.width = 5;
    });
    loader.event('font', 'Arial');
    testStage.frames(2);
    expect(widget.fontSize).toBe(20);
  });

  it('takes changes of its style at once, and its own size back later', () => {
    const widget = rich({ innerHTML: 'ab' });
    Object.assign(widget.style, { fontSize: 30, color: '#ff0000', fontFamily: 'SimHei' });
    const { style } = widget._tf;
    expect([style.fontSize, style.color, style.fontFamily]).toEqual([30, '#ff0000', 'SimHei']);
    widget.align = 'center';
    testStage.frames();
    expect(style.fontSize).toBe(20);
  });

  it('shows markup that cannot be read as text, and tells the caller', () => {
    const widget = rich({ width: 1000 });
    expect(() => (widget.innerHTML = '<font color="#ff>a & b</font>')).toThrow('unfinished tag');
    expect(widget.contextWidth).toBe(20 * '<font color="#ff>a & b</font>'.length);
  });

  it('is as large as its text unless a size is set, and counts with its text in a row', () => {
    const widget = rich({ innerHTML: 'abc' });
    const row = new Box();
    row.addChild(widget);
    expect([widget.width, widget.tmpWidth]).toEqual([60, 60]);
    widget.width = 90;
    expect([widget.width, widget.tmpWidth]).toEqual([90, 60]);
    widget.width = 0;
    expect(widget.tmpWidth).toBe(60);
  });
});
