/*
 * Builds the tree by recursive descent over the tokens, moving the read position of the shared
 * `LexicalData` as it goes. `parse` reads one operand and then lets each level from 4 up to the
 * wanted one extend it; brackets, arguments and branches call `parse` again. Null means failure
 * and travels up through the callers, with the reason in `Compiler.error`. Nodes come from the
 * pool through `ExpressionData.make`.
 */
import { Compiler } from './Compiler';
import { ExpressionData } from './ExpressionData';
import { ExprPriority } from './ExprPriority';
import type { LexicalData } from './LexicalData';

type Node = ExpressionData;

const { ops } = ExprPriority;
/** Far deeper than any formula of the tables, and far less than the stack bears. */
const deepest = 200;

/** Leaves the reason in `Compiler.error`; a rule around this one may replace it. */
function fail(reason: string): null {
  Compiler.error = reason;
  return null;
}

export function parse(lexical: LexicalData, level: number): Node | null {
  // Returns before the count goes up, so that it stays balanced. Below, the count comes down again
  // after a failure too.
  if (lexical.depth >= deepest) return fail(`Nested deeper than ${deepest} levels.`);
  lexical.depth++;
  let node = level === 1 ? parseValue(lexical) : level === 2 ? postfix(lexical) : prefix(lexical);
  // For 1 + 2 * 3, level 4 finds no operator behind the 1 and hands it on; level 5 takes "+" and
  // reads 2 * 3 as its right operand. A failed level ends the loop.
  for (let next = 4; node && next <= level; next++) {
    node = next === 14 ? conditional(node, lexical) : operation(node, lexical, next);
  }
  lexical.depth--;
  return node;
}

function postfix(lexical: LexicalData): Node | null {
  const operand = parseValue(lexical);
  const operator = operand && lexical.takeOneOf(ops[2]);
  return operator ? ExpressionData.make(2, [operator], [operand]) : operand;
}

/** Only "!!" and "~~" may stand in a row. */
function prefix(lexical: LexicalData): Node | null {
  const operator = lexical.takeOneOf(ops[3]);
  if (!operator) return postfix(lexical);
  const isRepeated = (operator === '!' || operator === '~') && lexical.token === operator;
  // Level 3 comes back to this rule for the second "!" of !!a. Level 2 accepts no prefix, so -!a
  // fails at the "!".
  const operand = parse(lexical, isRepeated ? 3 : 2);
  return operand ? ExpressionData.make(3, [operator], [operand]) : fail(`Expecting expression after "${operator}".`);
}

/** The operators of one level and what stands between them, behind a first operand. */
function operation(first: Node, lexical: LexicalData, level: number): Node | null {
  const operators: string[] = [];
  const operands = [first];
  for (;;) {
    const operator = lexical.takeOneOf(ops[level]);
    // With no operator of this level the operand passes through as it is, without a node around
    // it.
    if (!operator) return operators.length > 0 ? ExpressionData.make(level, operators, operands) : first;
    // One level lower, so that further operators of the same level are left to this loop: 10 - 3 -
    // 2 becomes one node with two operators and three operands.
    const operand = parse(lexical, level - 1);
    if (!operand) return fail(`Expecting expression after sign"${operator}".`);
    operators.push(operator);
    operands.push(operand);
  }
}

function conditional(condition: Node, lexical: LexicalData): Node | null {
  if (!lexical.take('?')) return condition;
  // Level 15 lets a branch hold an assignment or another conditional, so a ? b : c ? d : e groups
  // to the right. A comma ends the branch.
  const yes = parse(lexical, 15);
  if (!yes) return fail('Expecting expression after question mark"?".');
  if (!lexical.take(':')) return fail(`Expecting colon":" befor "${lexical.token}".`);
  const no = parse(lexical, 15);
  if (!no) return fail('Expecting expression after colon":".');
  return ExpressionData.make(14, [], [condition, yes, no]);
}

