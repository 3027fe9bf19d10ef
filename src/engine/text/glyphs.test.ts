import { beforeEach, expect, it, vi } from 'vitest';
import { Browser, DrawText, FontInContext, loader, Text, Texture } from '../index';
import { ports, type Renderer, type TextCommand } from '../render/port';

/** A canvas on which every character is half as wide as its font size. */
const drawn: string[] = [];
const context: Record<string, any> = {
  font: '10px Arial',
  canvas: { width: 300, height: 150 },
  measureText: (text: string) => ({
    width: (text.length * Number.parseInt(/\d+(?=px)/.exec(context.font)![0], 10)) / 2,
    actualBoundingBoxLeft: 0,
    actualBoundingBoxRight: 0,
    actualBoundingBoxAscent: 0,
    actualBoundingBoxDescent: 0,
  }),
  fillText: (text: string) => drawn.push(`${text} ${context.font.split(',')[0]}`),
};
for (const name of ['strokeText', 'fillRect', 'clearRect', 'save', 'restore', 'setTransform']) context[name] = () => {};

vi.stubGlobal('document', { createElement: () => ({ getContext: () => context }) });
const addGlyph = vi.fn((_: unknown, width: number, height: number) => new Texture(null, 0, 0, width, height));
ports.renderer = { addGlyph } as unknown as Renderer;

beforeEach(() => {
  DrawText.forget();
  drawn.length = 0;
});

function command(text: string, changes: Partial<TextCommand> = {}): TextCommand {
  const plain = { kind: 'text', align: 'left', stroke: 0, strokeColor: null, underline: 0 } as const;
  return { ...plain, text, x: 0, y: 0, font: '20px Arial', color: '#ffffff', ...changes };
}

it('draws each character once, however often its text changes', () => {
  for (let i = 0; i < 1000; i++) DrawText.glyphsOf(command(String(i)), 1);
  expect(drawn.length).toBe(10);
  DrawText.glyphsOf(command('1', { color: '#ff0000' }), 1);
  expect(drawn.length).toBe(11);
});

it('shows the enlarged pictures at the size of the text', () => {
  const scale = 2;
  const [, second] = DrawText.glyphsOf(command('a b', { x: 100, y: 50, align: 'right' }), scale);
  expect(drawn).toEqual(['a 26px Arial', 'b 26px Arial']);
  const rate = 20 / 26;
  const [, width, height] = addGlyph.mock.lastCall!;
  expect([width, height]).toEqual([(13 + 2) * scale, (26 + 2) * scale]);
  expect(second.x).toBeCloseTo(90 - rate);
  expect(second.y).toBeCloseTo(50 - rate);
  expect(second.width).toBeCloseTo(15 * rate);
});

it('keeps the pictures of huge characters small', () => {
  const [glyph] = DrawText.glyphsOf(command('a', { font: '100000px Arial' }), 2);
  expect(addGlyph.mock.lastCall![2]).toBeLessThanOrEqual(2002);
  expect(glyph.height).toBeCloseTo(100000, -3);
});

it('keeps the places of rich text and leaves its spaces out', () => {
  const chars = [...'a b'].map((char, i) => ({ char, x: i * 11, y: 5, width: 10, height: 20 }));
  const glyphs = DrawText.glyphsOf({ ...command(''), text: chars }, 1);
  expect(glyphs.map(({ x }) => Math.round(x))).toEqual([-1, 21]);
});

it('draws anew when a font arrives or glyphs get another size', () => {
  DrawText.glyphsOf(command('a'), 1);
  loader.event('font', 'Arial');
  DrawText.glyphsOf(command('a'), 1);
  FontInContext.s_addHdSize = 10;
  DrawText._charsCache.clear();
  FontInContext.s_debugHdSizeSn++;
  DrawText.glyphsOf(command('a'), 1);
  FontInContext.s_addHdSize = 30;
  expect(drawn).toEqual(['a 26px Arial', 'a 26px Arial', 'a 22px Arial']);
});

it('measures a text in the font that the host draws it in', () => {
  Browser.onAlipayMiniGame = true;
  const text = new Text();
  text.text = '字';
  const fonts: string[] = [];
  const { measureText } = context;
  context.measureText = (character: string) => {
    fonts.push(context.font.split(',')[0]);
    return measureText(character);
  };
  text.typeset();
  DrawText.glyphsOf(command('字', { font: text.style.font }), 1);
  Object.assign(context, { measureText });
  Browser.onAlipayMiniGame = false;
  expect([...new Set(fonts)]).toEqual(['20px Microsoft YaHei']);
});
