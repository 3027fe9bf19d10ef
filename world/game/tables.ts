import { type TableName, tables } from 'ResourceSystem/tables';
import type { SourceRow, SourceTables } from '../content/tables';

/** The content's tables as the rules read them: rows as their authors wrote them, by key. */
export class Tables {
  private readonly maps = new Map<TableName, Map<unknown, unknown>>();

  constructor(private readonly source: SourceTables) {}

  rows<Name extends TableName>(name: Name): SourceRow<Name>[] {
    return [...this.mapOf(name).values()];
  }

  row<Name extends TableName>(name: Name, key: number | string): SourceRow<Name> | undefined {
    return this.mapOf(name).get(key);
  }

  /** A numbered setting: a text, or the list or record that its author wrote in place of JSON. */
  value(id: number): any {
    return this.row('CONFIGVALUE', id)?.content;
  }

  private mapOf<Name extends TableName>(name: Name): Map<unknown, SourceRow<Name>> {
    let map = this.maps.get(name) as Map<unknown, SourceRow<Name>> | undefined;
    if (!map) {
      const [key] = Object.keys(tables[name].columns) as (keyof SourceRow<Name>)[];
      const rows = (this.source[name] ?? []) as readonly SourceRow<Name>[];
      map = new Map(rows.map((row) => [row[key], row]));
      this.maps.set(name, map);
    }
    return map;
  }
}
