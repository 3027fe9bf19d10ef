/*
 * Checks the reading and writing of each class that wireClasses lists against a second, simple
 * encoder. Writer walks the layout of a class, appends random values as bytes and returns what a
 * reader should get; plain turns the object really read into the same form for comparison. The
 * layout comes from the class itself, so the tests prove how each kind of field is coded, not that
 * the declared fields are the right ones. Random numbers come from one shared seed, so a run
 * repeats exactly, but running one test alone gives it other values.
 */
import type { Bean } from 'com/common/connect/structure/Bean';
import { type Field, type FieldType, fieldOf, type RecordClass } from 'com/common/connect/structure/declare';
import { long } from 'com/common/connect/utils/long';
import { ByteBuffer } from 'engine';
import { describe, expect, it } from 'vitest';
import { wireClasses } from '.';
import * as i18n from './i18n';
import * as item from './item';

const classes = [...wireClasses()];

// The helpers below are declared later, which works because the test bodies run only after the
// module has loaded.
describe('every message and record', () => {
  it('reads what an independent writer wrote, and writes the same bytes', () => {
    for (const [name, Class] of classes) {
      for (let round = 0; round < 4; round++) {
        const out = new Writer();
        const expected = out.record(Class, 0);
        const received = new Class().read(new ByteBuffer(Uint8Array.from(out.bytes)));
        expect(plain(received), name).toEqual(expected);
        // Writing back must give identical bytes, so nothing may be lost or reordered in reading.
        expect([...received.write().toBytes()], name).toEqual(out.bytes);
      }
    }
  });

  it('refuses a body that is cut off anywhere', () => {
    for (const [name, Class] of classes) {
      const out = new Writer();
      out.record(Class, 0);
      // Takes cuts at random steps to save time. A body of 80 bytes gets steps of 1 to 11, one
      // under 8 bytes is cut everywhere, and an empty one has no cut.
      for (let cut = 0; cut < out.bytes.length; cut += 1 + upTo(out.bytes.length >> 3)) {
        const body = new ByteBuffer(Uint8Array.from(out.bytes.slice(0, cut)));
        expect(() => new Class().read(body), `${name} cut at ${cut}`).toThrow(RangeError);
      }
    }
  });

  it('takes random bytes without harm', () => {
    for (const [name, Class] of classes) {
      for (let round = 0; round < 20; round++) {
        // Two thirds of the bytes are 0 to 8, which pass as markers and small counts, so the
        // reader gets further in than with evenly spread bytes.
        const body = new ByteBuffer(Uint8Array.from({ length: 300 }, () => (upTo(2) ? upTo(8) : upTo(255))));
        try {
          new Class().read(body);
        } catch (error) {
          expect(error, name).toBeInstanceOf(RangeError);
        }
      }
    }
  });
});

const itemKinds: Record<number, RecordClass> = {
  1: item.AbstractItem,
  6: item.Equipment,
  7: item.Guard,
  8: item.Rune,
  11: item.TalentMark,
  36: item.ActivityScoreItem,
  39: item.FishCoin,
  48: item.FightArmor,
};
const textValues: (RecordClass | undefined)[] = [
  undefined,
  i18n.I18nStringInfo,
  i18n.I18nNumInfo,
  i18n.I18nPlayerInfo,
  i18n.I18nItemInfo,
  i18n.I18CardInfo,
  i18n.I18AllianceAssembleInfo,
  i18n.I18AllianceAssembleUnlockInfo,
  i18n.I18nBattleReportInfo,
  i18n.I18nStringInfo,
  i18n.I18nStringInfo,
  i18n.I18nBattleReportBundle,
  i18n.I18nStringInfo,
  i18n.I18nServerInfo,
];

/** Writes random values in the plainest way and gives them back in the form that `plain` makes of what was read. */
class Writer {
  bytes: number[] = [];

  record(Class: RecordClass, depth: number): unknown {
    const { names, fields } = (Class.prototype as Bean).layout;
    // Such a record has a type number first, which decides the class of the second field.
    if (fields[1]?.kind === 'chosen') {
      const isItem = names[0] === 'itemType';
      // upTo includes its limit, so the text type can be 14, one past the table. Like type 0 it
      // has no class: only the number is written and null is expected.
      const type = isItem ? pick(Object.keys(itemKinds).map(Number)) : upTo(textValues.length);
      this.int(type);
      const Chosen = isItem ? itemKinds[type] : textValues[type];
      return {
        [names[0]]: type,
        [names[1]]: Chosen ? this.orAbsent(null, () => this.record(Chosen, depth + 1)) : null,
      };
    }
    return Object.fromEntries(names.map((name, i) => [name, this.value(fields[i], depth)]));
  }

