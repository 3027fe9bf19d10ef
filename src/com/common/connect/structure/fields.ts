import { long as Long } from 'com/common/connect/utils/long';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';
import type { Bean } from './Bean';

/** How one kind of value stands on the wire. */
export interface Field<T> {
  readonly kind: string;
  /** What a list or map is made of: its key and its value or element. */
  readonly parts: readonly FieldType[];
  /** The value before anything is read or set. */
  readonly initial: T | null;
  /** `owner` is the record that has the field; those before it are read already. */
  read(buffer: ByteBuffer, owner?: Bean): T;
  write(buffer: ByteBuffer, value: T | null, owner?: Bean): void;
}

export type RecordClass<T extends Bean = Bean> = new (source?: ByteBuffer) => T;

/** A record of another package is named by a function, since packages may import each other. */
export type FieldType = Field<any> | RecordClass | (() => RecordClass);

/** A record that may be absent is null. */
export type ValueOf<F> = F extends Field<infer T> ? T : RecordOf<F> | null;

/** Lists and maps leave absent records out. */
export type ElementOf<F> = F extends Field<infer T> ? T : RecordOf<F>;

type RecordOf<F> = F extends RecordClass<infer T> ? T : F extends () => RecordClass<infer T> ? T : never;

const ABSENT = 0xff;
const PRESENT = 0;

export const int = field<number>('int', 0, ByteArrayUtil.readInt, ByteArrayUtil.writeInt);
export const long = field<Long>('long', null, ByteArrayUtil.readLong, ByteArrayUtil.writeLong);
export const text = field<string>('text', null, ByteArrayUtil.readUTF, ByteArrayUtil.writeUTF);
export const bool = field<boolean>(
  'bool',
  false,
  (buffer) => buffer.readUint8() === 1,
  (buffer, value) => buffer.writeUint8(value ? 1 : 0),
);
export const byte = field<number>(
  'byte',
  0,
  (buffer) => buffer.readByte(),
  (buffer, value) => buffer.writeByte(value ?? 0),
);
export const short = field<number>(
  'short',
  0,
  (buffer) => buffer.readInt16(),
  (buffer, value) => buffer.writeInt16(value ?? 0),
);
export const double = field<number>(
  'double',
  0,
  (buffer) => buffer.readFloat64(),
  (buffer, value) => buffer.writeFloat64(value ?? 0),
);

/** Raw bytes; absent ones read as an empty buffer. */
export const bytes = field<ByteBuffer>(
  'bytes',
  null,
  (buffer) => new ByteBuffer(buffer.readUint8() === ABSENT ? new Uint8Array(0) : buffer.readBytes(readCount(buffer))),
  (buffer, value) => {
    if (!writeMarker(buffer, value)) return;
    ByteArrayUtil.writeInt(buffer, value.length);
    buffer.writeBytes(value);
  },
);

/** An absent list reads as an empty one. Absent records are left out, so that no loop need expect them. */
export function list<E extends FieldType>(element: E): Field<ElementOf<E>[]> {
  return listOf(element, false);
}

/** A list of records in which the place of each counts: an absent one stays as null. */
export function places<E extends RecordClass | (() => RecordClass)>(element: E): Field<(RecordOf<E> | null)[]> {
  return listOf<RecordOf<E> | null>(element, true);
}

function listOf<T>(element: FieldType, keepsAbsent: boolean): Field<T[]> {
  let item: Field<T>;
  return field(
    'list',
    null,
    (buffer) => {
      item ??= fieldOf(element);
      const count = buffer.readUint8() === ABSENT ? 0 : readCount(buffer);
      // Also for an empty list. With a `return []` of its own, V8 may keep those apart as long-lived objects, and a
      // battle report takes twice as long to read.
      const items = new Array<T>(count);
      let length = 0;
      for (let i = 0; i < count; i++) {
        const value = item.read(buffer);
        if (value !== null || keepsAbsent) items[length++] = value;
      }
      if (length < count) items.length = length;
      return items;
    },
    (buffer, items) => {
      if (!writeMarker(buffer, items)) return;
      item ??= fieldOf(element);
      ByteArrayUtil.writeInt(buffer, items.length);
      for (const value of items) item.write(buffer, value);
    },
    [element],
  );
}

type MapKey = Field<number> | Field<string> | Field<Long>;
type KeyOf<K> = K extends Field<number> ? number : string;

/**
 * Whole numbers as keys are in rising order, texts in the order in which they came; a `long` is its decimal text.
 * An absent map reads as an empty one, and an absent record leaves its key out.
 */
