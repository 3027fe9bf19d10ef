import { defineField, number, type Row, type TableMap } from 'ResourceSystem/row';
import { rowClassPrefix } from 'ResourceSystem/tables';
import type { ValueList } from 'ResourceSystem/values';
import { Game } from 'com/Game';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import type { Entry } from 'com/utils/toolkit/cells';
import { ByteBuffer, ClassUtils } from 'engine';

export interface ConfigBundle {
  values: ValueList;
  /** Table name to its compressed block. */
  blocks: Map<string, Uint8Array>;
  /** The language packs behind the tables: layout texts, text dictionary, art. */
  packs: unknown[];
}

const plainTypes = new Set(['int', 'number', 'uint', 'boolean']);

/** Takes an inflated bundle apart. */
export function readBundle(buffer: ByteBuffer): ConfigBundle {
  buffer.byteOrder = 'big';
  const values = new PackedValues(buffer);
  const blocks = new Map<string, Uint8Array>();
  for (let tables = countOf(buffer, buffer.readInt32()); tables > 0; tables--) {
    const name = mapped(ByteArrayUtil.readUTF(buffer));
    blocks.set(name, buffer.readBytes(ByteArrayUtil.readInt(buffer)));
  }
  return { values, blocks, packs: readPacks(buffer) };
}

function readPacks(buffer: ByteBuffer): unknown[] {
  const mode = buffer.readByte();
  const packs: unknown[] = [];
  while (mode >= 1 && mode <= 3 && packs.length < 3 && buffer.remaining > 0) {
    packs.push(mode === 1 ? buffer.readObject() : JSON.parse(ByteArrayUtil.readUTF(buffer)));
  }
  return packs;
}

/** The value list as it stands in the bundle: only places are noted at first, and an entry is read when asked for. */
class PackedValues implements ValueList {
  private readonly buffer: ByteBuffer;
  private readonly texts: Uint32Array;
  private readonly entries: Uint32Array;

  constructor(bundle: ByteBuffer) {
    this.texts = places(bundle, () => skip(bundle, ByteArrayUtil.readInt(bundle)));
    this.entries = places(bundle, () => {
      for (let items = bundle.readByte(); items > 0; items--) ByteArrayUtil.readInt(bundle);
    });
    const end = bundle.position;
    bundle.position = 0;
    this.buffer = new ByteBuffer(bundle.readBytes(end));
  }

  at(index: number): Entry {
    this.goTo(this.entries, index);
    const count = this.buffer.readByte();
    const items = Array.from({ length: count }, () => ByteArrayUtil.readInt(this.buffer));
    const values = items.map((item) => (item > 0 ? this.text(item) : item === 0 ? null : -item));
    return count > 1 ? values : (values[0] ?? null);
  }

  private text(index: number): string {
    this.goTo(this.texts, index);
    return ByteArrayUtil.readUTF(this.buffer);
  }

  private goTo(places: Uint32Array, index: number) {
    const place = places[index];
    if (place === undefined) throw new RangeError(`no value ${index} in the config bundle`);
    this.buffer.position = place;
  }
}

/** Reads a count and that many things, and tells where each begins. */
function places(buffer: ByteBuffer, pass: () => void): Uint32Array {
  const places = new Uint32Array(countOf(buffer, buffer.readInt32()));
  for (let i = 0; i < places.length; i++) {
    places[i] = buffer.position;
    pass();
  }
  return places;
}

function skip(buffer: ByteBuffer, length: number) {
  buffer.position += countOf(buffer, length);
}

/** Each thing counted takes a byte at least, so a wrong count ends here and not in a loop of minutes. */
function countOf(buffer: ByteBuffer, count: number): number {
  if (count < 0 || count > buffer.remaining) throw new RangeError(`count ${count} with ${buffer.remaining} bytes left`);
  return count;
}

/** Makes the rows of a table from its compressed block. A table without a row class has none. */
export function parseTable(name: string, block: Uint8Array): TableMap<Row> {
  const map: Record<string, Row> = Object.create(null);
  const Class = ClassUtils.getClass(mapped(rowClassPrefix) + (Game.isWxMark ? name : name.toUpperCase()));
  if (!Class) return map;

  const buffer = new ByteBuffer(block);
  buffer.inflate();
  const rows = countOf(buffer, ByteArrayUtil.readInt(buffer));
  const fields = readNames(buffer).map(mapped);
  const types = readNames(buffer);
  countOf(buffer, rows * fields.length);

  const { places, width } = placeFields(Class as typeof Row, fields, types);
  const untyped = fields.filter((_, i) => !types[i]);
  const cells = new Int32Array(rows * width);
  for (let first = 0; first < cells.length; first += width) {
    for (const field of untyped) console.error(`表${name}字段${field}，没有配类型`);
    for (const place of places) {
      const cell = ByteArrayUtil.readInt(buffer);
      if (place >= 0) cells[first + place] = cell;
    }
    const row = new (Class as typeof Row)(cells, first);
    map[row[fields[0] as keyof Row] as unknown as string] = row;
  }
  return map;
}

function readNames(buffer: ByteBuffer): string[] {
  return Array.from({ length: buffer.readInt16() }, () => ByteArrayUtil.readUTF(buffer));
}

/** Where the cells of a table go in a row. Numbers that the row class does not declare are put behind its own fields. */
function placeFields(Class: typeof Row, fields: string[], types: string[]) {
  const declared = Object.keys(Class.columns);
  let width = declared.length;
  const places = fields.map((field, i) => {
    const plain = plainTypes.has(types[i]);
    const place = declared.indexOf(field);
    if (place >= 0) return plainTypes.has(Class.columns[field].type) === plain ? place : -1;
    if (!plain) return -1;
    defineField(Class, field, number, width);
    return width++;
  });
  return { places, width };
}

/** Some mini-game builds rename tables, classes and fields; their host knows the new names. */
function mapped(name: string): string {
  return Game.isWxMark && Game.wxGetStr ? Game.wxGetStr(name) : name;
}
