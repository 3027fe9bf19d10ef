import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';
import type { long } from '../utils/long';
import { type Field, type FieldType, fieldOf, type ValueOf } from './fields';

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
}

Bean.prototype.layout = new Layout({});
