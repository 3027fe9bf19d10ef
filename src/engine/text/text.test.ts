import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  BitmapFont,
  Browser,
  CSSStyle,
  Font,
  FontInContext,
  Label,
  loader,
  Rectangle,
  stage,
  Text,
  Texture,
  timer,
} from '../index';
import type { TextCommand } from '../render/port';
import { makePen } from './TextPen';

// Nothing measures here: a character is 20 wide, a line as high as its font size.

beforeEach(() => {
  vi.spyOn(Browser, 'now').mockReturnValue(0);
});

afterEach(() => {
  vi.restoreAllMocks();
  Text.Language = null;
  Text.langPacks = null;
  Browser.native = null;
  for (const host of ['onMiniGame', 'onQQMiniGame', 'onAlipayMiniGame', 'ttMiniGame', 'onVVMiniGame'] as const) {
    Browser[host] = false;
  }
  stage.removeChildren();
});

function textOf(settings: Partial<Text>): Text {
  return Object.assign(new Text(), settings);
}

/** What is drawn, as [text, x, y]. */
function drawn(text: Text): [string, number, number][] {
  text.typeset();
  return text.graphics.commands
    .filter((command): command is TextCommand => command.kind === 'text')
    .map((command) => [command.text as string, command.x, command.y]);
}

describe('line breaking', () => {
  it.each([
    ['Chinese breaks anywhere', 'zh', '获得经验装备', 3, ['获得经', '验装备']],
    ['an ASCII word moves down whole', 'en', 'hello world foo', 8, ['hello ', 'world ', 'foo']],
    ['so does one with an apostrophe', 'en', 'a man’s door', 6, ['a ', 'man’s ', 'door']],
    ['a quotation mark after Chinese is no word', 'zh', '他说‘好’吗', 5, ['他说‘好’', '吗']],
    ['a word in Chinese too', 'zh', '获得gold123经验', 6, ['获得', 'gold12', '3经验']],
    ['a word longer than the line is cut', 'en', 'abcdefghij', 4, ['abcd', 'efgh', 'ij']],
    ['a short start does not let a long word overflow', 'en', 'a bcdefgh', 4, ['a ', 'bcde', 'fgh']],
    ['Vietnamese breaks at spaces only', 'vn', 'nghiệp quyền lợi', 9, ['nghiệp ', 'quyền lợi']],
    ['its second code as well', 'aaa', 'chữ ệệệệ', 6, ['chữ ', 'ệệệệ']],
    ['other languages part its words', 'en', 'chữ ệệệệ', 6, ['chữ ệệ', 'ệệ']],
    ['a Vietnamese word without a space before it is cut', 'vn', 'nghiệpquyền', 6, ['nghiệp', 'quyền']],
    ['tone marks stay with their letter', 'th', 'ที่ที่', 4, ['ที่', 'ที่']],
    ['an emoji is not halved', 'zh', '好😀好', 2, ['好', '😀', '好']],
    ['line ends of all kinds', 'zh', 'a\r\nb\n\nc', 5, ['a', 'b', '', 'c']],
  ])('%s', (_, language, text, characters, lines) => {
    Text.Language = language;
    expect(textOf({ text, width: characters * 20, wordWrap: true }).lines).toEqual(lines);
  });

  it('cuts a line that may not overflow, and leaves the others alone', () => {
    const text = textOf({ text: '获得经验\n装备', width: 60, overflow: 'hidden' });
    expect(text.lines).toEqual(['获得经', '装备']);
    text.overflow = 'visible';
    expect(text.lines).toEqual(['获得经验', '装备']);
  });
});

describe('placing', () => {
  it.each([
    ['left', 'top', 0, 0],
    ['center', 'middle', 100, 40],
    ['right', 'bottom', 200, 80],
  ] as const)('%s, %s', (align, valign, x, y) => {
    expect(drawn(textOf({ text: 'ab', width: 200, height: 100, align, valign }))).toEqual([['ab', x, y]]);
  });

  it('keeps padding free and adds leading between lines, not around them', () => {
    const text = textOf({ text: 'a\nb', padding: [1, 2, 3, 4], leading: 6 });
    expect(drawn(text)).toEqual([
      ['a', 4, 1],
      ['b', 4, 27],
    ]);
    expect([text.width, text.height, text.textWidth, text.textHeight]).toEqual([26, 56, 20, 56]);
    text.height = 100;
    text.valign = 'bottom';
    expect(drawn(text)[1]).toEqual(['b', 4, 77]);
  });

  it('shows the whole lines that fit, or a window on all', () => {
    const text = textOf({ text: 'a\nb\nc\nd', width: 100, height: 50, overflow: 'hidden' });
    expect(drawn(text).map(([line]) => line)).toEqual(['a', 'b']);
    text.overflow = 'scroll';
    text.scrollY = 25;
    expect(drawn(text)).toEqual([
      ['b', 0, -5],
      ['c', 0, 15],
      ['d', 0, 35],
    ]);
    expect(text.scrollRect).toEqual(new Rectangle(0, 0, 100, 50));
    text.scrollY = 999;
    expect(text.scrollY).toBe(30);
  });
});

