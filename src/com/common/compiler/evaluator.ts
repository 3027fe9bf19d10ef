/*
 * Turns a formula's tree into nested closures, so that evaluating it means calling one function
 * with the scope. `evaluatorOf` picks a builder by the node's priority level, and the builder asks
 * for the evaluators of the operands in turn. Targets of "++", "--" and assignments stay nodes,
 * because storing needs `setValue` to look at their form. A failed member access or call leaves
 * its reason through `fail` and counts as null, and evaluation goes on.
 */
import type { ExpressionData, Scope } from './ExpressionData';
import { add, fail, operators } from './operators';
import { getMember, isNone, toNumber, toText } from './values';

/** A node turned into a function, so that a repeated evaluation decides nothing anew. */
export type Evaluator = (scope: Scope) => unknown;

export function evaluatorOf(node: ExpressionData): Evaluator {
  switch (node.priority) {
    case 1:
      return valueForms[node.ops[0]](node.factors);
    case 2:
      return postfix(node);
    case 3:
      return prefix(node);
    case 14:
      return conditional(node);
    case 15:
      return assignment(node);
    // Levels 4 to 13 and 16, whose operators stand between two operands and are looked up in
    // `operators`.
    default:
      return operation(node);
  }
}

function evaluatorsOf(nodes: unknown): Evaluator[] {
  return (nodes as ExpressionData[]).map(evaluatorOf);
}

const valueForms: Record<string, (factors: any[]) => Evaluator> = {
  // A node without factors, which the grammar makes for a gap in a list, gives undefined here.
  literal([value]) {
    return () => value;
  },
  iden([name]) {
    // A scope is a plain record, so that only the names which every object has need a closer look.
    if (name in Object.prototype) return (scope) => (Object.hasOwn(scope, name) ? scope[name] : undefined);
    return (scope) => scope[name];
  },
  object(factors) {
    // Keys and nodes alternate: {a: 1, b: 2} has the factors "a", node, "b", node, so even
    // positions are keys and odd ones values.
    const keys = factors.filter((_, i) => i % 2 === 0);
    const values = evaluatorsOf(factors.filter((_, i) => i % 2 === 1));
    return (scope) => {
      // Without a prototype, a key such as "__proto__" becomes an ordinary entry. Of two equal
      // keys the later one wins.
      const record = Object.create(null);
      for (const [i, key] of keys.entries()) record[key] = values[i](scope);
      return record;
    };
  },
  array(factors) {
    const elements = evaluatorsOf(factors);
    return (scope) => elements.map((element) => element(scope));
  },
  call: chain,
};

/** Goes from a value over its members and their calls. */
export function chain([base, ...factors]: any[]): Evaluator {
  // `setValue` passes the factors without the last one, so a base with no steps has to work too;
  // it gives the base's own value.
  const start = evaluatorOf(base);
  const steps = factors.map((factor) => {
    if (Array.isArray(factor)) return { call: caller(evaluatorsOf(factor)), keyOf: null };
    return { call: null, keyOf: typeof factor === 'string' ? () => factor : evaluatorOf(factor) };
  });
  return (scope) => {
    let value = start(scope);
    let holder: unknown;
    let key: unknown;
    for (let i = 0; i < steps.length; i++) {
      const { call, keyOf } = steps[i];
      if (keyOf) {
        key = keyOf(scope);
        // The key is already evaluated here, but the steps behind it are dropped together with
        // their arguments.
        if (isNone(value)) return noMember(key, value);
        // The object a member was read from becomes `this` of the call behind it: in a.b(1), b
        // runs with a as its holder.
        holder = value;
        value = getMember(value, key);
      } else {
        // Ends the chain before the arguments are evaluated. A value such as 5 gets them evaluated
        // first and then fails in `caller`.
        if (isNone(value)) return noFunction(key);
        value = call(value, holder, key, scope);
      }
    }
    return value;
  };
}

/** Calls what a chain has come to, `key` being the last member on the way. */
type Caller = (target: unknown, holder: unknown, key: unknown, scope: Scope) => unknown;

