const named = new Set<string>();

/** Hears every call that met a gap; the developer console tells what a command still lacks. */
export const gaps = { met: null as ((name: string) => void) | null };

/** Stands for a call whose feature is still to come: tells its name once and gives nothing. */
export function pending(name: string): any {
  gaps.met?.(name);
  if (named.has(name)) return undefined;
  named.add(name);
  console.info(`not built yet: ${name}`);
}
