import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';
import type { long } from '../utils/long';
import { bool, bytes, type Field, type FieldType, fieldOf, list, map, type RecordClass, type ValueOf } from './fields';
import { formOf, nestedForm, pooledForm } from './forms';

export type FieldTypes = Record<string, FieldType>;
export type Values<F extends FieldTypes> = { -readonly [Name in keyof F]: ValueOf<F[Name]> };

/** The fields of a class in wire order. They are worked out on first use: then every module is loaded. */
export class Layout {
  private knownNames?: readonly string[];
  private knownFields?: readonly Field<unknown>[];

  constructor(
    private readonly types: FieldTypes,
    /** Of a message. */
    readonly id = 0,
  ) {}

  get names(): readonly string[] {
    this.knownNames ??= Object.keys(this.types);
    return this.knownNames;
  }

  get fields(): readonly Field<unknown>[] {
    this.knownFields ??= Object.values(this.types).map(fieldOf);
    return this.knownFields;
  }
}

/** Kept apart from the objects, which so hold their fields and nothing else. */
const buffers = new WeakMap<Bean, ByteBuffer>();

/** Whatever travels: a record or, through `Message`, a message. */
export class Bean {
  declare layout: Layout;

  /** Without a source the fields have their initial values; with one the class reads them from it. */
  constructor(source?: ByteBuffer) {
    if (!source) this.setInitialValues();
  }

  setInitialValues() {
    const { names, fields } = this.layout;
    const values = this as Record<string, unknown>;
    for (let i = 0; i < names.length; i++) values[names[i]] = fields[i].initial;
  }

  /** 0 for a record. */
  getId(): number {
    return this.layout.id;
  }

  /** Fills the fields from a body and empties it. */
  read(body: ByteBuffer): this {
    this.setBuf(body);
    try {
      this.reading();
    } finally {
      this.clear();
    }
    return this;
  }

  /** The body, ready to be read. It stays the buffer of this object until `clear`. */
  write(): ByteBuffer {
    const body = new ByteBuffer();
    this.setBuf(body);
    this.writing();
    body.position = 0;
    return body;
  }

  /** Whether there was anything to read. */
  reading(): boolean {
    this.readFields(this.buf);
    return this.layout.names.length > 0;
  }

  /** Whether there was anything to write. A message whose fields are not known beforehand writes them here. */
  writing(): boolean {
    this.writeFields(this.buf);
    return this.layout.names.length > 0;
  }

  readFields(source: ByteBuffer) {
    const { names, fields } = this.layout;
    const values = this as Record<string, unknown>;
    for (let i = 0; i < names.length; i++) values[names[i]] = fields[i].read(source, this);
  }

  writeFields(target: ByteBuffer) {
    const { names, fields } = this.layout;
    const values = this as Record<string, unknown>;
    for (let i = 0; i < names.length; i++) fields[i].write(target, values[names[i]], this);
  }

  /** Only there while the object is read or written. */
  get buf(): ByteBuffer {
    return buffers.get(this) as ByteBuffer;
  }
  getBuf(): ByteBuffer {
    return this.buf;
  }
  setBuf(buffer: ByteBuffer) {
    buffers.set(this, buffer);
  }
  clear() {
    this.buf?.clear();
    buffers.delete(this);
  }

  /** Reads the object as a part of another one, whose buffer it only borrows. */
  readIn(source: ByteBuffer): this {
    this.setBuf(source);
    this.reading();
    buffers.delete(this);
    return this;
  }
  writeIn(target: ByteBuffer) {
    this.setBuf(target);
    this.writing();
    buffers.delete(this);
  }

  // With these a class that is written by hand reads and writes its fields, one after another.

