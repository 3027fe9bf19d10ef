/*
 * Reads and writes binary messages in one growing array. Fixed-size reads claim their bytes
 * through `take`, which checks the end, and writes through `room`, which makes space; both move
 * the shared position. The array and its DataView cover the same memory and must be replaced
 * together. Variable-length numbers, texts, JSON values and compression build on these basics. To
 * read back what was just written, the position has to be set to 0 first.
 */
import { zlibSync } from 'fflate';
import { inflate } from './zlib';

/**
 * A byte order mark stays in the text, so that decoding loses nothing.
 */
const decoder = new TextDecoder('utf-8', { ignoreBOM: true });
const encoder = new TextEncoder();

/** A growable run of bytes with one position for reading and writing. Reading past its end throws a RangeError. */
export class ByteBuffer {
  /**
   * Read once by each new buffer; a later change leaves existing ones as they are.
   */
  static defaultByteOrder: 'big' | 'little' = 'little';

  position = 0;
  /** The high half of the 64-bit number that was just read. */
  high = 0;
  private bytes: Uint8Array;
  private view: DataView;
  /**
   * Bytes that count as content; the array may be longer, and what lies behind is leftover.
   */
  private used: number;
  private little = ByteBuffer.defaultByteOrder === 'little';

  /**
   * Given data is wrapped, not copied: writes change the caller's memory until the buffer has to
   * grow.
   */
  constructor(data?: ArrayBuffer | Uint8Array) {
    this.bytes = data instanceof Uint8Array ? data : data ? new Uint8Array(data) : new Uint8Array(64);
    this.used = data ? this.bytes.length : 0;
    this.view = new DataView(this.bytes.buffer, this.bytes.byteOffset, this.bytes.byteLength);
  }

  get byteOrder(): 'big' | 'little' {
    return this.little ? 'little' : 'big';
  }
  set byteOrder(order: 'big' | 'little') {
    this.little = order === 'little';
  }

  get length(): number {
    return this.used;
  }
  /** Cuts the content or pads it with zeros. */
  set length(length: number) {
    if (length > this.bytes.length) this.grow(length);
    // Bytes from before a cut or a `clear` may still lie here, so they are wiped.
    if (length > this.used) this.bytes.fill(0, this.used, length);
    this.used = length;
    if (this.position > length) this.position = length;
  }

  get remaining(): number {
    return this.used - this.position;
  }

  clear() {
    this.used = 0;
    this.position = 0;
  }

  readByte(): number {
    // Shifting up and back spreads the sign bit: 255 becomes −1.
    return (this.readUint8() << 24) >> 24;
  }
  readUint8(): number {
    const at = this.position;
    if (at >= this.used) throw pastEnd(this, 1);
    this.position = at + 1;
    return this.bytes[at];
  }
  readInt16(): number {
    return this.view.getInt16(this.take(2), this.little);
  }
  readUint16(): number {
    return this.view.getUint16(this.take(2), this.little);
  }
  readInt32(): number {
    return this.view.getInt32(this.take(4), this.little);
  }
  readUint32(): number {
    return this.view.getUint32(this.take(4), this.little);
  }
  readFloat32(): number {
    return this.view.getFloat32(this.take(4), this.little);
  }
  readFloat64(): number {
    return this.view.getFloat64(this.take(8), this.little);
  }

  writeByte(value: number) {
    this.writeUint8(value);
  }
  writeUint8(value: number) {
    // `room` may replace the array and the view, so it has to run before either is looked up.
    // Called inside the assignment it would leave the write in the old array.
    const at = this.room(1);
    this.bytes[at] = value;
  }
  writeInt16(value: number) {
    const at = this.room(2);
    this.view.setInt16(at, value, this.little);
  }
  writeUint16(value: number) {
    // Both kinds share their bits, since the view keeps only the lowest 16: 65535 is stored like
    // −1.
    this.writeInt16(value);
  }
  writeInt32(value: number) {
    const at = this.room(4);
    this.view.setInt32(at, value, this.little);
  }
  writeUint32(value: number) {
    this.writeInt32(value);
  }
  writeFloat32(value: number) {
    const at = this.room(4);
    this.view.setFloat32(at, value, this.little);
  }
  writeFloat64(value: number) {
    const at = this.room(8);
    this.view.setFloat64(at, value, this.little);
  }

  /** An unsigned 32-bit number in groups of seven bits, lowest first. */
  readVarint(): number {
    const at = this.position;
    const byte = this.bytes[at];
    // Covers leftovers behind the content as well; the long way then throws through `readUint8`.
    if (byte >= 0x80 || at >= this.used) return this.readLongVarint();
    this.position = at + 1;
    return byte;
  }
  /**
   * 300 becomes the bytes 172 and 2: its low seven bits, 44, with the flag 128 for more, then 300
   * >>> 7. Negative values are written as their unsigned 32-bit form.
   */
  writeVarint(value: number) {
    let rest = value >>> 0;
    while (rest > 0x7f) {
      this.writeUint8((rest & 0x7f) | 0x80);
      rest >>>= 7;
    }
    this.writeUint8(rest);
  }