  value(type: FieldType, depth: number): unknown {
    const { kind, parts } = fieldOf(type) as Field<unknown>;
    // From depth 4 on lists and maps are empty, which keeps nested data small.
    const count = depth > 3 ? 0 : upTo(3);
    switch (kind) {
      case 'int':
        // 63 is the largest value that fits one byte; 64 and -65 need two.
        return this.int(pick([0, 1, -1, 63, 64, -65, 300, 2 ** 31 - 1, -(2 ** 31), upTo(1e9)]));
      case 'long':
        return this.long(pick([0n, -1n, 1n << 32n, -(1n << 63n), (1n << 63n) - 1n, BigInt(upTo(1e9)) ** 2n]));
      case 'text':
        return this.text(pick(['', 'abc', 'é', '\uFEFF宝箱', '😀', '__proto__', 'x'.repeat(200)]));
      case 'bool':
        return this.put(upTo(1)) === 1;
      case 'byte':
        // Written as 0 to 255 but read as signed: 200 becomes -56.
        return (this.put(upTo(255)) << 24) >> 24;
      case 'short':
        return this.fixed(new Int16Array([upTo(65535)]));
      case 'double':
        return this.fixed(new Float64Array([Math.E * upTo(1e6)]));
      case 'bytes':
        return this.orAbsent([], () => this.times(count, () => this.put(upTo(255))));
      case 'record':
        return this.orAbsent(null, () => this.record(parts[0] as RecordClass, depth + 1));
      case 'list':
        return this.filled(() => this.times(count, () => this.element(parts[0], depth + 1)));
      case 'map': {
        // The keys are cut to the count first, so the count written equals the entries that
        // follow.
        const keys = this.keys((parts[0] as Field<unknown>).kind).slice(0, count);
        return this.filled(() => this.times(keys.length, (i) => [keys[i].write(), this.element(parts[1], depth + 1)]));
      }
      case 'itemMap':
        return this.filled(() =>
          this.times(count, (i) => {
            // An entry is key, marker, type, marker and item. The type picks the class but isn't
            // part of the expected result.
            const key = this.int(i - 1);
            this.put(0);
            const type = this.int(pick(Object.keys(itemKinds).map(Number)));
            return [key, this.filled(() => this.record(itemKinds[type], depth + 1))];
          }),
        );
    }
    // A new kind of field fails here until Writer learns it.
    throw new Error(`what is a ${kind}?`);
  }

  /** Absent ones would be left out. */
  private element(type: FieldType, depth: number): unknown {
    const { kind, parts } = fieldOf(type) as Field<unknown>;
    return kind === 'record' ? this.filled(() => this.record(parts[0] as RecordClass, depth)) : this.value(type, depth);
  }

  /**
   * Gives functions instead of values, because a key may be written only after the count.
   * '__proto__' and the unsorted order would go wrong in a plain object. Long keys are expected as
   * unsigned texts: -1 becomes 18446744073709551615.
   */
  private keys(kind: string): { write(): unknown }[] {
    if (kind === 'int') return [-70, 0, 900].map((key) => ({ write: () => this.int(key) }));
    if (kind === 'text') return ['b', '__proto__', 'a'].map((key) => ({ write: () => this.text(key) }));
    return [1n << 40n, 5n, -1n].map((key) => ({ write: () => String(this.long(key)) }));
  }

  private times<T>(count: number, make: (index: number) => T): T[] {
    this.int(count);
    return Array.from({ length: count }, (_, i) => make(i));
  }

  private filled<T>(make: () => T): T {
    // A 0 means present; orAbsent writes 255 for absent.
    this.put(0);
    return make();
  }

  private orAbsent<T>(absent: T, make: () => T): T {
    // Only a null default can be left out, in one of five draws; byte fields pass [] and so are
    // always written.
    if (absent === null && upTo(4) === 0) {
      this.put(255);
      return absent;
    }
    return this.filled(make);
  }

  private put(byte: number): number {
    this.bytes.push(byte);
    return byte;
  }

  private fixed(value: Int16Array | Float64Array): number {
    this.bytes.push(...new Uint8Array(value.buffer));
    return value[0];
  }

  private int(value: number): number {
    this.long(BigInt(value));
    return value;
  }

  /** Gives the bits as an unsigned number, as they are shown. */
  private long(value: bigint): bigint {
    // Folds the sign into the lowest bit, so small negatives stay short: -1 gives 1, 64 gives 128,
    // -65 gives 129.
    let rest = value < 0n ? -2n * value - 1n : 2n * value;
    // Sends seven bits at a time, lowest first, with 128 added while more follow. 300 is folded to
    // 600 and goes out as 216, 4.
    for (; rest > 127n; rest >>= 7n) this.put(Number(rest & 127n) | 128);
    this.put(Number(rest));
    return BigInt.asUintN(64, value);
  }

  private text(value: string): string {
    const bytes = Buffer.from(value);
    this.int(bytes.length);
    this.bytes.push(...bytes);
    return value;
  }
}

function plain(value: unknown): unknown {
  // Both halves must be unsigned, or a negative low would overwrite the high bits. These class
  // checks come before the general object case, which needs a layout.
  if (value instanceof long) return (BigInt(value.high) << 32n) | BigInt(value.low);
  if (value instanceof ByteBuffer) return [...value.toBytes()];
  // Pairs in an array make the order of entries count in the comparison.
  if (value instanceof Map) return [...value].map(([key, entry]) => [key, plain(entry)]);
  if (Array.isArray(value)) return value.map(plain);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries((value as Bean).layout.names.map((name) => [name, plain(value[name as keyof object])]));
}

function pick<T>(values: readonly T[]): T {
  return values[upTo(values.length - 1)];
}

let seed = 1;
function upTo(most: number): number {
  // The multiplication keeps 32 bits and the mask 31, so seed stays from 0 to 2147483647.
  seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
  // Scales by the whole seed, as the low bits of such a generator repeat quickly. The first seed
  // is 1103527590, about 0.514 of the range, so upTo(4) gives 2.
  return Math.floor((seed / 0x80000000) * (most + 1));
}
