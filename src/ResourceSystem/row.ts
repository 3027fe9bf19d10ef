import type { long as Long } from 'com/common/connect/utils/long';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import type { Definition } from 'com/utils/TableWordIndex';
import { ClassUtils } from 'engine';
import { resolvers } from './values';

/** What a column holds. */
export interface Kind<T> {
  /** Its name in a bundle. */
  readonly type: 'int' | 'boolean' | 'string' | 'array' | 'object' | 'long';
  read(cell: number): T;
}

export const number: Kind<number> = { type: 'int', read: (cell) => cell };
export const flag: Kind<boolean> = { type: 'boolean', read: (cell) => cell !== 0 };
export const text: Kind<string> = { type: 'string', read: (cell) => resolvers.string.get(cell) };
export const long: Kind<Long> = { type: 'long', read: (cell) => resolvers.long.get(cell) };

// Lists and records are JSON. Nothing checks them: their types say what the client relies on.

const array: Kind<any> = { type: 'array', read: (cell) => resolvers.array.get(cell) };
const object: Kind<any> = { type: 'object', read: (cell) => resolvers.object.get(cell) };
export const listOf = <Entry>(): Kind<readonly Entry[]> => array;
/** An empty cell gives a record without fields. */
export const recordOf = <Fields>(): Kind<Readonly<Partial<Fields>>> => object;

export const numbers = listOf<number>();
export const texts = listOf<string>();
/** Rewards, costs or conditions. */
export const definitions = listOf<Definition>();
export const attributes = listOf<ConfigAttr>();
/** [from, to] or [x, y]. An empty cell has neither number, and a range of one value may lack the second. */
export type Pair = readonly [first?: number, second?: number];
export const pair: Kind<Pair> = array;

/** These columns have no reader here. The first one says what they hold. */
export const list = listOf<unknown>();
export const record = recordOf<Record<string, unknown>>();

/** By field name, in the order of the table; the first field is the key. */
export type Columns = Record<string, Kind<any>>;

/** The class of a table's rows. `new` gives a blank row, whose fields can be set. */
export interface RowClass<C extends Columns = Columns> {
  readonly columns: C;
  new (): { [Name in keyof C]: C[Name] extends Kind<infer T> ? T : never };
}

/** The rows of a table by key. Whole numbers come first, rising, then the other keys as they stand in the table. */
export type TableMap<T> = { readonly [key: string | number]: T | undefined };

/** A row only says where its cells stand among those of its table; texts and lists are made when somebody reads them. */
export class Row {
  static columns: Columns;

  constructor(
    readonly _cells = new Int32Array(Object.keys(new.target.columns).length),
    readonly _first = 0,
  ) {}

  toJSON() {
    const { columns } = this.constructor as typeof Row;
    return Object.fromEntries(Object.keys(columns).map((name) => [name, this[name as keyof this]]));
  }
}

/** Declares a table: `export class CONFIGVALUE extends row({ id: number, content: text }) {}`. */
export function row<C extends Columns>(columns: C): RowClass<C> {
  class TableRow extends Row {
    static override columns = columns;
  }
  Object.keys(columns).forEach((name, index) => defineField(TableRow, name, columns[name], index));
  return TableRow as unknown as RowClass<C>;
}

/** Columns of one kind that are told apart by a number, from 1. */
export function numbered<Name extends string, Count extends number, T>(name: Name, count: Count, kind: Kind<T>) {
  const names = Array.from({ length: count }, (_, i) => [`${name}${i + 1}`, kind]);
  return Object.fromEntries(names) as Record<`${Name}${UpTo<Count>}`, Kind<T>>;
}

/** 1 | 2 | .. | Last */
type UpTo<Last extends number, List extends 1[] = [], Numbers = never> = List['length'] extends Last
  ? Numbers & number
  : UpTo<Last, [...List, 1], Numbers | [...List, 1]['length']>;

/** Lets rows answer to the name of a column. */
export function defineField(Class: typeof Row, name: string, kind: Kind<unknown>, index: number) {
  Object.defineProperty(Class.prototype, name, {
    configurable: true,
    get(this: Row) {
      try {
        return kind.read(this._cells[this._first + index]);
      } catch (error) {
        throw new Error(`${(error as Error).message} (${placeOf(this, name)})`, { cause: error });
      }
    },
    set(this: Row, value: unknown) {
      Object.defineProperty(this, name, { value, configurable: true, enumerable: true, writable: true });
    },
  });
}

/** For error texts, such as "ITEMRESOURCE 1001, lookTips". */
function placeOf(row: Row, field: string): string {
  const [key] = Object.keys((row.constructor as typeof Row).columns);
  const table = ClassUtils.nameOf(row).split('.').pop();
  return field === key ? `${table}, ${field}` : `${table} ${row[key as keyof Row]}, ${field}`;
}
