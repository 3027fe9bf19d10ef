/*
 * Checks the pictures that ImgNumber lays out for numbers, signs, unit words and Chinese numerals,
 * by their skins, places and sizes. The textures in the loader's cache are 20 wide and 30 high,
 * and the expected places follow from that. One group replaces loader.load and lets pictures
 * arrive by hand, to compare late ones with those in memory. The last tests follow rolling digits
 * until they rest.
 */
import { testStage } from 'com/common/component/testStage';
import { late } from 'com/f1/late';
import { Bitmap, Handler, Image, Loader, loader, type Sprite, stage, Texture } from 'engine';
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { ImgNumber } from './ImgNumber';

const glyphs = ['0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '100', 'dec', 'plus', 'wan'];
const names = ['comm/num_gold', 'skins/level'].flatMap((font) => glyphs.map((glyph) => `${font}_${glyph}.png`));

beforeEach(testStage.start);
beforeAll(() => {
  // Text 10004 has to be the character 万 itself, since a test below expects it to become the
  // picture wan.
  late.Lan = { getLan: (id: number) => (id === 10004 ? '万' : `text ${id}`) } as unknown as typeof late.Lan;
  for (const name of names) Loader.cacheRes(name, new Texture(new Bitmap(null, 20, 30)));
});

const shown = (parent: Sprite) => parent._children.map((child) => child as Image);
const fontsOf = (number: ImgNumber) => shown(number).map(({ skin }) => skin.replace(/.*_(.*)\.png/, '$1'));

it.each([
  ['left', [0, 17]],
  ['right', [-17, 0]],
])('aligned %s, reads from left to right', (align, places) => {
  const number = new ImgNumber();
  number.align = align;
  number.setNumber(12, 'gold', -3);
  expect(shown(number).map(({ skin }) => skin)).toEqual(['comm/num_gold_1.png', 'comm/num_gold_2.png']);
  // The second digit begins at 20 - 3 = 17, which makes a width of 17 + 20 = 37; aligned right,
  // the last digit stays at 0 and the first goes to -17.
  expect(shown(number).map(({ x }) => x)).toEqual(places);
  expect([number.width, number._w, number._h]).toEqual([37, 37, 30]);
});

it('has pictures for signs and unit words, of the sizes given', () => {
  const number = new ImgNumber();
  number.height = 50;
  number.setNumber('-5%万', 'skins/level', 0, false, '', false, 0, 40);
  expect([fontsOf(number), shown(number)[0].y]).toEqual([['dec', '5', '100', 'wan'], 10]);
  number.whMap = { 1: { width: 8, height: 9 }, 2: { width: 10, height: 9 } };
  number.setNumber(12, 'gold');
  // The map replaces the size of the textures: 8 + 10 = 18.
  expect([number.width, number.sp1?.height]).toEqual([18, 9]);
});

describe('with pictures that come late', () => {
  /** Each lets one picture arrive. */
  const requests: (() => void)[] = [];
  beforeEach(() => {
    requests.length = 0;
    const load = vi.spyOn(loader, 'load').mockImplementation((_, complete) => {
      requests.push(() => (complete as Handler).runWith(new Texture(new Bitmap(null, 20, 30))));
      return loader;
    });
    // Vitest runs the returned function after each test, so the real loader is back for the
    // others.
    return () => load.mockRestore();
  });

  it.each<[string, (number: ImgNumber, font: string) => void]>([
    ['to the right', (number, font) => number.setNumber('+12', font, -5)],
    [
      'to the left',
      (number, font) => {
        number.align = 'right';
        number.setChineseNumber(25, font, 4);
      },
    ],
    [
      'in a fixed height',
      (number, font) => {
        number.height = 50;
        number.setNumber(12, font, 0, false, '', false, 16);
      },
    ],
  ])('looks as with those in memory: %s', (_, draw) => {
    // The font gold is in the cache, while the font late has to go through the replaced load. The
    // variable late hides the import of that name here.
    const [early, late] = ['gold', 'late'].map((font) => {
      const number = new ImgNumber();
      draw(number, font);
      return number;
    });
    for (const arrive of requests) arrive();
    const look = (number: ImgNumber) => [number.width, number._w, number._h, shown(number).map(({ x, y }) => [x, y])];
    expect(look(late)).toEqual(look(early));
  });

  it('stands instead of rolling', () => {
    const number = new ImgNumber();
    number.align = 'right';
    number.setNumberScroll('+12', 'late');
    for (const arrive of requests) arrive();
    expect([number.width, shown(number).map(({ x }) => x)]).toEqual([60, [-40, -20, 0]]);
  });

  it('forgets those of an earlier text', () => {
    const number = new ImgNumber();
    number.setNumber(12, 'late');
    const before = shown(number);
    number.setNumber(5, 'gold');
    // The two pictures of 12 arrive after the 5 is drawn and must not change its width of 20.
    for (const arrive of requests) arrive();
    expect([number.width, before.some((picture) => picture.hasListener('loaded'))]).toEqual([20, false]);
  });
});

it('draws the same text again only when asked', () => {
  const number = new ImgNumber();
  number.setNumber(12, 'gold');
  const [first] = number._children;
  // The number 12 and the text '12' count as the same, and an empty or absent text leaves the old
  // pictures standing.
  for (const text of ['12', '', undefined]) number.setNumber(text, 'gold');
  expect(number._children[0]).toBe(first);
  number.resetNum();
  number.setNumber('12', 'gold');
  expect([number._children[0] === first, number.childCount]).toEqual([false, 2]);
});

// Ten itself has no leading one, and a zero at the end is left out: 11 becomes 10, 1 and 20
// becomes 2, 10.
it.each([
  [7, ['7']],
  [10, ['10']],
  [11, ['10', '1']],
  [20, ['2', '10']],
  [25, ['2', '10', '5']],
  [99, ['9', '10', '9']],
])('writes %i as a Chinese numeral', (value, expected) => {
  const number = new ImgNumber();
  number.setChineseNumber(value, 'gold');
  expect(fontsOf(number)).toEqual(expected);
});

it('shows all columns of a rolling number that is aligned right', () => {
  const number = stage.addChild(new ImgNumber());
  number.align = 'right';
  number.setNumberScroll(305, 'gold');
  // Three columns aligned right start at -2 * 20 = -40. The container and its clipping window
  // begin there too, or the left columns would be cut off.
  const { x, scrollRect, _children } = number._scrollContainer!;
  expect([x, scrollRect?.x, scrollRect?.width, _children.map((column) => (column as Sprite).x)]).toEqual([
    -40,
    -40,
    60,
    [-40, -20, 0],
  ]);
});

it('rolls each digit up from 0 and then tells its caller', () => {
  const number = stage.addChild(new ImgNumber());
  const complete = vi.fn();
  number.setNumberScroll('+305', 'gold', 0, null, null, null, Handler.create(null, complete));
  const window = number._scrollContainer!;
  expect([window.scrollRect?.width, window.scrollRect?.height]).toEqual([80, 30]);
  const [plus, ...digits] = shown(window);
  testStage.frames(30);
  // The 0 has nowhere to roll and rests already, while the 3 is still on its way.
  expect([plus.y, digits[0].y < 0, digits[1].y]).toEqual([0, true, 0]);
  testStage.frames(40);
  expect(digits.map((digit) => shown(digit).map(({ skin, y }) => [skin.at(-5), y]))).toEqual([
    [['3', 0]],
    [['0', 0]],
    [['5', 0]],
  ]);
  expect(complete).not.toHaveBeenCalled();
  // The digits come to rest before the handler runs; it follows within the next 600, once, with
  // the number as its argument.
  testStage.pass(600);
  expect(complete.mock.calls).toEqual([[number]]);
});
