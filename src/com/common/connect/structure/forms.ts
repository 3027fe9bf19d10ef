import { ServerFightPool } from 'com/game/f1/ServerFightPool';
import type { Bean } from './Bean';
import { bool, byte, chosen, type Field, int, list, long, map, type RecordClass, selfMade, text } from './fields';

/** The kinds of values by the names that classes written by hand give them. */
const PLAIN: Record<string, Field<any> | undefined> = { string: text, int, long, byte, boolean: bool };

/** How a kind stands on the wire. `of` is the class of a record or the kind of a list's elements, `element` their class. */
export function formOf(kind: string, of?: unknown, element?: unknown): Field<any> {
  const make = () => new (of as RecordClass)();
  if (kind === 'bean') return selfMade(make);
  if (kind === 'NEST_OBJ') return selfMade(make, false);
  if (kind === 'array') return list(formOf(of as string, element));
  return PLAIN[kind] ?? chosen(() => undefined);
}

/** Maps within maps: the kind and class of each level's keys, then those of the values. */
export function nestedForm([kind, of, ...inner]: readonly unknown[]): Field<any> {
  const form = formOf(kind as string, of);
  return inner.length > 0 ? map(form, nestedForm(inner)) : form;
}

/** A record that the pool keeps under a sign. */
export function pooledForm<T extends Bean>(sign: string, Class: RecordClass<T>): Field<T | null> {
  return selfMade(() => ServerFightPool.getItemByClass(sign, Class));
}
