import { faults } from 'engine';
import type { TableMap } from '../row';

/** What accessors need to search and index a table. A row with a spoilt cell is passed over and reported once. */

const reported = new Set<string>();

/** All rows in the order of the table. */
export function rowsOf<T>(map: TableMap<T>): T[] {
  return Object.values(map) as T[];
}

export function eachRow<T>(map: TableMap<T>, visit: (row: T) => void) {
  for (const row of rowsOf(map)) attempt(() => visit(row));
}

export function findRow<T>(map: TableMap<T>, test: (row: T) => boolean): T | undefined {
  return rowsOf(map).find((row) => attempt(() => test(row)));
}

export function filterRows<T>(map: TableMap<T>, test: (row: T) => boolean): T[] {
  return rowsOf(map).filter((row) => attempt(() => test(row)));
}

/** One row for each key; of several the last. */
export function indexRows<T, K>(map: TableMap<T>, keyOf: (row: T) => K): Map<K, T> {
  const index = new Map<K, T>();
  eachRow(map, (row) => index.set(keyOf(row), row));
  return index;
}

export function groupRows<T, K>(map: TableMap<T>, keyOf: (row: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  eachRow(map, (row) => {
    const key = keyOf(row);
    const group = groups.get(key);
    if (group) group.push(row);
    else groups.set(key, [row]);
  });
  return groups;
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
