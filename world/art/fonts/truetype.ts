/** Just enough of the TrueType format to join many small fonts of one design into a single file. */

interface Glyph {
  /**
   * The glyph's raw entry from `glyf`; empty for a glyph without a drawing, such as a space.
   */
  outline: Uint8Array;
  advance: number;
  bearing: number;
}

interface Part {
  /**
   * Views into the file that was read, not copies.
   */
  tables: Map<string, DataView>;
  glyphs: Glyph[];
  /** Character to glyph number. */
  characters: Map<number, number>;
}

/**
 * Shares memory with the view. The offset is needed because a table usually starts in the middle
 * of its buffer.
 */
const bytes = (view: DataView) => new Uint8Array(view.buffer, view.byteOffset, view.byteLength);
const slice = (view: DataView, start: number, length: number) =>
  new DataView(view.buffer, view.byteOffset + start, length);

function readPart(data: Uint8Array): Part {
  const file = new DataView(data.buffer, data.byteOffset, data.byteLength);
  const tables = new Map<string, DataView>();
  for (let i = 0; i < file.getUint16(4); i++) {
    const at = 12 + i * 16;
    const tag = String.fromCharCode(...data.subarray(at, at + 4));
    tables.set(tag, slice(file, file.getUint32(at + 8), file.getUint32(at + 12)));
  }
  const table = (tag: string) => tables.get(tag) as DataView;
  const count = table('maxp').getUint16(4);
  const long = table('head').getInt16(50) === 1;
  // The short form of `loca` stores half the offset. The table has one entry more than there are
  // glyphs, so start(i + 1) also gives the end of the last one.
  const start = (i: number) => (long ? table('loca').getUint32(i * 4) : table('loca').getUint16(i * 2) * 2);
  const measured = table('hhea').getUint16(34);
  const metrics = table('hmtx');
  // The typed array's `slice` copies the outline, so `renumber` can write into it without touching
  // the source. Glyphs past `measured` share the last advance and have just a bearing of two
  // bytes: with 3 measured, glyph 5 takes its advance at 8 and its bearing at 12 + 4 = 16.
  const glyphs = Array.from({ length: count }, (_, i) => ({
    outline: bytes(table('glyf')).slice(start(i), start(i + 1)),
    advance: metrics.getUint16(Math.min(i, measured - 1) * 4),
    bearing: i < measured ? metrics.getInt16(i * 4 + 2) : metrics.getInt16(measured * 4 + (i - measured) * 2),
  }));
  return { tables, glyphs, characters: readCharacters(table('cmap')) };
}

/**
 * Reads subtables of format 12 and 4 and passes over others. Where two map the same character, the
 * later one wins.
 */
function readCharacters(cmap: DataView): Map<number, number> {
  const characters = new Map<number, number>();
  for (let i = 0; i < cmap.getUint16(2); i++) {
    const at = cmap.getUint32(4 + i * 8 + 4);
    if (cmap.getUint16(at) === 12) {
      for (let k = 0; k < cmap.getUint32(at + 12); k++) {
        const [from, to, glyph] = [0, 4, 8].map((offset) => cmap.getUint32(at + 16 + k * 12 + offset));
        for (let code = from; code <= to; code++) characters.set(code, glyph + code - from);
      }
    } else if (cmap.getUint16(at) === 4) readSegments(cmap, at, characters);
  }
  return characters;
}

function readSegments(cmap: DataView, at: number, characters: Map<number, number>) {
  // This is twice the number of segments, thus the byte length of each array; two bytes of padding
  // follow the ends, hence 16 below instead of 14.
  const size = cmap.getUint16(at + 6);
  for (let k = 0; k < size; k += 2) {
    const end = cmap.getUint16(at + 14 + k);
    const from = cmap.getUint16(at + 16 + size + k);
    const delta = cmap.getUint16(at + 16 + size * 2 + k);
    const rangeAt = at + 16 + size * 3 + k;
    const range = cmap.getUint16(rangeAt);
    for (let code = from; code <= end && code !== 0xffff; code++) {
      // A range offset counts from its own place in the table, not from the start. Glyph 0 means
      // that the character is missing. The delta wraps at 16 bits: 0x41 + 0xffc4 gives glyph 5.
      const glyph = range ? cmap.getUint16(rangeAt + range + (code - from) * 2) : code;
      if (glyph) characters.set(code, (glyph + delta) & 0xffff);
    }
  }
}

