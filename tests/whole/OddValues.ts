import type { Bean } from 'com/common/connect/structure/Bean';
import { type FieldType, fieldOf, type RecordClass } from 'com/common/connect/structure/declare';
import { long } from 'com/common/connect/utils/long';
import * as item from 'com/zkProtocol/item';
import { ByteBuffer } from 'engine';
import type { Random } from 'world/game/random';

const UNKNOWN_ID = 987_654;
const EXTREME_NUMBERS = [0, -1, 1, 2, 3, UNKNOWN_ID, 2 ** 31 - 1, -(2 ** 31)];
const EXTREME_LONGS = ['0', '-1', '1', '1781064000000', '9223372036854775807', '-9223372036854775808'];
const TEXTS = ['', '7', 'no such thing', '<b>{0}', '__proto__', '{"a":'];
const ITEM_KINDS = [item.AbstractItem, item.Equipment, item.Guard, item.Rune, item.TalentMark, item.FightArmor];
const DEEPEST = 4;

/** Makes values that the wire can carry and that no sound server would send. */
export class OddValues {
  constructor(private readonly random: Random) {}

  /** A record that is odd in every field. */
  record<T extends Bean>(Class: new () => T, depth = 0): T {
    if ((Class as unknown) === item.ItemInfo) return item.ItemInfo.of(this.item(depth)) as unknown as T;
    const record = new Class();
    const { names, fields } = record.layout;
    for (const [i, name] of names.entries()) Reflect.set(record, name, this.value(fields[i], depth + 1));
    return record;
  }

  /** Makes a few fields of a sound record odd, at any depth. The known ids that stay lead further into the client. */
  spoil<T extends Bean>(record: T): T {
    const { names, fields } = record.layout;
    if (fields.some((field) => fieldOf(field).kind === 'chosen')) return record;
    for (const [i, name] of names.entries()) {
      if (this.random() < 0.2) Reflect.set(record, name, this.value(fields[i], 1));
      else for (const inner of recordsIn(Reflect.get(record, name))) this.spoil(inner);
    }
    return record;
  }

  private value(type: FieldType, depth: number): unknown {
    const { kind, parts } = fieldOf(type);
    const some = <T>(make: () => T) => Array.from({ length: depth > DEEPEST ? 0 : this.pick([0, 1, 2]) }, make);
    switch (kind) {
      case 'int':
      case 'double':
        return this.pick(EXTREME_NUMBERS);
      case 'byte':
      case 'short':
        return this.pick([0, 1, 2, -128, 127]);
      case 'long':
        return long.fromString(this.pick(EXTREME_LONGS));
      case 'text':
        return this.pick(TEXTS);
      case 'bool':
        return this.pick([true, false]);
      case 'bytes':
        return new ByteBuffer(Uint8Array.from(some(() => this.pick([0, 1, 255]))));
      case 'record':
        return depth > DEEPEST || this.random() < 0.25 ? null : this.record(parts[0] as RecordClass, depth);
      case 'list':
        return some(() => this.value(parts[0], depth));
      case 'map':
        return new Map(some(() => [this.key(parts[0]), this.value(parts[1], depth)]));
      case 'itemMap':
        return new Map(some(() => [this.pick(EXTREME_NUMBERS), this.item(depth)]));
      case 'chosen':
        return null;
    }
    throw new Error(`what is a ${kind}?`);
  }

  private key(type: FieldType): unknown {
    const key = this.value(type, 0);
    return key instanceof long ? key.toString() : key;
  }

  private item(depth: number) {
    return this.record(this.pick(ITEM_KINDS) as typeof item.AbstractItem, depth);
  }

  private pick<T>(choices: readonly T[]): T {
    return choices[Math.floor(this.random() * choices.length)];
  }
}

function recordsIn(value: unknown): Bean[] {
  const values = value instanceof Map ? [...value.values()] : [value].flat();
  return values.filter((entry): entry is Bean => Boolean((entry as Bean | null)?.layout));
}
