import { Params } from 'app';
import { long } from 'com/common/connect/utils/long';
import { Lan } from './Lan';

/** From a number up it is shown divided by that number, inside a unit text. */
type Step = readonly [from: number, unitText: number, decimals: number];

const largeUnits: readonly Step[] = [
  [1e12, 13257, 2],
  [1e8, 13261, 2],
  [1e4, 13260, 1],
];
const smallUnits: readonly Step[] = [
  [1e12, 13257, 2],
  [1e9, 13256, 2],
  [1e6, 13255, 2],
  [1e3, 13254, 1],
];
const unitsOf: Record<string, readonly Step[]> = {
  zh: largeUnits,
  zh_gb: largeUnits,
  zh_tw: largeUnits,
  jp: largeUnits,
  kr: largeUnits,
  en: smallUnits,
  vn: smallUnits,
  td: smallUnits,
};

type Value = number | string | long;

/** Numbers as the player's language writes them. */
export class LanUtil {
  /** A short number, such as 1.5 in the text for ten thousands. */
  static getTranNumber(value: Value, decimals = 0, keepZeros = false, fixed = false): string {
    const units = unitsOf[Params.Language];
    if (!units) return '';
    const whole = wholeOf(value);
    const step = units.find(([from]) => whole >= from);
    if (!step) return String(whole);
    const [divisor, unitText, usualDecimals] = step;
    return Lan.getLan(unitText, [
      LanUtil.getValue(whole, divisor, decimals > 0 ? decimals : usualDecimals, keepZeros, fixed),
    ]);
  }

  /** The quotient, its decimals cut off or, when `fixed`, rounded. */
  static getValue(value: Value, divisor: number, decimals = 0, keepZeros = false, fixed = false): string {
    const quotient = wholeOf(value) / divisor;
    let text = fixed ? quotient.toFixed(decimals) : String(quotient);
    const point = text.indexOf('.');
    if (point < 0) return text;
    if (!fixed && decimals > 0) text = text.slice(0, point + 1 + decimals).padEnd(point + 1 + decimals, '0');
    return keepZeros ? text : text.replace(/\.?0+$/, '');
  }

  /** 7,654,321 */
  static getCommaNumber(value: Value): string {
    return String(wholeOf(value)).replace(/\B(?=(\d{3})+$)/g, ',');
  }
}

function wholeOf(value: Value): number {
  if (value instanceof long) return value.toNumber();
  return (typeof value === 'number' ? Math.trunc(value) : Number.parseInt(value, 10)) || 0;
}
