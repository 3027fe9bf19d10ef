import { ClassUtils } from 'engine';
import * as csv from './csv';
import type { Columns } from './row';

export type TableName = keyof typeof csv;
export type TableRow<Name extends TableName> = InstanceType<(typeof csv)[Name]>;

/** The row class of every table; its `columns` say what the table holds. */
export const tables: Readonly<Record<TableName, { new (): object; readonly columns: Columns }>> = csv;

/** Row classes are registered under this and the table's name, which minifying leaves as it is. */
export const rowClassPrefix = 'com.Corvale.ResourceSystem.csv.';

for (const [name, Class] of Object.entries(tables)) ClassUtils.register(rowClassPrefix + name, Class);

/** Empty: it only stands in the registry, beside the row classes. */
export class ConfigEnum {}
ClassUtils.register('com.Corvale.ResourceSystem.ConfigEnum', ConfigEnum);
