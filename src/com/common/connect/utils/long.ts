import { late } from 'com/f1/late';
import { Binary64, TWO_32 } from './Binary64';

const KEPT_TEXTS = 10_000;

/**
 * The 64-bit integer of ids, times, scores and hit points. It never changes once made.
 * Text and comparison take the 64 bits as unsigned, `toNumber` and the wire as signed.
 */
export class long extends Binary64 {
  static readonly ZERO = new long(0, 0);
  static readonly ONE = new long(1, 0);
  /** -1 */
  static readonly SIGN = new long(-1, -1);
  /** -128: all bits but the lowest seven. */
  static readonly MARK = new long(-128, -1);

  /** Decimal texts of large values, by high half and low half. */
  private static dic = new Map<number, Map<number, string>>();
  private static texts = 0;

  static create(low = 0, high = 0): long {
    const lowBits = low | 0;
    const highBits = high | 0;
    if (highBits === 0) {
      if (lowBits === 0) return long.ZERO;
      if (lowBits === 1) return long.ONE;
    } else if (highBits === -1) {
      if (lowBits === -1) return long.SIGN;
      if (lowBits === -128) return long.MARK;
    }
    return new long(lowBits, highBits);
  }

  static fromNumber(value: number): long {
    const whole = Math.trunc(value);
    return long.create(whole, Math.floor(whole / TWO_32));
  }

  /** Takes the digits before the first point; everything else, a minus sign too, is skipped. */
  static fromString(text?: string | null): long {
    const digits = (text ?? '').split('.', 1)[0].replace(/\D/g, '');
    if (digits.length < 16) return long.fromNumber(Number(digits));
    const bits = BigInt(digits);
    return long.create(Number(bits & 0xffffffffn), Number((bits >> 32n) & 0xffffffffn));
  }

  /** The radix 0 stands for 16 behind "0x" and for 10 elsewhere. */
  static parselong(text: string, radix = 0): long {
    let digits = text.toLowerCase();
    if (radix === 0) {
      const isHex = digits.startsWith('0x');
      if (isHex) digits = digits.slice(2);
      radix = isHex ? 16 : 10;
    }
    const value = new long();
    for (let i = 0; i < digits.length; i++) {
      const digit = digitOf(digits.charCodeAt(i));
      if (digit < 0) continue;
      value.mul(radix);
      value.add(digit);
    }
    return long.create(value.low, value.internalHigh);
  }

  /** -1, 0 or 1; also -1 when one side is missing. */
  static compare(a: long | null | undefined, b: long | null | undefined): number {
    if (!a || !b) return -1;
    return Math.sign(a.high - b.high || a.low - b.low);
  }

  static indexOf(list: readonly long[], value: long | null | undefined): number {
    return value ? list.findIndex((item) => value.equal(item)) : -1;
  }

  get high(): number {
    return this.internalHigh;
  }

  get number(): number {
    return this.toNumber();
  }

  toNumber(): number {
    return (this.internalHigh | 0) * TWO_32 + this.low;
  }

  override toString(radix = 10): string {
    if (!(radix >= 2 && radix <= 36)) throw new RangeError(late.Lan?.getLan(10002));
    if (this.internalHigh === 0) return this.low.toString(radix);
    return radix === 10 ? this.decimal() : this.toBigInt().toString(radix).toUpperCase();
  }

  equal(other: long | null | undefined): boolean {
    return this === other || (!!other && this.low === other.low && this.internalHigh === other.internalHigh);
  }

  equalStr(other: long | null | undefined): boolean {
    return this === other || (!!other && this.toString() === other.toString());
  }

  isEmpty(): boolean {
    return this.low === 0 && this.internalHigh === 0;
  }

  and(other: long): long {
    return long.create(this.low & other.low, this.internalHigh & other.internalHigh);
  }

  or(other: long): long {
    return long.create(this.low | other.low, this.internalHigh | other.internalHigh);
  }

  xor(other: long): long {
    return long.create(this.low ^ other.low, this.internalHigh ^ other.internalHigh);
  }

  /** The lowest 8 bits. */
  byteValue(): number {
    return this.low & 0xff;
  }

  /** Shifts go from 0 to 63 bits. */
  shiftLeft(bits: number): long {
    if (bits === 0) return this;
    if (bits >= 32) return long.create(0, this.low << (bits - 32));
    return long.create(this.low << bits, (this.internalHigh << bits) | (this.low >>> (32 - bits)));
  }

  /** Fills from the sign bit. */
  shiftRight(bits: number): long {
    if (bits === 0) return this;
    const high = this.internalHigh | 0;
    if (bits >= 32) return long.create(high >> (bits - 32), high >> 31);
    return long.create((this.low >>> bits) | (high << (32 - bits)), high >> bits);
  }

  /** Fills with zeros. */
  shiftRightNo(bits: number): long {
    if (bits === 0) return this;
    if (bits >= 32) return long.create(this.internalHigh >>> (bits - 32), 0);
    return long.create((this.low >>> bits) | (this.internalHigh << (32 - bits)), this.internalHigh >>> bits);
  }

  private decimal(): string {
    let texts = long.dic.get(this.internalHigh);
    let text = texts?.get(this.low);
    if (text === undefined) {
      text = this.toBigInt().toString();
      if (long.texts++ >= KEPT_TEXTS) {
        long.dic.clear();
        long.texts = 1;
        texts = undefined;
      }
      if (!texts) long.dic.set(this.internalHigh, (texts = new Map()));
      texts.set(this.low, text);
    }
    return text;
  }

  private toBigInt(): bigint {
    return (BigInt(this.internalHigh) << 32n) | BigInt(this.low);
  }
}

/** The value of a digit or a small letter, -1 for anything else. */
function digitOf(code: number): number {
  if (code >= Binary64.CHAR_CODE_0 && code <= Binary64.CHAR_CODE_9) return code - Binary64.CHAR_CODE_0;
  if (code >= Binary64.CHAR_CODE_A && code <= Binary64.CHAR_CODE_Z) return code - Binary64.CHAR_CODE_A + 10;
  return -1;
}
