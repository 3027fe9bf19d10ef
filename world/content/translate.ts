import type { Language, Words } from './languages';
import { choose, inEnglish, mapTexts } from './say';

/** Characters and the wide marks between them. */
const chinese = /[\p{Script=Han}\u3000-\u303f\uff00-\uffef]/u;

/** Puts a language's words in place of the Chinese ones, and notes those that it has to borrow or lacks. */
export class Translator {
  readonly missing = new Set<string>();
  /** How many texts there were. */
  readonly texts = new Set<string>();

  /** `english` is for the texts that do not bring their own, as those of layouts cannot. */
  constructor(
    private readonly language: Language,
    private readonly english: Words,
  ) {}

  /** Every text in a value, however deep it stands. */
  translate<T>(value: T): T {
    return mapTexts(value, (text) => {
      if (!chinese.test(text) && !text.includes('⟦')) return text;
      if (!text.includes('⟦')) return this.word(text, this.english[text]);
      if (chinese.test(inEnglish(text))) this.missing.add(text);
      return choose(text, (word, english) => this.word(word, english));
    });
  }

  private word(text: string, english: string | undefined): string {
    const { code, words, borrowsEnglish } = this.language;
    const own = code === 'en' ? (english ?? words[text]) : words[text];
    this.texts.add(text);
    if (own === undefined) this.missing.add(text);
    return own ?? (borrowsEnglish ? english : undefined) ?? text;
  }
}
