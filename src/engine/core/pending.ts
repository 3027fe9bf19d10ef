const named = new Set<string>();

/** Stands for a call whose feature is still to come: tells its name once and gives nothing. */
export function pending(name: string): any {
  if (named.has(name)) return undefined;
  named.add(name);
  console.info(`not built yet: ${name}`);
}