/** The characters that a font file has. */
export const charactersOf = (font: Uint8Array) => readPart(font).characters;

/** Glyphs made of other glyphs name them by number, and the numbers move when fonts are joined. */
function renumber(outline: Uint8Array, by: number) {
  const view = new DataView(outline.buffer, outline.byteOffset, outline.byteLength);
  // A negative contour count marks a glyph made of others. An empty outline has no header to read.
  if (!outline.length || view.getInt16(0) >= 0) return;
  let at = 10;
  for (let more = true; more; ) {
    const flags = view.getUint16(at);
    view.setUint16(at + 2, view.getUint16(at + 2) + by);
    // The flags tell the length of the record: arguments as words or bytes, then one scale, two,
    // or a matrix of four. A wrong step would make the next number land in other data.
    at += 4 + (flags & 1 ? 4 : 2) + (flags & 8 ? 2 : flags & 64 ? 4 : flags & 128 ? 8 : 0);
    more = (flags & 32) !== 0;
  }
}

/** One font with the glyphs of all parts. A character that several parts have comes from the first one. */
export function joinFonts(parts: Uint8Array[], family: string): Uint8Array {
  const fonts = parts.map(readPart);
  // The glyph for missing characters is taken once, from the first font, so `parts` must not be
  // empty. The others drop their glyph 0: after a first font of 5 glyphs the shift is 4, and glyph
  // 1 of the second becomes 5.
  const glyphs = [fonts[0].glyphs[0]];
  const characters = new Map<number, number>();
  for (const font of fonts) {
    const shift = glyphs.length - 1;
    for (const glyph of font.glyphs.slice(1)) {
      renumber(glyph.outline, shift);
      glyphs.push(glyph);
    }
    for (const [code, glyph] of font.characters) if (!characters.has(code)) characters.set(code, glyph + shift);
  }
  return writeFont(fonts, glyphs, characters, family);
}

/**
 * The header, line metrics and style come from the first font, so the parts must agree in scale
 * and design. Glyph counts are written in 16 bits, which limits the joined total.
 */
function writeFont(fonts: Part[], glyphs: Glyph[], characters: Map<number, number>, family: string) {
  const copy = (tag: string) => {
    const data = bytes(fonts[0].tables.get(tag) as DataView).slice();
    return new DataView(data.buffer);
  };
  const [head, hhea, maxp, os2] = [copy('head'), copy('hhea'), copy('maxp'), copy('OS/2')];
  // The checksum field must be 0 while sums are taken; `writeTables` fills it at the end.
  head.setUint32(8, 0);
  // Offsets are written below as 32 bits, and each glyph gets its own advance, so both headers
  // have to say so.
  head.setInt16(50, 1);
  hhea.setUint16(34, glyphs.length);
  // These fields are limits on what a glyph may need, so the joined font takes the largest of
  // each.
  for (let at = 6; at < 32; at += 2) {
    maxp.setUint16(at, Math.max(...fonts.map((font) => (font.tables.get('maxp') as DataView).getUint16(at))));
  }
  maxp.setUint16(4, glyphs.length);

  const hmtx = new DataView(new ArrayBuffer(glyphs.length * 4));
  const loca = new DataView(new ArrayBuffer(glyphs.length * 4 + 4));
  const glyf = new Uint8Array(glyphs.reduce((sum, { outline }) => sum + ((outline.length + 3) & ~3), 0));
  let end = 0;
  glyphs.forEach(({ outline, advance, bearing }, i) => {
    hmtx.setUint16(i * 4, advance);
    hmtx.setInt16(i * 4 + 2, bearing);
    glyf.set(outline, end);
    end += (outline.length + 3) & ~3;
    // Entry 0 stays 0. Outlines are padded to four bytes: one of 5 bytes moves the end by 8, an
    // empty one by nothing.
    loca.setUint32(i * 4 + 4, end);
  });
  const post = new DataView(new ArrayBuffer(32));
  post.setUint32(0, 0x30000);
  // Keys stand in the order of their tags, capitals first, as the format wants; `writeTables`
  // keeps this order and does not sort.
  return writeTables({
    'OS/2': bytes(os2),
    cmap: writeCharacters(characters),
    glyf,
    head: bytes(head),
    hhea: bytes(hhea),
    hmtx: bytes(hmtx),
    loca: bytes(loca),
    maxp: bytes(maxp),
    name: writeNames(family),
    post: bytes(post),
  });
}

