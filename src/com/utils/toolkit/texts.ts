import { LangType } from 'com/lan/LangType';
import { HtmlTextUtil } from '../HtmlTextUtil';
import { halveQuotes } from '../quotes';

export function strWithColor(text: string, color: string): string {
  return HtmlTextUtil.color(text, color);
}

/** What parts words: nothing in Chinese and English texts, which bring their own. */
export function blankSpace(isHtml = true): string {
  if (LangType.checkShowType(2)) return '';
  return isHtml ? '&nbsp;' : ' ';
}

export function deleteDQ(text: string): string {
  return halveQuotes(text);
}

/** Without a quote at the very end, and with single ones for double ones. */
export function deleteDoubleQuotes<T extends string | null | undefined>(text: T): T | string {
  return text ? halveQuotes(text.endsWith('"') ? text.slice(0, -1) : text) : text;
}

/** Writes a piece over the text from an index on. */
export function replaceAt(text: string, index: number, piece: string): string {
  return text.slice(0, index) + piece + text.slice(index + piece.length);
}

export function toCsv(columns: readonly string[], rows: readonly Record<string, unknown>[]): string {
  const lines = rows.map((row) => columns.map((column) => csvCell(row[column])).join(','));
  return [columns.join(','), ...lines].map((line) => `${line}\n`).join('');
}

function csvCell(value: unknown): string {
  const text = String(value ?? '');
  return /[\n\r,"]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}
