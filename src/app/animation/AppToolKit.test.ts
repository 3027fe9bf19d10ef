/*
 * Pins down the edge cases of the text, angle, copy and rectangle helpers, mostly as tables of
 * inputs and expected results. Each case calls the static methods directly and shares no state
 * with the others.
 */
import { describe, expect, it } from 'vitest';
import { AppToolKit } from './AppToolKit';

describe('angles', () => {
  // Straight down is 90 from the right but −180 as a facing, since 180 itself wraps round. Equal
  // points give 0 and 90.
  it.each([
    [0, 0, 1, 0, 0, 90],
    [0, 0, 0, 1, 90, -180],
    [0, 0, 0, -1, 270, 0],
    [3, 3, 3, 3, 0, 90],
  ])('from %i, %i to %i, %i: %i from the right, %i from the top', (x1, y1, x2, y2, angle, facing) => {
    expect([AppToolKit.getAngle(x1, y1, x2, y2), AppToolKit.getAngleDir(x1, y1, x2, y2)]).toEqual([angle, facing]);
  });

  // With five directions 100 falls to 90, with two to 135, and the sign is put back afterwards.
  // Four directions give any action five; 0 takes them even from "act03".
  it.each([
    [-100, 'act03', 1, false, -90],
    [-100, 'act03', 1, true, -135],
    [100, 'other', 2, false, 135],
    [100, 'other', 4, false, 90],
    [-100, 'act03', 0, false, -135],
  ])('%i in "%s" of %i directions is drawn at %i', (angle, action, directions, twoOnly, drawn) => {
    expect(AppToolKit.getFormatDir(angle, action, directions, twoOnly)).toBe(drawn);
  });

  it('stay the same when they are brought into one turn', () => {
    // The method is handed to `map` unbound, which works as long as it doesn't use `this` or a
    // second parameter.
    expect([190, -540, 180, 45].map(AppToolKit.getTargetAnglt)).toEqual([-170, -180, -180, 45]);
  });
});

describe('texts', () => {
  it('turn face codes into pictures and leave colours and unknown faces', () => {
    const clip = (face: string, frames: number) =>
      `<clip clipYOffset="5" isClip="1" skin="art/res/face2/${face}.png" width="40" height="40" clipY="${frames}" autoPlay="true"/>`;
    // "#051234" begins like face 05 but has six digits, so it stays a colour; 29 is just past the
    // last face.
    expect(AppToolKit.parseSmallFace('#05hello #ff00ff #29#05#051234')).toBe(
      `${clip('05', 5)}hello #ff00ff #29${clip('05', 5)}#051234`,
    );
    expect(AppToolKit.parseSmallFace(null)).toBe('');
  });

  // Named numbers use up a place too: in the second row "${str}" stands at place 1 and reads "b".
  // The digits of "${s1t0}" join to 10, where there is no value. Filled-in text is neither
  // expanded nor searched again.
  it.each([
    ['${str}, ${str1}, ${str}', ['a', 'b', 3.5], 'a, b, 3.5'],
    ['${str1} ${str}', ['a', 'b'], 'b b'],
    ['${s1t0} ${str} ${str}', ['a', null], '${s1t0} ${str} ${str}'],
    ['${str} ${str}', ['$&', '${str}'], '$& ${str}'],
    ['${str}', undefined, '${str}'],
  ])('%s filled with %j read %s', (text, values, filled) => {
    expect(AppToolKit.replaceInfos(text, values)).toBe(filled);
  });
});

it('copies records into those that are there', () => {
  const range = { begin: 0, end: 0 };
  const target = { range, url: 'a', count: 1 };
  AppToolKit.copyTo({ range: { begin: 1, end: 2 }, url: null, count: 3, other: { a: 1 } }, target);
  expect(target).toEqual({ range: { begin: 1, end: 2 }, url: null, count: 3 });
  // The nested record must remain the same object, with only its members changed.
  expect(target.range).toBe(range);
});

it('draws a rectangle only with a line colour', () => {
  // Line colour 0 counts as a colour; only a negative one leaves the sprite empty, though its size
  // is still set.
  const [unseen, drawn] = [-1, 0].map((line) => AppToolKit.creatRect(0, 0, 10, 20, '#ffffff', line));
  expect([unseen, drawn].map(({ width, graphics }) => [width, graphics.getBounds().height > 0])).toEqual([
    [10, false],
    [10, true],
  ]);
});
