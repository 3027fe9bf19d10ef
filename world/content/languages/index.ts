import { builtInTexts } from 'com/lan/builtInTexts';

/** Chinese texts to those of another language. */
export type Words = Readonly<Record<string, string>>;

export interface Language {
  code: string;
  words: Words;
  /** Speaks English where a word is missing; else the Chinese stays. */
  borrowsEnglish?: boolean;
  /** Languages without a word of their own, which get the same file. */
  alsoFor?: string[];
}

/** What the client says before it has this content, it says afterwards too. */
const builtIn = (code: string): Words =>
  Object.fromEntries(Object.entries(builtInTexts.zh).map(([id, text]) => [text, builtInTexts[code][id]]));

export const languages: Language[] = [
  { code: 'en', words: builtIn('en'), alsoFor: ['kr', 'jp'] },
  { code: 'zh_tw', words: builtIn('zh_tw') },
  { code: 'vn', words: builtIn('vn'), borrowsEnglish: true },
  { code: 'td', words: builtIn('td'), borrowsEnglish: true },
];
