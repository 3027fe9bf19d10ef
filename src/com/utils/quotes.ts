/** Spreadsheets double the quotes of a cell. */
export function halveQuotes(text: string): string {
  return text.replaceAll('""', '"');
}
