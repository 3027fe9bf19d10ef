import { faults } from 'engine';
import type { TableMap } from '../row';

/** What accessors need to search and index a table. A row with a spoilt cell is passed over and reported once. */

type Rows<T> = TableMap<T> | readonly T[];

const reported = new Set<string>();

/** All rows in the order of the table. */
export function rowsOf<T>(rows: Rows<T>): T[] {
  return Object.values(rows) as T[];
}

export function eachRow<T>(rows: Rows<T>, visit: (row: T) => void) {
  for (const row of rowsOf(rows)) attempt(() => visit(row));
}

export function findRow<T>(rows: Rows<T>, test: (row: T) => boolean): T | undefined {
  return rowsOf(rows).find((row) => attempt(() => test(row)));
}

export function filterRows<T>(rows: Rows<T>, test: (row: T) => boolean): T[] {
  return rowsOf(rows).filter((row) => attempt(() => test(row)));
}

/** One row for each key; of several the last. */
export function indexRows<T, K>(rows: Rows<T>, keyOf: (row: T) => K): Map<K, T> {
  const index = new Map<K, T>();
  eachRow(rows, (row) => index.set(keyOf(row), row));
  return index;
}

/** The rows of each key, or what `valueOf` takes from them. Numbers as keys come in rising order. */
export function groupRows<T, K, V = T>(
  rows: Rows<T>,
  keyOf: (row: T) => K,
  valueOf: (row: T) => V = (row) => row as unknown as V,
): Map<K, V[]> {
  const groups = new Map<K, V[]>();
  eachRow(rows, (row) => {
    const [key, value] = [keyOf(row), valueOf(row)];
    const group = groups.get(key);
    if (group) group.push(value);
    else groups.set(key, [value]);
  });
  return new Map([...groups].sort(([a], [b]) => (typeof a === 'number' && typeof b === 'number' ? a - b : 0)));
}

/** Sorted by rising numbers, the first of them first; equal rows keep their order. */
export function sortRows<T>(rows: readonly T[], ...numbersOf: ((row: T) => number)[]): T[] {
  return [...rows].sort((a, b) => numbersOf.reduce((order, numberOf) => order || numberOf(a) - numberOf(b), 0));
}

/** Whether a [from, to] pair of a cell holds a value. */
export function inRange([from, to]: readonly (number | undefined)[], value: number): boolean {
  return from !== undefined && to !== undefined && from <= value && value <= to;
}

function attempt<R>(read: () => R): R | undefined {
  try {
    return read();
  } catch (error) {
    const { message } = error as Error;
    if (!reported.has(message)) {
      reported.add(message);
      faults.report(error);
    }
  }
}