  /** The same for 64 bits: gives the low half and leaves the high half in `high`. */
  readVarint64(): number {
    // The short way of `readVarint` leaves `high` alone, so an older value would remain.
    this.high = 0;
    return this.readVarint();
  }
  writeVarint64(low: number, high: number) {
    let lowRest = low >>> 0;
    let highRest = high >>> 0;
    while (highRest !== 0 || lowRest > 0x7f) {
      this.writeUint8((lowRest & 0x7f) | 0x80);
      // The lowest seven bits of the high half move into the top of the low one. Without `>>> 0`
      // the result could be negative and end the loop too early.
      lowRest = ((lowRest >>> 7) | (highRest << 25)) >>> 0;
      highRest >>>= 7;
    }
    this.writeUint8(lowRest);
  }

  /** Numbers of either kind may take up to ten bytes. */
  private readLongVarint(): number {
    let low = 0;
    let high = 0;
    for (let shift = 0; shift < 64; shift += 7) {
      const byte = this.readUint8();
      const bits = byte & 0x7f;
      // Shifts in JavaScript work on 32 bits, so the halves are gathered apart. The group at 28
      // straddles them: four bits go to the low half, three to the high one.
      if (shift < 28) low |= bits << shift;
      else if (shift > 28) high |= bits << (shift - 32);
      else {
        low |= bits << 28;
        high = bits >>> 4;
      }
      if (byte < 0x80) break;
    }
    this.high = high;
    // The low half is made unsigned, while `high` stays signed and is negative when its top bit is
    // set.
    return low >>> 0;
  }

  /** A text behind its 16-bit byte length. */
  readUTF(): string {
    return this.readText(this.readUint16());
  }
  writeUTF(text: string) {
    const data = encoder.encode(text);
    // Checked before anything is written, so a text that is too long leaves the buffer unchanged.
    if (data.length > 0xffff) throw new RangeError(`text of ${data.length} bytes is too long`);
    this.writeUint16(data.length);
    this.writeBytes(data);
  }

  readText(length = this.remaining): string {
    const at = this.take(length);
    return decoder.decode(this.bytes.subarray(at, at + length));
  }
  writeText(text: string) {
    this.writeBytes(encoder.encode(text));
  }

  readBytes(length = this.remaining): Uint8Array {
    const at = this.take(length);
    // A copy, which later writes to the buffer cannot change.
    return this.bytes.slice(at, at + length);
  }
  writeBytes(data: ArrayBuffer | Uint8Array | ByteBuffer, offset = 0, length?: number) {
    // Another buffer gives its content from the start, whatever its position, and that position
    // does not move.
    const source =
      data instanceof ByteBuffer
        ? data.bytes.subarray(0, data.used)
        : data instanceof Uint8Array
          ? data
          : new Uint8Array(data);
    const part = source.subarray(offset, length === undefined ? undefined : offset + length);
    const at = this.room(part.length);
    this.bytes.set(part, at);
  }

  /** A copy of the whole content. */
  toBytes(): Uint8Array {
    return this.bytes.slice(0, this.used);
  }

  inflate() {
    // Takes the whole content, not just what is unread, and leaves the position at 0.
    this.replace(inflate(this.bytes.subarray(0, this.used)));
  }
  deflate() {
    this.replace(zlibSync(this.bytes.subarray(0, this.used)));
  }

  /** Any JSON value behind its 32-bit byte length; byte buffers inside it survive. */
  readObject(): unknown {
    // The key `$bytes` is reserved: an object with a string there comes back as a buffer, at
    // position 0 and in the default byte order.
    return JSON.parse(this.readText(this.readUint32()), (_key, value) =>
      typeof value?.$bytes === 'string' ? new ByteBuffer(fromBase64(value.$bytes)) : value,
    );
  }
  writeObject(value: unknown) {
    const text = JSON.stringify(value ?? null, (_key, member) =>
      member instanceof ByteBuffer ? { $bytes: toBase64(member.toBytes()) } : member,
    );
    const data = encoder.encode(text);
    this.writeUint32(data.length);
    this.writeBytes(data);
  }

  /** The place of the next `size` bytes, which are now read. */
  private take(size: number): number {
    const at = this.position;
    // Written this way round, the test refuses NaN as well as negative sizes. It throws before the
    // position moves.
    if (!(size >= 0) || at + size > this.used) throw pastEnd(this, size);
    this.position = at + size;
    return at;
  }

  /** The place where `size` bytes can be written. */
  private room(size: number): number {
    const at = this.position;
    const end = at + size;
    if (end > this.bytes.length) this.grow(end);
    // Overwriting in the middle keeps the length; only writing past the end extends it.
    if (end > this.used) this.used = end;
    this.position = end;
    return at;
  }

  private grow(size: number) {
    // At least doubles, so that many small writes copy seldom: 64 grows to 128, or at once to 200
    // if that much is needed.
    const bytes = new Uint8Array(Math.max(size, this.bytes.length * 2));
    bytes.set(this.bytes.subarray(0, this.used));
    this.bytes = bytes;
    this.view = new DataView(bytes.buffer);
  }

  private replace(bytes: Uint8Array) {
    this.bytes = bytes;
    // The new array may be a window into a larger memory, hence its offset.
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
    this.used = bytes.length;
    this.position = 0;
  }
}

function pastEnd(buffer: ByteBuffer, size: number) {
  return new RangeError(`read of ${size} bytes at ${buffer.position} of ${buffer.length}`);
}

function toBase64(bytes: Uint8Array): string {
  let text = '';
  // One character per byte, as `btoa` accepts only codes up to 255.
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}

function fromBase64(text: string): Uint8Array {
  return Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
}
