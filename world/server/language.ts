import type { IncomingMessage } from 'node:http';
import { inChinese, inEnglish, mapTexts } from '../content/say';

/** A file in this folder takes the place of the one of the same path for English pages. */
export const ENGLISH_FILES = 'en/';

/** The pages tell their language in a cookie (`pages/edition.js`). */
export function speaksEnglish({ headers }: IncomingMessage): boolean {
  return /(^|; )language=en(;|$)/.test(headers.cookie ?? '');
}

/** A value with every `say` in the language of the page that asks. */
export function inLanguageOf<T>(request: IncomingMessage, value: T): T {
  return mapTexts(value, speaksEnglish(request) ? inEnglish : inChinese);
}