describe('text field', () => {
  it('lays out once at the end of the frame, and at once when a measure is read', () => {
    const text = textOf({ text: 'ab' });
    const typeset = vi.spyOn(text, 'typeset');
    text.fontSize = 30;
    text.color = '#ff0000';
    expect(typeset).not.toHaveBeenCalled();
    expect(text.textHeight).toBe(30);
    timer.update();
    expect(typeset).toHaveBeenCalledTimes(1);
  });

  it('changes a number inside its drawing', () => {
    const text = textOf({ text: '99' });
    text.typeset();
    const [command] = text.graphics.commands as TextCommand[];
    text.changeText('100');
    expect(text.graphics.commands).toEqual([command]);
    expect([command.text, text.width, text.lines]).toEqual(['100', 60, ['100']]);
    text.changeText('1\n2');
    expect(text.lines).toEqual(['1', '2']);
  });

  it('shows translations of whole texts and nothing that the table merely inherits', () => {
    Text.langPacks = { 开始: 'Start' };
    const changes = vi.fn();
    const text = new Text();
    text.on('change', null, changes);
    text.text = '开始';
    expect([text.text, textOf({ text: 'constructor' }).text, changes.mock.calls.length]).toEqual([
      'Start',
      'constructor',
      1,
    ]);
  });

  it('hides a password, one dot a character', () => {
    expect(drawn(textOf({ text: 'a😀c', isPassword: true }))).toEqual([['●●●', 0, 0]]);
  });

  it('draws in a bitmap font of its name', () => {
    const font = new BitmapFont();
    const texture = () => new Texture(null, 0, 0, 12, 30);
    font.addGlyph('1', { texture: texture(), offsetX: 1, offsetY: 2, advance: 14 });
    font.addGlyph('2', { texture: texture(), offsetX: 0, offsetY: 0, advance: 16 });
    BitmapFont.register('num', font);
    const text = textOf({ font: 'num', text: '12', width: 100, align: 'right' });
    text.typeset();
    expect([text.textWidth, text.textHeight]).toEqual([30, 32]);
    expect(text.graphics.commands).toMatchObject([
      { kind: 'texture', x: 71, y: 2 },
      { kind: 'texture', x: 84, y: 0 },
    ]);
  });

  it('measures again when a font file arrives, off the stage once it is shown', () => {
    const shown = textOf({ text: 'a' });
    const waiting = textOf({ text: 'b' });
    stage.addChild(shown);
    timer.update();
    const spies = [shown, waiting].map((text) => vi.spyOn(text, 'typeset'));
    loader.event('font', 'FZZhunYuan-M02S');
    timer.update();
    expect(spies.map((spy) => spy.mock.calls.length)).toEqual([1, 0]);
    stage.addChild(waiting);
    timer.update();
    expect(spies.map((spy) => spy.mock.calls.length)).toEqual([1, 1]);
  });

  it('is never bold in the phone app, which measures too small', () => {
    Browser.native = { defaultFont: 'System' } as never;
    const text = textOf({ text: 'ab中', bold: true });
    text.getMeasureText(text.text);
    expect([text.bold, text._textWidthAdd]).toEqual([false, 4.93]);
  });

  it('keeps its text when a label around it loses its size', () => {
    const label = new Label('获得经验');
    label.wordWrap = true;
    label.width = 40;
    expect(label.lines).toEqual(['获得', '经验']);
    label.width = undefined;
    expect([label.lines, label.width]).toEqual([['获得经验'], 80]);
  });
});

