import { ZkUtil } from 'com/utils/ZkUtil';

/** Values with a longer text are rounded to one decimal. */
const LONGEST_VALUE = 10;

/** Only where the factor stands first. */
export function withFactor(formula: string, factor: string, value: number): string {
  return formula.replace(factor, String(value));
}

/** 0 for a formula that fails or has no finite value. */
export function evaluate(formula: string): number {
  const value = Number(ZkUtil.eval(formula));
  return Number.isFinite(value) ? value : 0;
}

export function shortened(value: number): number {
  return String(value).length > LONGEST_VALUE ? Number(value.toFixed(1)) : value;
}
