/*
 * Checks the 64-bit integer against `BigInt`, whose arithmetic is exact. `fromBits` and `bitsOf`
 * carry values between the two, while the samples run through texts, numbers, shifts, comparison
 * and the wire format. Smaller tests cover loose text input and shared or missing values.
 */
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';
import { describe, expect, it } from 'vitest';
import { long } from './long';

const bitsOf = (value: long) => (BigInt(value.high) << 32n) | BigInt(value.low);
const fromBits = (bits: bigint) => long.create(Number(bits & 0xffffffffn), Number((bits >> 32n) & 0xffffffffn));
/**
 * Turns -1n into 2^64 - 1, the unsigned form in which `bitsOf` gives its results.
 */
const unsigned = (value: bigint) => BigInt.asUintN(64, value);

const samples = [
  0n,
  1n,
  2n,
  127n,
  0x80000000n,
  0xffffffffn,
  1n << 32n,
  1234567890123456789n,
  1n << 63n,
  -1n,
  -2n,
  -128n,
];

describe('64-bit integer', () => {
  it('agrees with exact arithmetic', () => {
    for (const a of samples.map(unsigned)) {
      const value = fromBits(a);
      const signed = BigInt.asIntN(64, a);
      expect(value.toString()).toBe(String(a));
      // Here the high half counts as signed: for -1 the sum is -4294967296 + 4294967295.
      expect(value.toNumber()).toBe(Number(signed));
      expect(bitsOf(long.fromString(String(a)))).toBe(a);
      expect(bitsOf(long.parselong(`0x${a.toString(16)}`))).toBe(a);
      // Values beyond 32 bits come in capitals and smaller ones in small letters, so the case is
      // levelled first.
      expect(value.toString(36).toLowerCase()).toBe(a.toString(36));
      // JavaScript takes shift counts modulo 32, so 0 and counts from 32 up need branches of their
      // own.
      for (const bits of [0, 1, 7, 31, 32, 33, 63]) {
        expect(bitsOf(value.shiftLeft(bits))).toBe(unsigned(a << BigInt(bits)));
        expect(bitsOf(value.shiftRight(bits))).toBe(unsigned(signed >> BigInt(bits)));
        expect(bitsOf(value.shiftRightNo(bits))).toBe(a >> BigInt(bits));
      }
      for (const b of samples.map(unsigned)) {
        const other = fromBits(b);
        expect(long.compare(value, other)).toBe(a < b ? -1 : a > b ? 1 : 0);
        expect(bitsOf(value.xor(other))).toBe(a ^ b);
        expect(value.equal(other)).toBe(a === b);
      }
      const buffer = new ByteBuffer();
      ByteArrayUtil.writeLong(buffer, value);
      buffer.position = 0;
      // The raw varint still holds the zigzag form, which has to be undone before comparing.
      expect(ByteArrayUtil.decodeZigZag64(ByteArrayUtil.readRawVarint64(buffer))).toEqual(value);
    }
  });

  it.each([
    ['00012', '12'],
    ['12.9', '12'],
    ['-5', '5'],
    ['', '0'],
    ['none', '0'],
    [undefined, '0'],
  ])('takes the text %o for %s', (text, value) => expect(long.fromString(text).toString()).toBe(value));

  it('shares the commonest values and knows missing ones', () => {
    expect([long.create(), long.fromNumber(1), long.fromNumber(-1)]).toEqual([long.ZERO, long.ONE, long.SIGN]);
    // Asks for the shared object itself, not just an equal one.
    expect(long.fromNumber(-1)).toBe(long.SIGN);
    // A missing value gives -1 on either side, so swapping the arguments does not turn the sign.
    expect(long.compare(null, long.ONE)).toBe(-1);
    expect(long.indexOf([long.ONE, long.fromNumber(70)], long.fromNumber(70))).toBe(1);
    expect(long.indexOf([long.ONE], null)).toBe(-1);
    expect(long.fromNumber(-5).toNumber()).toBe(-5);
    expect(() => long.ONE.toString(37)).toThrow(RangeError);
  });
});
