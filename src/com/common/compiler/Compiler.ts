import { ExpressionData, type Scope } from './ExpressionData';
import { LexicalData } from './LexicalData';
import { isRecord } from './values';

const words = (text: string): ReadonlySet<unknown> => new Set(text.split(' '));

/** Evaluates formulas from tables. All that a formula can reach is its scope. */
export class Compiler {
  /** What went wrong in the latest evaluation. */
  static error: string | null = null;
  /** The formulas that are kept, by their text. */
  static readonly scriptDic = new Map<string, ExpressionData>();

  static readonly keyArr = words(
    'as do if in is for NaN new try use var case each else null this true void with break catch class const false ' +
      'final super throw while delete import native public return static switch typeof default dynamic extends ' +
      'finally package private continue function internal override interface protected undefined implements instanceof',
  );
  /** The keywords that stand for values. */
  static readonly keyIdenData = new Map<unknown, unknown>([
    ['true', true],
    ['false', false],
    ['undefined', undefined],
    ['null', null],
    ['NaN', Number.NaN],
  ]);
  /** The keywords that may name a member. */
  static readonly canUseKey = words(
    'default delete dynamic each final internal NaN native override private protected public static undefined',
  );
  /** Functions that every scope has under their own names too. */
  static readonly mathProps = ['max', 'min', 'random', 'floor'] as const;

  /** What the formulas without a scope came to: most are numbers alone, with a level written into them. */
  private static readonly fixedValues = new Map<string, number>();

  /** The value of a formula, or null with the reason in `error`. Without `save` nothing of it is kept. */
  static excute(script: string | null | undefined, scope?: Scope | null, save = true): any {
    Compiler.error = null;
    if (!script) return null;
    const known = scope ? undefined : Compiler.fixedValues.get(script);
    if (known !== undefined) return known;
    try {
      const tree = Compiler.scriptDic.get(script) ?? Compiler.compile(script, save);
      if (!tree) return null;
      const value = tree.execute(Compiler.createParam(scope));
      if (!save && Compiler.scriptDic.get(script) !== tree) tree.recove();
      if (Compiler.error !== null) return null;
      if (!scope && save && typeof value === 'number' && !canVary.test(script)) Compiler.fixedValues.set(script, value);
      return value;
    } catch (error) {
      // A function of the scope failed, or the formula asked for more than there is.
      Compiler.error ??= String(error);
      return null;
    }
  }

  /** Cuts a formula into tokens. */
  static lexicalAnalysis(script: string, lexical: LexicalData) {
    lexeme.lastIndex = 0;
    while (lexeme.lastIndex < script.length) {
      const at = lexeme.lastIndex;
      const groups = lexeme.exec(script)?.groups;
      if (!groups || groups.hex === '0x') {
        Compiler.error = `Illegal identifier: "${groups ? '0x' : script[at]}".`;
        return;
      }
      const { word, hex, number, text, double, single, mark } = groups;
      if (mark || Compiler.keyArr.has(word)) lexical.tokens.push(mark ?? word);
      else if (word) lexical.addIden(word);
      else if (hex) lexical.addLiteral(Number.parseInt(hex, 16));
      else if (number) lexical.addLiteral(Number.parseFloat(number));
      else if (text) lexical.addLiteral(double ?? escapeQuotes(single));
    }
  }

  static syntaxAnalysis(lexical: LexicalData): ExpressionData | null {
    return ExpressionData.create(lexical);
  }

  /** Gives a scope the math library, but for what it has under the same names. What is no open record is copied. */
  static createParam(scope?: Scope | null): Scope {
    if (scope?.Math && scope.max && scope.min && scope.random && scope.floor) return scope;
    const isOpen = isRecord(scope) && Object.isExtensible(scope);
    const full: Scope = isOpen ? (scope as Scope) : Object.assign(Object.create(null), scope);
    if (!Object.hasOwn(full, 'Math')) full.Math = createMath();
    for (const name of Compiler.mathProps) if (!Object.hasOwn(full, name)) full[name] = Math[name];
    return full;
  }

  private static compile(script: string, save: boolean): ExpressionData | null {
    const lexical = LexicalData.create();
    Compiler.lexicalAnalysis(script, lexical);
    const tree = Compiler.error === null ? Compiler.syntaxAnalysis(lexical) : null;
    lexical.recove();
    if (tree && save) Compiler.scriptDic.set(script, tree);
    return tree;
  }
}

/** Draws a random number, or may do so under a name put together. */
const canVary = /random|\[/;

const mathMembers = [
  ...(['abs', 'acos', 'asin', 'atan', 'atan2', 'ceil', 'cos', 'exp', 'floor', 'log', 'max', 'min', 'pow'] as const),
  ...(['random', 'round', 'sin', 'sqrt', 'tan'] as const),
  ...(['E', 'LN2', 'LN10', 'LOG2E', 'LOG10E', 'PI', 'SQRT1_2', 'SQRT2'] as const),
];

/** A copy, since formulas can store into it. */
function createMath(): Scope {
  const library: Scope = Object.create(null);
  for (const name of mathMembers) library[name] = Math[name];
  return library;
}

const patterns = {
  blank: /\s+|\/\*[^]*?(?:\*\/|$)|\/\/[^\r\n]*/,
  word: /[A-Za-z_$][\w$]*/,
  hex: /0x[\da-fA-F]*/,
  // One point and one exponent in either order; the conversion drops what does not make a number.
  number: /\d+(?:\.\d*(?:[eE][+-]?\d*)?|[eE][+-]?\d*(?:\.\d*)?)?|\.\d+(?:[eE][+-]?\d*)?/,
  // Without a closing quote the rest of the formula belongs to the text.
  text: /"(?<double>(?:[^"\\]+|\\[^]?)*)"?|'(?<single>(?:[^'\\]+|\\[^]?)*)'?/,
  mark: />>>=|>>>|>>=|!==|<<=|===|&&=|\|\|=|\.\.\.|\+\+|--|[-+*/%<>=!&^|]=|<<|>>|&&|\|\||::|\.\.|[-+~!*/%<>=&^|?:,[\]{}()@;\\.]/,
};
const lexeme = new RegExp(
  Object.entries(patterns)
    .map(([name, { source }]) => `(?<${name}>${source})`)
    .join('|'),
  'y',
);

/** Escapes stay as they are written; a bare double quote gets one. */
function escapeQuotes(text: string): string {
  return text.replace(/\\[^]?|"/g, (found) => (found === '"' ? '\\"' : found));
}
