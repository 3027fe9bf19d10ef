/** Takes out the first occurrence. False when there is none. */
export function remove<T>(list: T[], item: T): boolean {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
  return at >= 0;
}

/** Where a walk goes on when its visit to the item at `at` may have changed the list: behind it, or at its old place. */
export function nextPlace<T>(list: readonly T[], item: T, at: number): number {
  const now = list[at] === item ? at : list.indexOf(item);
  return now >= 0 ? now + 1 : at;
}

/** Shuffles in place from the end, with a whole number from `draw` for each place but the first. */
export function shuffle<T>(list: T[], draw: () => number): T[] {
  for (let left = list.length; left > 1; left--) {
    const other = draw() % left;
    [list[left - 1], list[other]] = [list[other], list[left - 1]];
  }
  return list;
}
