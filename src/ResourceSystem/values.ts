import { long } from 'com/common/connect/utils/long';
import { decodeJsonArray, decodeJsonObject, type Entry, parseFormatIdx } from 'com/utils/toolkit/cells';

/** The list that the cells of all tables point into. */
export interface ValueList {
  at(index: number): Entry;
}

const nothing: ValueList = { at: () => null };
let list = nothing;

/** Builds a value on the first read of its cell; every row whose cell points to the same entry gets that one value. */
class Resolver<T> {
  private readonly kept = new Map<number, T>();

  constructor(private readonly build: (entry: Entry) => T) {}

  get(index: number): T {
    let value = this.kept.get(index);
    if (value === undefined) {
      value = this.build(index === 0 ? null : list.at(index));
      this.kept.set(index, value);
    }
    return value;
  }

  forget() {
    this.kept.clear();
  }
}

export const resolvers = {
  string: new Resolver<string>(parseFormatIdx),
  array: new Resolver<any>(decodeJsonArray),
  object: new Resolver<any>(decodeJsonObject),
  long: new Resolver<long>((entry) => long.fromString(parseFormatIdx(entry))),
};

/** The list of a bundle just read, or none. */
export function useValues(values: ValueList = nothing) {
  list = values;
  for (const resolver of Object.values(resolvers)) resolver.forget();
}
