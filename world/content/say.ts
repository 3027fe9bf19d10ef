const said = /⟦([^⟦¦⟧]*)¦([^⟦¦⟧]*)⟧/g;

/**
 * A text in Chinese and English. Both travel in one string, so it can stand in a row, a list or a longer text, and two
 * features may translate the same word differently. The build keeps the half that each language needs.
 */
export const say = (chinese: string, english: string) => `⟦${chinese}¦${english}⟧`;

/** Puts one language in place of every `say` in a text; those inside another come first. */
export function choose(text: string, pick: (chinese: string, english: string) => string): string {
  const chosen = text.replace(said, (_, chinese, english) => pick(chinese, english));
  return chosen === text ? text : choose(chosen, pick);
}

export const inChinese = (text: string) => choose(text, (chinese) => chinese);
export const inEnglish = (text: string) => choose(text, (_, english) => english);

/** A value with all its texts changed, however deep they stand. */
export function mapTexts<T>(value: T, change: (text: string) => string): T {
  if (typeof value === 'string') return change(value) as T;
  if (Array.isArray(value)) return value.map((entry) => mapTexts(entry, change)) as T;
  if (typeof value !== 'object' || !value) return value;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, mapTexts(entry, change)])) as T;
}
