import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';

/**
 * A number for "int" and "boolean" columns. For the others a text, lists and records as JSON; or a template whose "@"
 * marks take the values behind it.
 */
export type Cell = number | boolean | string | readonly [template: string, ...values: (string | number | null)[]];

export interface BundleColumn {
  name: string;
  type: 'int' | 'boolean' | 'string' | 'array' | 'object' | 'long';
}

export interface BundleTable {
  name: string;
  /** The first one is the key. */
  columns: readonly BundleColumn[];
  /** Cells by column name; what a row leaves out is empty. */
  rows: readonly Readonly<Record<string, Cell | undefined>>[];
}

export interface BundleContent {
  tables: readonly BundleTable[];
  /** Texts of layouts to what stands in their place in this language. */
  layoutTexts?: Record<string, string>;
  texts?: Record<string, string>;
  /** Folder, whose name holds "/Art/" or "/ArtFont/", to the pictures that this language has its own version of. */
  art?: Record<string, Record<string, unknown>>;
}

const packsAsJson = 2;
const largestNumber = 0x7fffffff;

/** Writes the config bundle that the client loads. */
export function writeBundle(content: BundleContent): Uint8Array {
  const values = new ValueWriter();
  const blocks = content.tables.map((table) => writeTable(table, values));

  const out = new ByteBuffer();
  out.byteOrder = 'big';
  values.write(out);
  out.writeInt32(blocks.length);
  for (const [i, block] of blocks.entries()) {
    ByteArrayUtil.writeUTF(out, content.tables[i].name);
    ByteArrayUtil.writeInt(out, block.length);
    out.writeBytes(block);
  }
  out.writeByte(packsAsJson);
  for (const pack of [content.layoutTexts, content.texts, content.art]) {
    ByteArrayUtil.writeUTF(out, JSON.stringify(pack ?? {}));
  }
  out.deflate();
  return out.toBytes();
}

function writeTable({ columns, rows }: BundleTable, values: ValueWriter): Uint8Array {
  const out = new ByteBuffer();
  ByteArrayUtil.writeInt(out, rows.length);
  for (const names of [columns.map((column) => column.name), columns.map((column) => column.type)]) {
    out.writeInt16(names.length);
    for (const name of names) ByteArrayUtil.writeUTF(out, name);
  }
  for (const row of rows) {
    for (const { name, type } of columns) {
      const cell = row[name] ?? '';
      ByteArrayUtil.writeInt(out, type === 'int' || type === 'boolean' ? Number(cell) : values.indexOf(cell));
    }
  }
  out.deflate();
  return out.toBytes();
}

/** Collects the values that cells point to, and the texts in them, each once. Number 0 of both stands for nothing. */
class ValueWriter {
  private readonly entries: number[][] = [[]];
  private readonly entryOf = new Map<string, number>([['', 0]]);
  private readonly texts = [''];
  private readonly textOf = new Map<string, number>();

  indexOf(cell: Cell): number {
    const key = typeof cell === 'object' ? `\0${JSON.stringify(cell)}` : String(cell);
    let index = this.entryOf.get(key);
    if (index === undefined) {
      const items = typeof cell === 'object' ? cell : [key];
      index = this.entries.push(items.map((item) => this.itemOf(item))) - 1;
      this.entryOf.set(key, index);
    }
    return index;
  }

  /** Whole numbers from 1 stand for themselves, below zero; everything else is a text. */
  private itemOf(item: string | number | null): number {
    if (item === null) return 0;
    const text = String(item);
    const number = Number(text);
    if (number >= 1 && number <= largestNumber && String(Math.trunc(number)) === text) return -number;
    let index = this.textOf.get(text);
    if (index === undefined) {
      index = this.texts.push(text) - 1;
      this.textOf.set(text, index);
    }
    return index;
  }

  write(out: ByteBuffer) {
    out.writeInt32(this.texts.length);
    for (const text of this.texts) ByteArrayUtil.writeUTF(out, text);
    out.writeInt32(this.entries.length);
    for (const items of this.entries) {
      out.writeByte(items.length);
      for (const item of items) ByteArrayUtil.writeInt(out, item);
    }
  }
}
