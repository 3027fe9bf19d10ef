/*
 * Turns the content of many sources into one set of table rows, texts and words. Short forms are
 * first expanded into plain rows; then each row, text and word is claimed under its table and key
 * or its id, and is kept only if the claim says it is the first. Clashes are refused after the
 * loop, once all sources have made their claims.
 */
import { type TableName, tables } from 'ResourceSystem/tables';
import { Claims } from '../Claims';
import type { Row } from './check';
import { type Content, channels } from './declare';
import { articleTables, productTables } from './goods';
import { json } from './rows';
import { columnsOf, type SourceTables } from './tables';

/** The content of all sources together, its texts still in both languages. */
export interface AllContent {
  tables: SourceTables;
  texts: Record<string, string>;
  words: Record<string, string>;
}

/**
 * Joins sources, which are named by their files. Two may bring the very same row or text; different ones under one id
 * are refused.
 */
export function merge(sources: Iterable<[file: string, Content]>): AllContent {
  const claims = new Claims();
  const rows: Record<string, Row[]> = {};
  const texts: AllContent['texts'] = {};
  const words: AllContent['words'] = {};
  for (const [file, source] of sources) {
    const isFirst = (what: string, value: unknown) => claims.claim(what, file, value);
    for (const [table, row] of rowsOf(source)) {
      rows[table] ??= [];
      if (isFirst(`${table} ${keyOf(table, row)}`, row)) rows[table].push(row);
    }
    for (const [id, text] of Object.entries(source.texts ?? {})) if (isFirst(`text ${id}`, text)) texts[id] = text;
    for (const [word, text] of Object.entries(source.words ?? {}))
      if (isFirst(`word ${word}`, text)) words[word] = text;
  }
  claims.refuseClashes();
  return { tables: rows as SourceTables, texts, words };
}

/**
 * A known table is keyed by its first column, whatever that is called; a table that isn't listed
 * falls back to id.
 */
const keyOf = (table: string, row: Row) => (table in tables ? row[columnsOf(table as TableName)[0].name] : row.id);

/** The UI type opens a function's screen. Functions 31000 to 31999 have theirs in their id; others must name one. */
const usualType = (id: number) => (id >= 31000 && id < 32000 ? id - 30000 : 0);

function rowsOf(source: Content): [table: string, row: Row][] {
  const { tables = {}, values, notices, items, functions, goods = {}, products = {} } = source;
  const each = <T>(record: Record<number, T> = {}, toRow: (id: number, entry: T) => Row) =>
    Object.entries(record).map(([id, entry]) => toRow(Number(id), entry));
  const short = {
    CONFIGVALUE: each(values, (id, value) => ({
      id,
      content: typeof value === 'number' ? String(value) : json(value),
    })),
    I18NRESOURCE: each(notices, (id, notice) => {
      // A bare string becomes a notice for the floating channel alone; an array gives its text
      // first and then its channels.
      const [value, ...where] = typeof notice === 'string' ? [notice, channels.floating] : notice;
      return { id, channels: where, value };
    }),
    ITEMRESOURCE: each(items, (id, [chinaname, iconBag, quality, itemDescribe, more]) => {
      return { id, chinaname, iconBag, itemDescribe, type: 'ITEM', quality, ...more };
    }),
    BUTTONSORTRESOURCE: each(functions, (id, [name, more]) => {
      // Fields from the function come last and win: 31254 keeps the derived type 1254, while 30012
      // replaces the derived 0 with its own 9.
      return { id, name, type: usualType(id), pay: 1, auditingShow: 1, ...more };
    }),
  };
  return [short, articleTables(goods), productTables(products), tables]
    .flatMap(Object.entries)
    .flatMap(([table, rows]) => (rows as Row[]).map((row): [string, Row] => [table, row]));
}
