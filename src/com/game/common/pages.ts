/** No list of the server is longer. An entry far beyond would leave so many holes that walking the list freezes the game. */
const MOST_PLACES = 100_000;

/** Writes a page into a list whose first place is 1. Absent entries and pages that have not arrived stay holes. */
export function writePage<T>(list: T[], begin: number, page: readonly (T | null)[]) {
  if (begin > MOST_PLACES) return;
  for (const [i, entry] of page.entries()) if (entry) list[begin - 1 + i] = entry;
}