describe('style', () => {
  it.each([
    ['italic bold 24px Arial', 'italic bold 24px Arial'],
    ['30px Microsoft YaHei', '30px Microsoft YaHei'],
    ['Arial', '20px FZZhunYuan-M02S'],
  ])('reads the font text %s', (given, shown) => {
    const font = new Font();
    font.set(given);
    expect(String(font)).toBe(shown);
  });

  it('follows the font around it until it has its own, whose link margins start afresh', () => {
    const outer = new CSSStyle();
    const inner = new CSSStyle();
    inner.inherit(outer);
    outer.fontSize = 30;
    outer.hitAddHight = new Rectangle(1, 2, 3, 4);
    expect([inner.fontSize, inner.hitAddHight.x]).toEqual([30, 1]);
    inner.color = '#ff0000';
    outer.fontSize = 40;
    expect([inner.fontSize, inner.hitAddHight, outer.color]).toEqual([30, new Rectangle(0, 6, 0, 6), '#000000']);
  });

  it('maps the family alone on hosts with one font', () => {
    Browser.onAlipayMiniGame = true;
    const style = new CSSStyle();
    style.font = 'bold 24px FZCuYuan-M03S';
    expect(style.font).toBe('bold 24px Microsoft YaHei');
  });
});

describe('glyph drawing', () => {
  it('enlarges glyphs on web pages alone, and small ones only', () => {
    const sizes = [12, 16, 20, 24, 30, 34, 40, 50, 51];
    const enlarged = () => sizes.map((size) => FontInContext.getHdSize(size, 0));
    expect(enlarged()).toEqual([15, 20, 26, 31, 39, 44, 50, 60, 51]);
    for (const host of ['onMiniGame', 'onAlipayMiniGame', 'ttMiniGame'] as const) {
      Browser[host] = true;
      expect(enlarged()).toEqual(sizes);
      Browser[host] = false;
    }
    expect(new FontInContext('bold 20px Arial').getHdRate(0)).toBe(20 / 26);
  });

  function fakePen() {
    const calls: unknown[][] = [];
    const record =
      (name: string) =>
      (...args: unknown[]) =>
        calls.push([name, ...args]);
    const context = { font: '10px Arial', lineWidth: 1, lineJoin: 'miter', fillStyle: '', strokeStyle: '' };
    const names = ['fillText', 'strokeText', 'beginPath', 'moveTo', 'lineTo', 'stroke'];
    return {
      calls,
      pen: makePen(Object.assign(context, Object.fromEntries(names.map((n) => [n, record(n)]))) as never),
    };
  }

  it('places texts by their middle', () => {
    const { calls, pen } = fakePen();
    pen.fillText('a', 1, 2, 'bold 30px Arial', '#ff0000', 'center');
    pen.fillText('b', 1, 2);
    pen.fillBorderText('c', 1, 2, 'Arial', '#ffffff', '#000000', 2, 'left');
    expect(calls).toEqual([
      ['fillText', 'a', 1, 17],
      ['fillText', 'b', 1, 17],
      ['strokeText', 'c', 1, 2],
      ['fillText', 'c', 1, 2],
    ]);
  });

  it.each([
    ['a web page', [], 3, 'round'],
    ['WeChat', ['onMiniGame'], 2, 'round'],
    ['QQ', ['onMiniGame', 'onQQMiniGame'], 1, 'round'],
    ['Alipay', ['onAlipayMiniGame'], 1, 'round'],
    ['the phone app', ['native'], 2, 'miter'],
  ])('draws an outline of 2 on %s', (_, flags, width, join) => {
    for (const flag of flags) (Browser as unknown as Record<string, unknown>)[flag] = flag === 'native' ? {} : true;
    const { pen } = fakePen();
    pen.strokeText('a', 0, 0, '20px Arial', '#000000', 2);
    expect([pen.lineWidth, pen.lineJoin]).toEqual([width, join]);
  });

  it('underlines words for the value 1 alone', () => {
    const { calls, pen } = fakePen();
    const words = [{ char: 'a', x: 10, y: 20, width: 8, height: 16, style: { letterSpacing: 4 } }];
    pen.fillWords(words, 1, 2, '16px Arial', '#ff0000', 2);
    expect(calls).toEqual([['fillText', 'a', 11, 30]]);
    pen.fillWords(words, 1, 2, '16px Arial', '#ff0000', 1);
    expect(calls.slice(3, 5)).toEqual([
      ['moveTo', 9.5, 38.5],
      ['lineTo', 21.5, 38.5],
    ]);
  });
});
