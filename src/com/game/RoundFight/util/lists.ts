/** Takes out the first occurrence. False when there is none. */
export function remove<T>(list: T[], item: T): boolean {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
  return at >= 0;
}

/** Visits a list that the visits may change: on behind the item, or at its place when it has left. */
export function walk<T>(list: readonly T[], visit: (item: T) => void) {
  for (let at = 0; at < list.length; ) {
    const item = list[at];
    visit(item);
    const now = list[at] === item ? at : list.indexOf(item);
    if (now >= 0) at = now + 1;
  }
}

/** Shuffles in place from the end, with a whole number from `draw` for each place but the first. */
export function shuffle<T>(list: T[], draw: () => number): T[] {
  for (let left = list.length; left > 1; left--) {
    const other = draw() % left;
    [list[left - 1], list[other]] = [list[other], list[left - 1]];
  }
  return list;
}