  readInt(): number {
    return ByteArrayUtil.readInt(this.buf);
  }
  readLong(): long {
    return ByteArrayUtil.readLong(this.buf);
  }
  readString(): string {
    return ByteArrayUtil.readUTF(this.buf);
  }
  readBoolean(): boolean {
    return bool.read(this.buf);
  }
  readByte(): number {
    return this.buf.readByte();
  }
  readShort(): number {
    return this.buf.readInt16();
  }
  readFloat(): number {
    return this.buf.readFloat32();
  }
  readDouble(): number {
    return this.buf.readFloat64();
  }
  readByteArray(): ByteBuffer {
    return bytes.read(this.buf);
  }
  /** Bytes that are always there. */
  readByteArray1(): ByteBuffer {
    return new ByteBuffer(this.buf.readBytes(this.readInt()));
  }
  readBean<T extends Bean>(Class: RecordClass<T>): T | null {
    return this.getValByType('bean', Class);
  }
  /** A record that is always there. */
  readNestObj<T extends Bean>(Class: RecordClass<T>): T {
    return this.getValByType('NEST_OBJ', Class);
  }
  /** The same for a record that `ServerFightPool` keeps under this sign. */
  readBean1<T extends Bean>(sign: string, Class: RecordClass<T>): T | null {
    return pooledForm(sign, Class).read(this.buf);
  }
  readArray1(sign: string, Class: RecordClass): any[] {
    return list(pooledForm(sign, Class)).read(this.buf);
  }
  readArray(kind: string, Class?: RecordClass): any[] {
    return this.getValByType('array', kind, Class);
  }
  readObject(
    keyKind: string,
    valueKind: string,
    _keyClass?: unknown,
    valueClass?: unknown,
    elementClass?: RecordClass,
  ): Map<any, any> {
    return map(formOf(keyKind), formOf(valueKind, valueClass, elementClass)).read(this.buf);
  }
  /** Maps within maps: the kind and class of each level's keys and of the values, and the number of the first pair. */
  readNestObject(...levels: unknown[]): Map<any, any> {
    const first = levels.pop() as number;
    return nestedForm(levels.slice(2 * first)).read(this.buf);
  }
  /** Items by their keys, each behind its type, which gives the class. One of an unknown type is a plain item, type 1. */
  readDifObject(
    keyKind: string,
    _keyClass: unknown,
    typeKind: string,
    _valueKind: string,
    types: Readonly<Record<number, RecordClass>>,
  ): Map<any, any> {
    class Typed extends Bean {
      item: Bean | null = null;
      override reading(): boolean {
        this.item = this.readBean(types[this.getValByType(typeKind)] ?? types[1]);
        return true;
      }
    }
    const items = new Map<any, Bean>();
    for (const [key, { item }] of this.readObject(keyKind, 'bean', null, Typed)) if (item) items.set(key, item);
    return items;
  }
  getValByType(kind: string, classOrKind?: unknown, elementClass?: RecordClass): any {
    return formOf(kind, classOrKind, elementClass).read(this.buf);
  }

  writeInt(value: number | null) {
    ByteArrayUtil.writeInt(this.buf, value);
  }
  writeLong(value: long | null) {
    ByteArrayUtil.writeLong(this.buf, value);
  }
  writeString(value: string | null) {
    ByteArrayUtil.writeUTF(this.buf, value);
  }
  writeBoolean(value: boolean) {
    this.buf.writeUint8(value ? 1 : 0);
  }
  writeByte(value: number) {
    this.buf.writeByte(value);
  }
  writeShort(value: number) {
    this.buf.writeInt16(value);
  }
  writeFloat(value: number) {
    this.buf.writeFloat32(value);
  }
  writeBean(value: Bean | null) {
    this.writeByType(value, 'bean');
  }
  writeArray(values: readonly unknown[] | null, kind: string) {
    formOf('array', kind).write(this.buf, values);
  }
  writeObject(values: ReadonlyMap<any, unknown> | null, keyKind: string, valueKind: string) {
    map(formOf(keyKind), formOf(valueKind)).write(this.buf, values as Map<any, any>);
  }
  writeByType(value: unknown, kind: string) {
    formOf(kind).write(this.buf, value);
  }
}

Bean.prototype.layout = new Layout({});
