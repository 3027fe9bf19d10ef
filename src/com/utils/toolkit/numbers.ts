import type { long } from 'com/common/connect/utils/long';
import { Lan } from 'com/lan/Lan';
import { LanUtil } from 'com/lan/LanUtil';

type Value = number | string | long;

// Names for the short form of a number; they differ in their decimals.

export function getBigIntegerStr(value: Value): string {
  return LanUtil.getTranNumber(value);
}

export function tranNumber(value: Value): string {
  return LanUtil.getTranNumber(value);
}

export function getTranNumber(value: Value, _digits?: unknown, keepZeros = false, isRounded = false): string {
  return LanUtil.getTranNumber(value, 1, keepZeros, isRounded);
}

export function getTranNumber1(value: Value, keepZeros = false, decimals = 1): string {
  return LanUtil.getTranNumber(value, decimals, keepZeros);
}

export function getTranNumber2(value: Value, decimals = 2): string {
  return LanUtil.getTranNumber(value, decimals);
}

/** 1.50 as 1.5 */
export function removeNumberZeros(text: string): string {
  return text.includes('.') ? text.replace(/\.?0+$/, '') : text;
}

/** Letters that the picture fonts have for the unit words, by text id. */
const unitLetters = [
  [13262, 'K'],
  [3100002, 'T'],
  [13265, 'B'],
  [10005, 'E'],
  [13263, 'M'],
  [10004, 'W'],
] as const;

/** A short number as the picture fonts write it: a letter in place of the unit word. */
export function getTransPicNumber(text: string): string {
  for (const [id, letter] of unitLetters) {
    const word = Lan.getLan(id);
    if (word && text.includes(word)) return text.slice(0, text.indexOf(word)) + letter;
  }
  return text;
}

type Whole = number | string;

/** The sum, as a text when it is too large for an exact number. */
export function plusBigInt(a: Whole, b: Whole): Whole {
  return typeof a === 'number' && typeof b === 'number' ? a + b : exact(toBigInt(a) + toBigInt(b));
}

export function minusBigInt(a: Whole, b: Whole): Whole {
  return typeof a === 'number' && typeof b === 'number' ? a - b : exact(toBigInt(a) - toBigInt(b));
}

function exact(value: bigint): Whole {
  return value <= 2n ** 53n ? Number(value) : String(value);
}

function toBigInt(value: Whole): bigint {
  return BigInt(typeof value === 'string' && /^\d+$/.test(value) ? value : Math.trunc(Number(value)) || 0);
}