/** Most calls pass one or two values, which take a fifth of the time without a list. */
function caller(values: Evaluator[]): Caller {
  const [getFirst, getSecond] = values;
  switch (values.length) {
    case 1:
      return (target, holder, key, scope) => {
        const first = getFirst(scope);
        return typeof target === 'function' ? target.call(holder, first) : noFunction(key);
      };
    case 2:
      return (target, holder, key, scope) => {
        const first = getFirst(scope);
        const second = getSecond(scope);
        return typeof target === 'function' ? target.call(holder, first, second) : noFunction(key);
      };
    default:
      return (target, holder, key, scope) => {
        const all = values.map((value) => value(scope));
        return typeof target === 'function' ? target.apply(holder, all) : noFunction(key);
      };
  }
}

function noFunction(key: unknown): null {
  return fail(`${toText(key)} is not a function.`);
}

export function noMember(key: unknown, holder: null | undefined): null {
  return fail(`Cannot read property "${toText(key)}" of ${holder}.`);
}

function postfix(node: ExpressionData): Evaluator {
  const [operand] = node.factors as ExpressionData[];
  const next = node.ops[0] === '++' ? (old: unknown) => add(old, 1) : (old: unknown) => toNumber(old) - 1;
  // The closure holds on to the node and its operand, so the tree must not go back to the pool
  // while this evaluator is in use.
  return (scope) => {
    const old = operand.execute(scope);
    node.setValue(operand, next(old), scope);
    return old;
  };
}

const prefixes: Record<string, (value: any) => unknown> = {
  '+': (value) => value,
  '-': (value) => -toNumber(value),
  '!': (value) => !value,
  '~': (value) => ~toNumber(value),
  delete: (value) => value,
  typeof: (value) => typeof value,
  void: () => undefined,
};

function prefix(node: ExpressionData): Evaluator {
  const [operator] = node.ops;
  const [operand] = node.factors as ExpressionData[];
  if (operator === '++' || operator === '--') {
    const change = operator === '++' ? 1 : -1;
    return (scope) => {
      const value = toNumber(operand.execute(scope)) + change;
      node.setValue(operand, value, scope);
      return value;
    };
  }
  const apply = prefixes[operator];
  const value = evaluatorOf(operand);
  return (scope) => apply(value(scope));
}

function conditional({ factors }: ExpressionData): Evaluator {
  const [condition, yes, no] = evaluatorsOf(factors);
  // Only the chosen branch is evaluated, so an assignment or call in the other one has no effect.
  return (scope) => (condition(scope) ? yes(scope) : no(scope));
}

/** A chain such as "a = b += 3", from the right. */
function assignment(node: ExpressionData): Evaluator {
  const { ops } = node;
  const targets = node.factors as ExpressionData[];
  const last = evaluatorOf(targets[ops.length]);
  // There is one factor more than operators. For a = b += 3 with b at 4, `last` gives 3, "+="
  // makes it 4 + 3 = 7 and stores it in b, then "=" stores the same 7 in a.
  return (scope) => {
    let value = last(scope);
    for (let i = ops.length - 1; i >= 0; i--) {
      if (ops[i] !== '=') value = node.calculate(targets[i].execute(scope), value, ops[i].slice(0, -1));
      // A target that names no place, as in 5 = 3, stores nothing, yet the value still passes on
      // to the left.
      node.setValue(targets[i], value, scope);
    }
    return value;
  };
}

/** Operators of one level, from the left. Both sides are always evaluated, those of "&&" and "||" too. */
function operation({ ops, factors }: ExpressionData): Evaluator {
  const [first, ...rest] = evaluatorsOf(factors);
  // Folds to the left while building: 10 - 3 - 2 becomes a closure for 10 - 3 inside one that
  // takes 2 away, which gives 5.
  return ops.reduce((left, operator, i) => {
    const apply = operators[operator];
    const right = rest[i];
    return (scope) => apply(left(scope), right(scope));
  }, first);
}