export function map<K extends MapKey, V extends FieldType>(key: K, value: V): Field<Map<KeyOf<K>, ElementOf<V>>> {
  const name: Field<any> = (key as MapKey) === long ? longKey : key;
  let item: Field<ElementOf<V>>;
  return field(
    'map',
    null,
    (buffer) => {
      const entries = new Map<KeyOf<K>, ElementOf<V>>();
      if (buffer.readUint8() === ABSENT) return entries;
      item ??= fieldOf(value);
      for (let count = readCount(buffer); count > 0; count--) {
        const entryKey = name.read(buffer);
        const entry = item.read(buffer);
        if (entry !== null) entries.set(entryKey, entry);
      }
      return inOrder(entries);
    },
    (buffer, entries) => {
      if (!writeMarker(buffer, entries)) return;
      item ??= fieldOf(value);
      ByteArrayUtil.writeInt(buffer, entries.size);
      for (const [entryKey, entry] of inOrder(entries)) {
        name.write(buffer, entryKey);
        item.write(buffer, entry);
      }
    },
    [key, value],
  );
}

const longKey = field<string>(
  'long',
  null,
  (buffer) => ByteArrayUtil.readLong(buffer).toString(),
  (buffer, key) => ByteArrayUtil.writeLong(buffer, Long.fromString(key)),
);

/** The record around an item of any kind; `of` puts an item into one. */
interface ItemInfoClass<T> {
  new (source?: ByteBuffer): Bean & { item: T | null };
  of(item: T | null): Bean;
}

/** Items of any kind by whole-number keys. On the wire each stands in its `ItemInfo`; an absent one leaves its key out. */
export function itemMap<T>(itemInfo: () => ItemInfoClass<T>): Field<Map<number, T>> {
  const item: Field<any> = field<T | null>(
    'item',
    null,
    (buffer) => readRecord(buffer, itemInfo())?.item ?? null,
    (buffer, value) => writeRecord(buffer, itemInfo().of(value)),
  );
  const { read, write } = map(int, item);
  return field('itemMap', null, read, write, [itemInfo]);
}

/** A record whose class follows from fields before it; where there is no class, nothing stands on the wire. */
export function chosen<O, T extends Bean>(choose: (owner: O) => RecordClass<T> | undefined): Field<T | null> {
  return field(
    'chosen',
    null,
    (buffer, owner) => {
      const Class = choose(owner as O);
      return Class ? readRecord(buffer, Class) : null;
    },
    (buffer, value, owner) => {
      const Class = choose(owner as O);
      if (value && value.constructor !== Class) {
        throw new TypeError(`a ${value.constructor.name} stands where a ${Class?.name ?? 'nothing'} is expected`);
      }
      if (Class) writeRecord(buffer, value);
    },
  );
}

/** The field of a type; a record's is made when it is first needed, as then every module is loaded. */
export function fieldOf(type: FieldType): Field<any> {
  if (typeof type !== 'function') return type;
  const Class = (type.prototype ? type : (type as () => RecordClass)()) as RecordClass;
  return field('record', null, (buffer) => readRecord(buffer, Class), writeRecord, [Class]);
}

/** A record that reads and writes itself, as those written by hand do. `make` gives one to read into. */
export function selfMade<T extends Bean>(make: () => T, isMarked = true): Field<T | null> {
  return field(
    'record',
    null,
    (buffer) => (isMarked && buffer.readUint8() === ABSENT ? null : make().readIn(buffer)),
    (buffer, value) => {
      if (writeMarker(buffer, value)) value.writeIn(buffer);
    },
  );
}

function readRecord<T extends Bean>(buffer: ByteBuffer, Class: RecordClass<T>): T | null {
  return buffer.readUint8() === ABSENT ? null : new Class(buffer);
}

function writeRecord(buffer: ByteBuffer, value: Bean | null) {
  if (writeMarker(buffer, value)) value.writeFields(buffer);
}

/** Objects of one shape, which keeps the calls to them fast. */
function field<T>(
  kind: string,
  initial: T | null,
  read: Field<T>['read'],
  write: Field<T>['write'],
  parts: readonly FieldType[] = [],
): Field<T> {
  return { kind, parts, initial, read, write };
}

/** Every element takes at least one byte, so a larger count is wrong; nothing is set aside for it. */
function readCount(buffer: ByteBuffer): number {
  const count = ByteArrayUtil.readInt(buffer);
  if (count < 0 || count > buffer.remaining)
    throw new RangeError(`a count of ${count} with ${buffer.remaining} bytes left`);
  return count;
}

function writeMarker<T>(buffer: ByteBuffer, value: T | null | undefined): value is T {
  const isPresent = value !== null && value !== undefined;
  buffer.writeUint8(isPresent ? PRESENT : ABSENT);
  return isPresent;
}

function inOrder<K, V>(entries: Map<K, V>): Map<K, V> {
  let last = Number.NEGATIVE_INFINITY;
  for (const key of entries.keys()) {
    if (typeof key !== 'number') return entries;
    if (key < last) return new Map([...entries].sort(([a], [b]) => Number(a) - Number(b)));
    last = key;
  }
  return entries;
}
