import { GameButton } from 'com/common/component/GameButton';
import { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import { Button, Label, type Rectangle, Sprite } from 'engine';
import { describe, expect, it } from 'vitest';
import { ButtonUtil } from './ButtonUtil';
import { ColorUtil } from './ColorUtil';
import { HtmlTextUtil } from './HtmlTextUtil';
import { type RichBox, StringUtil } from './StringUtil';

describe('StringUtil', () => {
  it('fills markers literally, one value after the other', () => {
    expect(StringUtil.format('{0}-{1}', '{1}', 'x')).toBe('x-x');
    expect(StringUtil.format('{0}, {2}', '$&')).toBe('$&, {2}');
    expect(StringUtil.languageReplace('#0# and #0#', ['#0#'])).toBe('#0# and #0#');
  });

  it.each([
    ['isDouble', ' -1.5 ', true],
    ['isDouble', '1.', false],
    ['isInteger', '+7', true],
    ['isInteger', null, false],
    ['isEnglish', 'a1', false],
    ['isChinese', 'ΩΣ神', true],
    ['isDoubleChar', '神a', false],
    ['hasChineseChar', 'a神', true],
    ['isForbiden', 'a س', true],
    ['isURL', 'http://a.com/x?y=1', true],
    ['isURL', 'https://a.com/x', false],
    ['isURL', 'http://a.com/<b>', false],
    ['hasAccountChar', 'a_b-c', true],
    ['hasAccountChar', '_ab', false],
    ['hasAccountChar', 'a'.repeat(16), true],
    ['hasAccountChar', 'a'.repeat(17), false],
  ] as const)('%s(%j) is %j', (name, text, answer) => {
    expect(StringUtil[name](text)).toBe(answer);
  });

  it('searches, trims and cuts', () => {
    expect([StringUtil.searchs('aaa', 'aa'), StringUtil.searchs('ab,', ','), StringUtil.searchs('a', 'b')]).toEqual([
      [0, 1],
      [2],
      null,
    ]);
    expect([StringUtil.trim('\u3000a '), StringUtil.trim(null)]).toEqual(['a', null]);
    expect([StringUtil.getLastString('abc', 2), StringUtil.getLastString('abc', 0)]).toEqual(['bc', '']);
    expect(StringUtil.clearJsonQuote('"a""b"')).toBe('a"b');
    expect(['[1:2,3:4]', 'ab[1', 'ab'].map(StringUtil.decodeAttribute)).toEqual([
      [
        ['1', '2'],
        ['3', '4'],
      ],
      [['ab[']],
      [['']],
    ]);
  });

  it('writes text as bytes and back', () => {
    expect(StringUtil.utf16to8('\0')).toBe('\xc0\x80');
    expect(StringUtil.utf8to16(StringUtil.utf16to8('\0aé神😀'))).toBe('\0aé神😀');
    expect(StringUtil.utf8to16('a\x80\xf0b')).toBe('ab');
  });

  it('shortens a text to its box in a few steps', () => {
    let layouts = 0;
    const box = (txt: string): RichBox => ({
      txt,
      innerHTML: txt,
      width: 100,
      get contextWidth() {
        layouts++;
        return this.innerHTML.length;
      },
    });
    const long = box('a'.repeat(10_000));
    expect(StringUtil.resetRichCon(long)).toHaveLength(10_000);
    expect(long.innerHTML).toBe(`${'a'.repeat(97)}...`);
    expect(layouts).toBeLessThan(20);
    const short = box('abc');
    expect([StringUtil.resetRichCon(short), short.innerHTML]).toEqual(['abc', 'abc']);
  });

  it('shortens a text in colour to its box, wherever the end falls', () => {
    const shown = Array.from({ length: 9 }, (_, count) => {
      const box = new GameHTMLDivElementEx();
      Object.assign(box, {
        wordWrap: false,
        width: 20 * count,
        innerHTML: "<font color='#5EF553'>T&amp;m</font>😀 joined",
      });
      StringUtil.resetRichCon(box);
      return HtmlTextUtil.plainText(box.innerHTML);
    });
    expect(shown.slice(3)).toEqual(['...', 'T...', 'T&...', 'T&m...', 'T&m😀...', 'T&m😀 ...']);
  });
});

describe('HtmlTextUtil', () => {
  it('turns colour marks into markup, and gets through a long text of brackets', () => {
    expect(HtmlTextUtil.replaceTableHtml('[ff0000]red[-] [x')).toBe("<font color = '#ff0000'>red</font> [x");
    const brackets = '['.repeat(300_000);
    expect(HtmlTextUtil.replaceTableHtml(brackets)).toBe(brackets);
  });

  it('makes elements in the style given', () => {
    const parent = new Sprite();
    const element = HtmlTextUtil.createHtmlText(1, 2, 300, 40, parent, 18, '#ff0000', '#000000', 'a<b>c</b>', 'right');
    expect(element).toMatchObject({ parent, x: 1, y: 2, width: 300, height: 40, innerHTML: 'a<b>c</b>' });
    HtmlTextUtil.setHtmlTextStyle(element, 20, '#00ff00', '', '');
    expect(element.style).toMatchObject({ fontSize: 20, color: '#00ff00', align: 'right', wordWrap: true });
  });
});

describe('ColorUtil', () => {
  it('colours qualities', () => {
    // biome-ignore format: a table
    expect([0, -1, 1, 12].map((quality) => ColorUtil.GetFontColorByQuality(quality))).toEqual([
      '#FFFFFF', '#FFFFFF', '#E3E0CF', '#FF9ACA',
    ]);
    expect([ColorUtil.GetColor('green_tip', false), ColorUtil.GetColorStroke('green_tip')]).toEqual([
      '#0A9900',
      '#165300',
    ]);
  });

  it.each([
    [1, '#FF2E2E', 0],
    [2, '#0A9900', 0],
    [3, '#FF5353', 0],
    [4, '#5EF553', 0],
    [5, '#5EF553', 2, '#165300'],
    [6, '#FF6464', 2, '#4E0000'],
    [7, '#5EF553', 2, '#165300'],
    [8, '#FF6464', 2, '#4E0000'],
  ])('gives a label the colours of type %i', (type, color, stroke, strokeColor = '#000000') => {
    const label = new Label();
    ColorUtil.setTextColorByType(label, type);
    expect(label).toMatchObject({ color, stroke, strokeColor });
  });

  it('gives another type only a font', () => {
    const label = new Label();
    const { color } = label;
    ColorUtil.setTextColorByType(label, 0, 1);
    expect(label).toMatchObject({ color, font: 'FZCuYuan-M03S' });
  });

  it('writes numbered colours as markup, the text as it stands', () => {
    expect(ColorUtil.getHtmlTextColorByType('${str0}$&', 1)).toBe("<font color='#FF6464'>${str0}$&</font>");
    expect(ColorUtil.getHtmlTextColorByType('x', 8)).toBe(
      "<font color='#FF2E2E' stroke='2' strokeColor='#4E0000'>x</font>",
    );
  });
});

describe('ButtonUtil', () => {
  it('styles the label of plain buttons only', () => {
    const [plain, own] = [new Button(), new GameButton()];
    for (const button of [plain, own]) ButtonUtil.setButtonLabel(button, 'go', 30, 'red');
    expect([plain.label, plain.labelSize, plain.labelStrokeColor]).toEqual(['go', 30, '#623807']);
    expect([own.label, own.btn.labelStrokeColor]).toEqual(['go', '#000000']);
  });

  it('widens a column of buttons without overlaps', () => {
    const column = [1, 2, 3].map(() => new Sprite().setSize(100, 40));
    ButtonUtil.setButtonHitAreaByArray(column);
    const areas = column.map(({ hitArea }) => hitArea as Rectangle);
    expect(areas.map(({ x, y, width, height }) => [x, y, width, height])).toEqual([
      [-50, -40, 200, 80],
      [-50, 0, 200, 40],
      [-50, 0, 200, 80],
    ]);
    ButtonUtil.setButtonHitArea(column[0], 3);
    expect(column[0].hitArea).toMatchObject({ x: -100, y: -40, width: 300, height: 120 });
  });
});