export function parseValue(lexical: LexicalData): Node | null {
  const base = plainValue(lexical);
  if (!base) return null;
  const factors: unknown[] = [base];
  for (;;) {
    const next = step(lexical);
    // Null is a failed step, undefined means that no step follows.
    if (next === null) return null;
    // A value without steps stays as it is, which keeps a lone name in the form "iden" that
    // `setValue` can store to. For a.b(1) the factors are the node of a, "b" and a list with the
    // node of 1.
    if (next === undefined) return factors.length > 1 ? ExpressionData.make(1, ['call'], factors) : base;
    factors.push(next);
  }
}

function plainValue(lexical: LexicalData): Node | null {
  const { token } = lexical;
  if (token === 'literal') return ExpressionData.make(1, ['literal'], [lexical.getLiterals()]);
  if (token === 'iden') return ExpressionData.make(1, ['iden'], [lexical.getIdens()]);
  if (lexical.take('(')) {
    const inner = parse(lexical, 16);
    // Brackets leave no node of their own. When the inner expression failed, its reason stands.
    return !inner || lexical.take(')') ? inner : fail(`Expecting rightbrace")" before ${lexical.token}.`);
  }
  if (lexical.take('{')) return record(lexical);
  if (lexical.take('[')) return list(lexical);
  if (!Compiler.keyIdenData.has(token)) return fail(`Grammatical structure error before "${token}".`);
  lexical.index++;
  return ExpressionData.make(1, ['literal'], [Compiler.keyIdenData.get(token)]);
}

function record(lexical: LexicalData): Node | null {
  const entries: unknown[] = [];
  while (lexical.token !== '}') {
    const key = lexical.token === 'iden' ? lexical.getIdens() : lexical.getLiterals();
    // Compared with null because 0 is a valid key as well.
    if (key === null) return fail(`Expecting identifier in Object befor "${lexical.token}".`);
    if (!lexical.take(':')) return fail(`Expecting colon ":" befor "${lexical.token}".`);
    const value = parse(lexical, 15);
    if (!value) return null;
    entries.push(key, value);
    // The loop looks for the closing brace again after a comma, so {a: 1,} is accepted.
    if (!lexical.take(',')) break;
  }
  if (!lexical.take('}')) return fail(`Expecting rightbrace"}" befor ${lexical.token}.`);
  return ExpressionData.make(1, ['object'], entries);
}

function list(lexical: LexicalData): Node | null {
  const elements: Node[] = [];
  while (lexical.token !== ']') {
    if (lexical.take(',')) {
      // A comma where an element should start is a gap: [1,,2] gets three elements, the middle one
      // undefined, while [1,] has just one.
      elements.push(ExpressionData.make(1, ['literal'], []));
      continue;
    }
    const element = parse(lexical, 15);
    if (!element) return null;
    elements.push(element);
    if (!lexical.take(',')) break;
  }
  if (!lexical.take(']')) return fail(`Expecting rightbrace"]" befor ${lexical.token}.`);
  return ExpressionData.make(1, ['array'], elements);
}

/** A member's name, the node of a member's key or the arguments of a call; undefined behind the last one. */
function step(lexical: LexicalData): string | Node | Node[] | null | undefined {
  if (lexical.take('.')) return lexical.getIdens() ?? fail('Expecting identifier after dot".".');
  if (lexical.take('[')) {
    const key = parse(lexical, 16);
    if (!key) return fail('Expecting expression after leftbrace"[".');
    return lexical.take(']') ? key : fail(`Expecting rightbreace"]" before "${lexical.token}".`);
  }
  return lexical.take('(') ? callArguments(lexical) : undefined;
}

function callArguments(lexical: LexicalData): Node[] | null {
  const found: Node[] = [];
  while (lexical.token !== ')') {
    const argument = parse(lexical, 15);
    // When the argument broke off right at the bracket, as in f(1 +), the inner reason is kept.
    // Anywhere else the loop ends and the missing bracket is reported in its place.
    if (!argument && lexical.token === ')') return null;
    if (!argument) break;
    found.push(argument);
    if (!lexical.take(',')) break;
  }
  return lexical.take(')') ? found : fail(`Expecting rightbreace")" before "${lexical.token}".`);
}
