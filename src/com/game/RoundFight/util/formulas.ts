import { Compiler } from 'com/common/compiler/Compiler';
import { complain } from './complain';

/**
 * The number that a formula stands for, 0 for an empty or faulty one. A text with a fighter's numbers written into it
 * hardly comes twice, and is better not kept.
 */
export function evaluate(formula: string, table: '技能' | 'buff', id: number, isKept = true): number {
  if (!formula) return 0;
  const value = Compiler.excute(formula, null, isKept);
  if (Number.isFinite(value)) return value;
  complain(`${table}${id}的公式无法计算，按0处理`);
  return 0;
}
