/*
 * Checks the mathematics behind drawing with small numbers that can be worked out by hand. Two
 * helpers build matrices from rows and round results, and the tests then cover matrix products,
 * colour changes, curves and the size of a texture.
 */
import { Sprite } from 'engine';
import { expect, it } from 'vitest';
import { BezierPath } from './BezierPath';
import { ColorMatrix } from './ColorMatrix';
import { DynamicMatrix } from './DynamicMatrix';
import { Spline } from './Spline';
import { TextureUtil } from './TextureUtil';

/**
 * Three decimals are enough to hide floating point noise in the comparison.
 */
const near = (values: readonly number[] | null) => values?.map((value) => Math.round(value * 1000) / 1000);
/**
 * The constructor takes the width first, but SetValue takes the row first. The width comes from
 * the first row, so the rows must be equally long.
 */
const matrix = (...rows: number[][]) => {
  const made = new DynamicMatrix(rows[0].length, rows.length);
  rows.forEach((row, y) => {
    row.forEach((value, x) => {
      made.SetValue(y, x, value);
    });
  });
  return made;
};

it('multiplies matrices that fit, from either side', () => {
  const product = matrix([1, 2, 3], [4, 5, 6]);
  // With 1 as second argument the other matrix stands on the right. Three columns do not fit two
  // rows, so the call fails and leaves the product usable.
  expect(product.Multiply(matrix([1, 0], [0, 1]), 1)).toBe(false);
  // 1·1 + 2·0 + 3·2 = 7 and 4·1 + 5·0 + 6·2 = 16, one column of two rows.
  expect(product.Multiply(matrix([1], [0], [2]), 1)).toBe(true);
  expect([product.GetWidth(), product.GetHeight(), product.GetValue(0, 0), product.GetValue(1, 0)]).toEqual([
    1, 2, 7, 16,
  ]);
  // Without the second argument the other matrix stands on the left: 1·7 + 1·16 = 23. Reading
  // outside the matrix gives 0.
  expect(product.Multiply(matrix([1, 1]))).toBe(true);
  expect([product.GetHeight(), product.GetValue(0, 0), product.GetValue(0, 3)]).toEqual([1, 23, 0]);
  // The elements run from left to right: 23 + 2 = 25, then 25 · 2 = 50.
  expect([product.Add(matrix([2])), product.MultiplyNumber(2), product.GetValue(0, 0)]).toEqual([true, true, 50]);
  product.Destroy();
  expect([product.MultiplyNumber(2), product.Add(matrix([1])), product.GetValue(0, 0)]).toEqual([false, false, 0]);
});

// In the rows for grey and hue the three colour weights add up to 1, so a neutral grey keeps its
// red value.
it.each<[string, (colors: ColorMatrix) => void, number[]]>([
  ['nothing', () => {}, [1, 0, 0, 0, 0]],
  ['brightness', (colors) => colors.SetBrightnessMatrix(-20), [1, 0, 0, 0, -20]],
  ['contrast', (colors) => colors.SetContrastMatrix(254), [2, 0, 0, 0, -63.5]],
  ['grey', (colors) => colors.SetSaturationMatrix(0), [0.309, 0.609, 0.082, 0, 0]],
  ['hue', (colors) => colors.SetHueMatrix(180), [-0.574, 1.43, 0.144, 0, 0]],
])('makes red with %s', (_, change, red) => {
  const colors = new ColorMatrix();
  change(colors);
  const flat = near(colors.GetFlatArray())!;
  // The 20 values are four rows of five; the last row, alpha, must stay untouched.
  expect([flat.slice(0, 5), flat.slice(15), flat.length]).toEqual([red, [0, 0, 0, 1, 0], 20]);
});

it('finds the points of curves', () => {
  const line = [
    { x: 0, y: 0 },
    { x: 10, y: 0 },
  ];
  // Five points include both ends, so the step is 10 / 4 = 2.5.
  expect(BezierPath.createBezierPoints(line, 5).map(({ x }) => x)).toEqual([0, 2.5, 5, 7.5, 10]);
  // Three points at 0.5 weigh 0.25, 0.5 and 0.25: x = 5 + 2.5 = 7.5 and y = 0.25 · 8 = 2.
  expect(BezierPath.multiPointBezier([...line, { x: 10, y: 8 }], 0.5)).toEqual({ x: 7.5, y: 2 });
  expect(() => Spline.sample(line, 0.5)).toThrow();
  // A copy goes in, so `line` keeps its two points whatever the call does to its array. Each new
  // end mirrors its neighbour: 0 − 10 = −10 and 10 + 10 = 20.
  const lengthened = Spline.calcBeginAndEnd([...line]);
  expect(lengthened.map(({ x }) => x)).toEqual([-10, 0, 10, 20]);
  expect([Spline.sample(lengthened, 0.5).x, Spline.createSplinePoints(lengthened, 2)]).toEqual([5, []]);
});

it('pictures a sprite in whole pixels', () => {
  // Fractions are cut off, not rounded: 100.6 becomes 100.
  const texture = TextureUtil.GetTexture(new Sprite().setSize(100.6, 50.2));
  expect([texture.width, texture.height, texture.sourceWidth]).toEqual([100, 50, 100]);
});
