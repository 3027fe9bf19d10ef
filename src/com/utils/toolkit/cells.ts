import { Params } from 'app';

type Item = number | string | null;

/** What a config cell points to: nothing, one value, or a template whose "@" marks take the items behind it. */
export type Entry = Item | readonly Item[];

/** `Lan` brings the wording. This file must not import it: table rows, which need this file, load before the texts. */
export const messages = { badJson: (json: string) => json };

/** What empty cells give. All callers share them, so nobody may change them. */
export const s_emptyArray: unknown[] = [];
export const s_emptyObject = {};
export const s_emptyStr = '';

export function parseFormatIdx(value: Entry | undefined): string {
  if (!Array.isArray(value)) return String(value ?? '');
  const [template, ...items] = value as Item[];
  if (template === null || template === undefined) return '';
  if (items.length === 0) return String(template);
  let next = 0;
  const text = String(template).replaceAll('@', () => String(items[next++] ?? ''));
  return text + String(items[next] ?? '');
}

/** The whole number that a cell begins with; 0 for none. */
export function wholeNumber(cell: string | number | undefined): number {
  return Number.parseInt(String(cell), 10) || 0;
}

export function decodeJsonStr(text: string): any {
  const json = text.trim();
  try {
    return JSON.parse(json);
  } catch {
    throw new Error(messages.badJson(json));
  }
}

export function decodeJsonArray(value: Entry | undefined): any {
  return shared(isEmpty(value) ? s_emptyArray : decodeJsonStr(parseFormatIdx(value)));
}

export function decodeJsonObject(value: Entry | undefined): any {
  return shared(isEmpty(value) ? s_emptyObject : decodeJsonStr(parseFormatIdx(value)));
}

function isEmpty(value: Entry | undefined): boolean {
  return value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);
}

/** Every row with the same cell gets this very value, so a developer's client makes a write to it fail. */
function shared<T>(value: T): T {
  return Params.isDebugMode ? deepFreeze(value) : value;
}

function deepFreeze<T>(value: T): T {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(deepFreeze);
  }
  return value;
}
