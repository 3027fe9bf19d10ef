import { type TableName, type TableRow, tables } from 'ResourceSystem/tables';
import type { long } from 'com/common/connect/utils/long';
import type { BundleColumn, BundleTable, Cell } from './bundle';

/** A row as people write it: lists and records as they are, long numbers as numbers or text, empty fields left out. */
export type SourceRow<Name extends TableName> = {
  [Field in keyof TableRow<Name>]?: TableRow<Name>[Field] extends long ? number | string : TableRow<Name>[Field];
};

export type SourceTables = { [Name in TableName]?: readonly SourceRow<Name>[] };

/** The columns of a table, the key first. */
export function columnsOf(name: TableName): BundleColumn[] {
  return Object.entries(tables[name].columns).map(([column, { type }]) => ({ name: column, type }));
}

/** A table for the bundle. */
export function toBundleTable<Name extends TableName>(name: Name, rows: readonly SourceRow<Name>[]): BundleTable {
  const cells = rows.map((row) =>
    Object.fromEntries(Object.entries(row).map(([field, value]) => [field, toCell(value)])),
  );
  return { name, columns: columnsOf(name), rows: cells };
}

function toCell(value: unknown): Cell {
  return typeof value === 'object' ? JSON.stringify(value) : (value as Cell);
}
