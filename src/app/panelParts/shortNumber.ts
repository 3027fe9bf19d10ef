import { LangControl } from '../LangControl';
import { Params } from '../Params';

/** Numbers from `from` on are shown in this unit, with `digits` decimals unless the caller asks for some. */
interface Unit {
  from: number;
  textId: number;
  digits: number;
}

const byTenThousand: Unit[] = [
  { from: 1e12, textId: 40091, digits: 2 },
  { from: 1e8, textId: 40092, digits: 2 },
  { from: 1e4, textId: 40090, digits: 1 },
];
const byThousand: Unit[] = [
  { from: 1e12, textId: 40091, digits: 2 },
  { from: 1e9, textId: 40096, digits: 2 },
  { from: 1e6, textId: 40095, digits: 2 },
  { from: 1e3, textId: 40094, digits: 0 },
];
const unitsOf: Record<string, Unit[]> = {
  zh: byTenThousand,
  zh_gb: byTenThousand,
  zh_tw: byTenThousand,
  jp: byTenThousand,
  kr: byTenThousand,
  en: byThousand,
  vn: byThousand,
  td: byThousand,
};

/** 234567 → "23.45万", or "234.56 Thousand" in English. */
export function formatNum(value: number, keepZeros = false, digits = 2): string {
  return getTranNumber1(value, String(value).length > 12 && digits === 2 ? 1 : digits, keepZeros);
}

/** The same with as many decimals as asked for; `fixed` rounds in place of cutting off. */
export function getTranNumber1(value: number, digits = 0, keepZeros = false, fixed = false): string {
  const units = unitsOf[Params.Language];
  if (!units) return '';
  const unit = units.find(({ from }) => value >= from);
  if (!unit) return String(value);
  return LangControl.getI18(unit.textId, [getValue(value, unit.from, digits || unit.digits, keepZeros, fixed)]);
}

/** The value in a unit, its further decimals cut off and, unless kept, its final zeros too. */
export function getValue(value: number, unit: number, digits = 0, keepZeros = false, fixed = false): string {
  const quotient = value / unit;
  let text = quotient.toFixed(digits);
  if (!fixed) {
    const [whole, fraction] = String(quotient).split('.');
    text = fraction && digits > 0 ? `${whole}.${fraction.slice(0, digits).padEnd(digits, '0')}` : whole;
  }
  return keepZeros || !text.includes('.') ? text : text.replace(/\.?0+$/, '');
}
