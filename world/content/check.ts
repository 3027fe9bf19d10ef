/*
 * Checks the rows of the game content against the columns of their tables and gives back one line
 * for each fault. Control goes table by table, row by row and field by field, and the innermost
 * helper answers undefined for a field that is in order. An empty list at the end means that links
 * and rules held as well.
 */
import { type TableName, tables } from 'ResourceSystem/tables';
import type { BundleColumn } from './bundle';
import { findBrokenLinks } from './links';
import { findBrokenRules } from './rules';
import { columnsOf, type SourceTables } from './tables';

export type Row = Readonly<Record<string, unknown>>;

/** What is wrong with the content, a line each with table, row and column. */
export function findFaults(content: SourceTables): string[] {
  const faults = Object.entries(content).flatMap(([name, rows]) => checkTable(name, rows as readonly Row[]));
  // Links and rules read the rows, so these must be sound first.
  return faults.length > 0 ? faults : [...findBrokenLinks(content), ...findBrokenRules(content)];
}

function checkTable(name: string, rows: readonly Row[]): string[] {
  if (!Object.hasOwn(tables, name)) return [`${name}: there is no such table`];
  const columns = new Map(columnsOf(name as TableName).map((column) => [column.name, column]));
  // The first column is the key, so the order that columnsOf gives decides which field identifies
  // a row.
  const [key] = columns.keys();
  const seen = new Set<string>();
  return rows.flatMap((row, index) => {
    const id = row[key];
    // Without a key the row can only be named by its position, and its other fields stay
    // unchecked.
    if (id === undefined) return [`${name}, row ${index + 1}: no ${key}`];
    const faults = Object.entries(row)
      .map(([field, value]) => [field, faultOf(value, columns.get(field))])
      .filter(([, fault]) => fault)
      .map(([field, fault]) => `${name} ${id}, ${field}: ${fault}`);
    // Ids are compared as text, so 7 and '7' count as the same row.
    if (seen.has(String(id))) faults.push(`${name} ${id}: stands there twice`);
    seen.add(String(id));
    return faults;
  });
}

/**
 * The bit operation cuts a number to 32 signed bits: 1.5 becomes 1 and 2147483648 becomes
 * -2147483648, so both differ from what came in and are refused.
 */
const isWhole = (value: unknown) => typeof value === 'number' && value === (value | 0);

function faultOf(value: unknown, column?: BundleColumn): string | undefined {
  if (!column) return 'there is no such column';
  if (value === undefined) return undefined;
  const wrong = (wanted: string) => `${wanted} is wanted, not ${JSON.stringify(value)}`;
  switch (column.type) {
    case 'int':
      return isWhole(value) ? undefined : wrong('a whole number of 32 bits');
    case 'boolean':
      return typeof value === 'boolean' ? undefined : wrong('true or false');
    case 'long':
      return /^\d+$/.test(String(value)) ? undefined : wrong('a whole number');
    case 'string':
      return typeof value === 'string' || (typeof value === 'object' && value) ? undefined : wrong('a text');
    default:
      return typeof value === 'object' && value ? undefined : wrong('a list or a record');
  }
}
