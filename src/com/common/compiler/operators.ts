/*
 * Holds what each two-sided operator does with two values that are already evaluated. Both the
 * evaluators and `calculate` look the functions up by their sign. Arithmetic converts through
 * `toNumber`, so null counts as 0 and undefined, lists and records as NaN. What cannot be done
 * goes to `fail`, which gives null as the result.
 */
import { Compiler } from './Compiler';
import { hasMember, isNone, longest, toNumber, toText } from './values';

type Operator = (left: any, right: any) => unknown;

/** Evaluation goes on after an error; the first one is told. */
export function fail(reason: string): null {
  Compiler.error ??= reason;
  return null;
}

export function add(left: unknown, right: unknown): unknown {
  if (typeof left === 'number' && typeof right === 'number') return left + right;
  // Without a text on either side both become numbers: true + 1 is 2, whereas "1" + 2 is the text
  // "12".
  if (typeof left !== 'string' && typeof right !== 'string') return toNumber(left) + toNumber(right);
  const text = toText(left) + toText(right);
  // Doubling a single character passes at 65536 and is refused at 131072.
  return text.length > longest ? fail(`Text longer than ${longest} characters.`) : text;
}

function equals(left: unknown, right: unknown): boolean {
  // Null and undefined equal each other and nothing else. Without this line null == 0 would hold,
  // as `toNumber` makes null 0.
  if (isNone(left) || isNone(right)) return isNone(left) && isNone(right);
  return typeof left === typeof right ? left === right : toNumber(left) === toNumber(right);
}

/** Two texts compare as such, anything else as numbers. */
function comparison(compare: (left: any, right: any) => boolean): Operator {
  // "10" < "9" holds as text, "10" < 9 does not. NaN makes all four comparisons false.
  return (left, right) =>
    typeof left === 'string' && typeof right === 'string'
      ? compare(left, right)
      : compare(toNumber(left), toNumber(right));
}

function isInstance(left: unknown, type: any): boolean | null {
  // An arrow function has no prototype, and `instanceof` could throw on it.
  const isType = typeof type === 'function' && typeof type.prototype === 'object';
  return isType ? left instanceof type : fail('Expecting a type after instanceof.');
}

/**
 * An operator added to a level in `ExprPriority` needs an entry here; an assignment is looked up
 * without its final "=".
 */
export const operators: Record<string, Operator> = {
  '*': (left, right) => toNumber(left) * toNumber(right),
  '/': (left, right) => toNumber(left) / toNumber(right),
  '%': (left, right) => toNumber(left) % toNumber(right),
  '+': add,
  '-': (left, right) => toNumber(left) - toNumber(right),
  '<<': (left, right) => toNumber(left) << toNumber(right),
  '>>': (left, right) => toNumber(left) >> toNumber(right),
  '>>>': (left, right) => toNumber(left) >>> toNumber(right),
  '<': comparison((left, right) => left < right),
  '>': comparison((left, right) => left > right),
  '<=': comparison((left, right) => left <= right),
  '>=': comparison((left, right) => left >= right),
  as: (left) => left,
  in: (left, right) =>
    typeof right === 'object' && right !== null
      ? hasMember(right, left)
      : fail('Expecting a record or a list after in.'),
  instanceof: isInstance,
  is: isInstance,
  '==': equals,
  '!=': (left, right) => !equals(left, right),
  '===': (left, right) => left === right,
  '!==': (left, right) => left !== right,
  '&': (left, right) => toNumber(left) & toNumber(right),
  '^': (left, right) => toNumber(left) ^ toNumber(right),
  '|': (left, right) => toNumber(left) | toNumber(right),
  '&&': (left, right) => left && right,
  '||': (left, right) => left || right,
  ',': (_left, right) => right,
};
