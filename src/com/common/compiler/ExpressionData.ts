import { chain, type Evaluator, evaluatorOf, noMember } from './evaluator';
import { parse, parseValue } from './grammar';
import type { LexicalData } from './LexicalData';
import { operators } from './operators';
import { PoolUtl } from './utils/PoolUtl';
import { isNone, setMember } from './values';

export type Scope = Record<string, unknown>;

const poolKey = 'ce.ExpressionData';

/**
 * A node of a formula's tree: what a rule of one priority level found.
 *
 * Level 1 has its form as the only operator: "literal" (the value), "iden" (the name), "object" (keys and nodes in
 * turn), "array" (nodes) or "call" (a node, then for each step a member's name, the node of a member's key or a list of
 * argument nodes). The other levels hold the operators between their operands; the conditional has none.
 */
export class ExpressionData {
  priority = 0;
  ops: string[] = [];
  factors: unknown[] = [];
  isInPool = false;
  private evaluator: Evaluator | null = null;

  /** The tree of the tokens from the read position on, as far as the operators of a level and those below reach. */
  static create(lexical: LexicalData, level = 16): ExpressionData | null {
    return parse(lexical, level);
  }
  /** A value with the members and calls behind it. */
  static getValueExpr(lexical: LexicalData): ExpressionData | null {
    return parseValue(lexical);
  }

  static make(priority: number, ops: string[], factors: unknown[]): ExpressionData {
    const node = PoolUtl.create(ExpressionData, poolKey);
    node.priority = priority;
    node.ops = ops;
    node.factors = factors;
    return node;
  }

  execute(scope: Scope): unknown {
    this.evaluator ??= evaluatorOf(this);
    return this.evaluator(scope);
  }

  /** Stores a value in the place that the target names; what names none takes none. */
  setValue(target: ExpressionData, value: unknown, scope: Scope) {
    const [form] = target.ops;
    const last = target.factors.at(-1);
    if (form === 'iden') setMember(scope, last, value);
    if (form !== 'call' || Array.isArray(last)) return;
    const holder = chain(target.factors.slice(0, -1))(scope);
    const key = last instanceof ExpressionData ? last.execute(scope) : last;
    if (isNone(holder)) noMember(key, holder);
    else setMember(holder, key, value);
  }

  calculate(left: unknown, right: unknown, operator: string): unknown {
    return operators[operator](left, right);
  }

  /** Gives the node and all below it back to the pool. */
  recove() {
    for (const factor of this.factors.flat()) if (factor instanceof ExpressionData) factor.recove();
    this.priority = 0;
    this.ops = [];
    this.factors = [];
    this.evaluator = null;
    PoolUtl.recove(this, poolKey);
  }
}
