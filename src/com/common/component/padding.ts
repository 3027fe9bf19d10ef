import { Label } from 'engine';

/** Distances from the top, right, bottom and left edge. Layouts write "5,10"; what is missing is the usual distance. */
export function toPadding(value: readonly number[] | string): number[] {
  const given = typeof value === 'string' ? value.split(',').map(Number.parseFloat) : value;
  return Label.defaultPadding.map((usual, i) => (given[i] >= 0 || given[i] < 0 ? given[i] : usual));
}
