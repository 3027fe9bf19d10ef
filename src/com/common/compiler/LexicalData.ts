import { Compiler } from './Compiler';
import { PoolUtl } from './utils/PoolUtl';

const poolKey = 'ce.LexicalData';

/** A formula cut into tokens, and how far the parser has read them. */
export class LexicalData {
  index = 0;
  /** Operators, marks and keywords as they are; "literal" and "iden" with a number that tells which one. */
  tokens: (string | number)[] = [];
  literals: (number | string)[] = [];
  idens: string[] = [];
  isInPool = false;
  /** Levels of nesting at the read position. */
  depth = 0;

  static create(): LexicalData {
    return PoolUtl.create(LexicalData, poolKey);
  }

  /** The token at the read position; nothing at the end. */
  get token(): string | number | undefined {
    return this.tokens[this.index];
  }

  /** Moves past the token when it is this one. */
  take(token: string): boolean {
    if (this.token !== token) return false;
    this.index++;
    return true;
  }
  /** Moves past the token when it is one of these, and gives it. */
  takeOneOf(tokens: ReadonlySet<unknown>): string | undefined {
    return tokens.has(this.token) ? (this.tokens[this.index++] as string) : undefined;
  }

  addLiteral(value: number | string) {
    this.tokens.push('literal', this.literals.push(value) - 1);
  }
  addIden(name: string) {
    this.tokens.push('iden', this.idens.push(name) - 1);
  }

  getLiterals(): number | string | null {
    return this.take('literal') ? this.literals[this.tokens[this.index++] as number] : null;
  }
  /** A name, or a keyword that may be the name of a member. */
  getIdens(): string | null {
    if (this.take('iden')) return this.idens[this.tokens[this.index++] as number];
    return this.takeOneOf(Compiler.canUseKey) ?? null;
  }

  recove() {
    this.index = 0;
    this.depth = 0;
    this.tokens.length = 0;
    this.literals.length = 0;
    this.idens.length = 0;
    PoolUtl.recove(this, poolKey);
  }
}
