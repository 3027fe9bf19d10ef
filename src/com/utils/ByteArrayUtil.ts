/*
 * Reads and writes integers and texts on a `ByteBuffer`. Signed values are zigzag-coded before
 * they become varints, while the raw methods pass the bits on unchanged. A reader must therefore
 * use the counterpart of the method that wrote the value.
 */
import { long } from 'com/common/connect/utils/long';
import type { ByteBuffer } from 'engine';

const encoder = new TextEncoder();

/** The packed integers and texts of the wire, the config bundle and the file table. Absent ones are written as 0 or "". */
export class ByteArrayUtil {
  static readInt(buffer: ByteBuffer): number {
    const value = buffer.readVarint();
    // Undoes the zigzag: 3 becomes 1 ^ -1, which is -2.
    return (value >>> 1) ^ -(value & 1);
  }
  static writeInt(buffer: ByteBuffer, value: number | null) {
    buffer.writeVarint(ByteArrayUtil.encodeZigZag32(value ?? 0));
  }

  static readLong(buffer: ByteBuffer): long {
    const low = buffer.readVarint64();
    // The 64-bit read returns the low half and leaves the high one on the buffer, so it is fetched
    // before anything else is read.
    const { high } = buffer;
    if (low === 0 && high === 0) return long.ZERO;
    const sign = -(low & 1);
    return long.create(((low >>> 1) | (high << 31)) ^ sign, (high >>> 1) ^ sign);
  }
  static writeLong(buffer: ByteBuffer, value: long | null) {
    const { low, high } = value ?? long.ZERO;
    // 0 or -1, spread over both halves. For -1 the low half becomes -2 ^ -1 = 1 and the high half
    // 0, so 1 is written.
    const sign = high >> 31;
    buffer.writeVarint64((low << 1) ^ sign, ((high << 1) | (low >>> 31)) ^ sign);
  }

  static readUTF(buffer: ByteBuffer): string {
    return buffer.readText(ByteArrayUtil.readInt(buffer));
  }
  static writeUTF(buffer: ByteBuffer, text: string | null) {
    const bytes = encoder.encode(text ?? '');
    // The length counts UTF-8 bytes, not characters, and is zigzag-coded itself: two bytes are
    // announced as 4.
    ByteArrayUtil.writeInt(buffer, bytes.length);
    buffer.writeBytes(bytes);
  }

  static readRawVarint32(buffer: ByteBuffer): number {
    return buffer.readVarint();
  }
  static writeRawVarint32(buffer: ByteBuffer, value: number) {
    buffer.writeVarint(value);
  }

  static readRawVarint64(buffer: ByteBuffer): long {
    // Arguments are evaluated from left to right, so `high` already belongs to this read.
    return long.create(buffer.readVarint64(), buffer.high);
  }
  static writeRawVarint64(buffer: ByteBuffer, value: long) {
    buffer.writeVarint64(value.low, value.high);
  }

  /** Makes small negative numbers small too: 0, -1, 1, -2 become 0, 1, 2, 3. */
  static encodeZigZag32(value: number): number {
    // The last shift makes the result unsigned: -2147483648 gives 4294967295, not -1.
    return ((value << 1) ^ (value >> 31)) >>> 0;
  }
  static decodeZigZag32(value: number): number {
    return (value >>> 1) ^ -(value & 1);
  }

  static encodeZigZag64(value: long): long {
    return value.shiftLeft(1).xor(value.shiftRight(63));
  }
  static decodeZigZag64(value: long): long {
    return value.shiftRightNo(1).xor(value.low & 1 ? long.SIGN : long.ZERO);
  }

  static writeRawByte(buffer: ByteBuffer, value: number) {
    buffer.writeUint8(value);
  }
}
