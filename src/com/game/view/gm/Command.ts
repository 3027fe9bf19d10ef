import { App } from 'app';

/** What a developer has typed. The command is found in any case; what follows keeps its own. */
export class CommandLine {
  readonly text: string;
  /** Parted by blanks; the first is the command. */
  readonly words: readonly string[];
  /** Parted by commas. */
  readonly items: readonly string[];
  /** The text in lower case. */
  readonly lower: string;

  /** Marks such as "!" may stand before a command. */
  constructor(typed: string) {
    this.text = typed.replace(/!\s*/g, '').trimEnd();
    this.words = this.text.split(' ');
    this.items = this.text.split(',');
    this.lower = this.text.toLowerCase();
  }

  /** Everything after the first word. */
  get rest(): string {
    return this.text.slice(this.words[0].length + 1);
  }
}

export interface Command {
  readonly match: (line: CommandLine) => boolean;
  readonly word: string;
  readonly run: (line: CommandLine) => unknown;
}
type Run = Command['run'];

/** The line is just this word. */
export function is(word: string, run: Run): Command {
  return { match: ({ lower }) => lower === word, word, run };
}

/** The same for a switch: the developer is told that it is set. */
export function isAndTells(word: string, run: Run): Command {
  return is(word, (line) => {
    run(line);
    App.alert2('ok');
  });
}

/** The word stands anywhere in the line, which has so many words after its first. */
export function has(word: string, run: Run, needed = 0): Command {
  return { match: ({ lower, words }) => lower.includes(word) && words.length > needed, word, run };
}

/** The word, a blank and an argument of this form. */
export function starts(word: string, form: RegExp, run: Run): Command {
  return {
    match: ({ lower }) => lower.startsWith(`${word} `) && form.test(lower.slice(word.length + 1)),
    word,
    run,
  };
}

export function firstWord(word: string, run: Run): Command {
  return { match: ({ words }) => words[0].toLowerCase() === word, word, run };
}

/** The line is a list of at least so many items, parted by commas, and begins with the word. */
export function firstItem(word: string, run: Run, needed = 1): Command {
  return { match: ({ items }) => items[0].toLowerCase() === word && items.length >= needed, word, run };
}

/** Forms of arguments. */
export const anything = /^[^]/;
export const digits = /^\d/;
export const onlyDigits = /^\d+$/;
export const fraction = /^[\d./]/;
export const name = /^\w/;

/** A number as typed; what is none counts as the default. */
export function toNumber(text = '', byDefault = 0): number {
  const number = Number.parseFloat(text);
  return Number.isFinite(number) ? number : byDefault;
}
export function toWhole(text = '', byDefault = 0): number {
  return Math.trunc(toNumber(text, byDefault));
}
