import type { Language } from './languages';

/** Characters and the wide marks between them. */
const chinese = /[\p{Script=Han}\u3000-\u303f\uff00-\uffef]/u;
/** Signs that join several values in one text, such as "1_普通". */
const joints = /([_,:|;])/;

/** Puts a language's words in place of the Chinese ones, and notes those that it has to borrow or lacks. */
export class Translator {
  readonly missing = new Set<string>();
  /** How many texts there were. */
  readonly texts = new Set<string>();

  constructor(private readonly language: Language) {}

  /** Every text in a value, however deep it stands. */
  translate<T>(value: T): T {
    if (typeof value === 'string') return this.word(value) as T;
    if (Array.isArray(value)) return value.map((entry) => this.translate(entry)) as T;
    if (typeof value !== 'object' || !value) return value;
    return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, this.translate(entry)])) as T;
  }

  private word(text: string): string {
    if (!chinese.test(text)) return text;
    const parts = text.split(joints);
    if (!this.knows(text) && parts.length > 1 && parts.every((part) => !chinese.test(part) || this.knows(part))) {
      return parts.map((part) => this.word(part)).join('');
    }
    const { words, standIn } = this.language;
    this.texts.add(text);
    if (!Object.hasOwn(words, text)) this.missing.add(text);
    return words[text] ?? standIn?.[text] ?? text;
  }

  private knows(text: string): boolean {
    const { words, standIn } = this.language;
    return Object.hasOwn(words, text) || (standIn !== undefined && Object.hasOwn(standIn, text));
  }
}