function writeCharacters(characters: Map<number, number>): Uint8Array {
  const runs: number[][] = [];
  for (const [code, glyph] of [...characters].sort(([a], [b]) => a - b)) {
    const last = runs.at(-1);
    // A run grows while character and glyph both rise by one: 65 to 10, 66 to 11 and 67 to 20
    // become [65, 66, 10] and [67, 67, 20].
    if (last && last[1] + 1 === code && last[2] + code - last[0] === glyph) last[1] = code;
    else runs.push([code, code, glyph]);
  }
  const view = new DataView(new ArrayBuffer(28 + runs.length * 12));
  [0, 1, 3, 10].forEach((value, i) => {
    view.setUint16(i * 2, value);
  });
  view.setUint32(8, 12);
  view.setUint16(12, 12);
  view.setUint32(16, 16 + runs.length * 12);
  view.setUint32(24, runs.length);
  runs.flat().forEach((value, i) => {
    view.setUint32(28 + i * 4, value);
  });
  return bytes(view);
}

function writeNames(family: string): Uint8Array {
  const entries = [
    [1, family],
    [2, 'Regular'],
    [4, family],
    [6, family.replace(/ /g, '')],
  ] as const;
  const text = entries.map(([, value]) => value).join('');
  // Lengths and offsets count bytes, two for each UTF-16 unit; DataView writes the high byte
  // first, as the format needs.
  const view = new DataView(new ArrayBuffer(6 + entries.length * 12 + text.length * 2));
  view.setUint16(2, entries.length);
  view.setUint16(4, 6 + entries.length * 12);
  let offset = 0;
  entries.forEach(([id, value], i) => {
    [3, 1, 0x409, id, value.length * 2, offset].forEach((field, k) => {
      view.setUint16(6 + i * 12 + k * 2, field);
    });
    offset += value.length * 2;
  });
  for (let i = 0; i < text.length; i++) view.setUint16(6 + entries.length * 12 + i * 2, text.charCodeAt(i));
  return bytes(view);
}

/**
 * Adds big-endian words of four bytes, with missing bytes at the end as 0. The unsigned shift
 * keeps the sum within 32 bits.
 */
function checksum(data: Uint8Array): number {
  let sum = 0;
  for (let i = 0; i < data.length; i += 4) {
    sum = (sum + ((data[i] << 24) | ((data[i + 1] ?? 0) << 16) | ((data[i + 2] ?? 0) << 8) | (data[i + 3] ?? 0))) >>> 0;
  }
  return sum;
}

function writeTables(tables: Record<string, Uint8Array>): Uint8Array {
  const entries = Object.entries(tables);
  // Helps readers search the directory by halves: ten tables give power 3, a range of 128 and a
  // rest of 32.
  const power = Math.floor(Math.log2(entries.length));
  const size = entries.reduce((sum, [, data]) => sum + ((data.length + 3) & ~3), 12 + entries.length * 16);
  const file = new Uint8Array(size);
  const view = new DataView(file.buffer);
  view.setUint32(0, 0x10000);
  [entries.length, 16 << power, power, entries.length * 16 - (16 << power)].forEach((value, i) => {
    view.setUint16(4 + i * 2, value);
  });
  let at = 12 + entries.length * 16;
  let head = 0;
  entries.forEach(([tag, data], i) => {
    if (tag === 'head') head = at;
    const entry = 12 + i * 16;
    for (let k = 0; k < 4; k++) file[entry + k] = tag.charCodeAt(k);
    [checksum(data), at, data.length].forEach((value, k) => {
      view.setUint32(entry + 4 + k * 4, value);
    });
    file.set(data, at);
    at += (data.length + 3) & ~3;
  });
  // Has to come last, since it covers the whole file, directory included.
  view.setUint32(head + 8, (0xb1b0afba - checksum(file)) >>> 0);
  return file;
}
