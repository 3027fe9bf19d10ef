import type { Bean } from 'com/common/connect/structure/Bean';
import { long } from 'com/common/connect/utils/long';

/** A record or message with these fields; the others keep their initial values. */
export function make<T extends Bean>(Class: new () => T, fields: Partial<T> = {}): T {
  return Object.assign(new Class(), fields);
}

export function toLong(value: number): long {
  return long.fromNumber(value);
}

/** A record of plain numbers as it travels. */
export function toMap<T = number>(values: Record<number, number>, convert?: (value: number) => T): Map<number, T> {
  return new Map(Object.entries(values).map(([key, value]) => [Number(key), convert ? convert(value) : (value as T)]));
}
