import type { TableName } from 'ResourceSystem/tables';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { type BundleContent, writeBundle } from './bundle';
import { type SourceTables, toBundleTable } from './tables';

/** Lets the client's code run on a bundle of just these tables and texts. */
export function useTables(source: SourceTables, packs: Omit<BundleContent, 'tables'> = {}) {
  const names = Object.keys(source) as TableName[];
  CfgManager.read(writeBundle({ ...packs, tables: names.map((name) => toBundleTable(name, source[name] ?? [])) }));
}
