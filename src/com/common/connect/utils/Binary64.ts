export const TWO_32 = 4294967296;

/** 64 bits as two halves, each seen from outside as an unsigned number. */
export class Binary64 {
  static readonly CHAR_CODE_0 = 48;
  static readonly CHAR_CODE_9 = 57;
  static readonly CHAR_CODE_A = 97;
  static readonly CHAR_CODE_Z = 122;

  // Kept signed: engines store such integers in the object itself, larger ones in an object of their own.
  private lowBits: number;
  private highBits: number;

  constructor(low = 0, high = 0) {
    this.lowBits = low | 0;
    this.highBits = high | 0;
  }

  get low(): number {
    return this.lowBits >>> 0;
  }
  set low(bits: number) {
    this.lowBits = bits | 0;
  }

  get internalHigh(): number {
    return this.highBits >>> 0;
  }
  set internalHigh(bits: number) {
    this.highBits = bits | 0;
  }

  /** Multiplies in place, modulo 2^64. */
  mul(factor: number) {
    const product = this.low * factor;
    this.low = product;
    this.internalHigh = this.internalHigh * factor + Math.floor(product / TWO_32);
  }

  /** Adds in place, modulo 2^64. */
  add(addend: number) {
    const sum = this.low + addend;
    this.low = sum;
    this.internalHigh += Math.floor(sum / TWO_32);
  }

  bitwiseNot() {
    this.low = ~this.low;
    this.internalHigh = ~this.internalHigh;
  }
}
