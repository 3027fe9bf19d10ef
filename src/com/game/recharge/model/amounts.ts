/** The amounts of "key:amount|key:amount", as products name their prices and diamonds. */
export function amountsOf(entries: string): string[] {
  return entries.split('|').map((entry) => entry.split(':')[1] ?? '');
}

/** One of these amounts; a place outside the list gives the nearest. */
export function amountAt(entries: string, index: number): string {
  const amounts = amountsOf(entries);
  return amounts[Math.max(0, Math.min(index, amounts.length - 1))];
}
