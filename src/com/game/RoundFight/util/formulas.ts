import { Compiler } from 'com/common/compiler/Compiler';
import { complain } from './complain';

const MOST_KEPT = 1000;

/** Texts with the numbers of fighters written into them are without end, so the compiler must not keep them. */
const recentValues = new Map<string, number>();

/** The number that a formula stands for, 0 for an empty or faulty one. */
export function evaluate(formula: string, table: '技能' | 'buff', id: number): number {
  const known = formula ? recentValues.get(formula) : 0;
  if (known !== undefined) return known;
  const value = Compiler.excute(formula, null, false);
  if (!Number.isFinite(value)) {
    complain(`${table}${id}的公式无法计算，按0处理`);
    return 0;
  }
  if (recentValues.size >= MOST_KEPT) recentValues.clear();
  if (!formula.includes('random')) recentValues.set(formula, value);
  return value;
}
