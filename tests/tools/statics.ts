/**
 * Takes a snapshot of static fields and returns a function that puts it back. Each field gets its
 * old value again, and then arrays, maps, sets and plain objects are refilled in place, so that
 * other holders of the same object see the old content too.
 */
type Holder = Record<string, unknown>;

/** Notes the static fields of the classes in these files. Gives the way back to that state, one level deep. */
export function rememberStatics(files: readonly object[]): () => void {
  const classes = files.flatMap(Object.values).filter((value): value is Holder => typeof value === 'function');
  const steps = classes.flatMap((Class) =>
    Object.entries(Object.getOwnPropertyDescriptors(Class))
      .filter(([, { enumerable, writable }]) => enumerable && writable)
      .map(([name, { value }]) => {
        const refill = rememberContent(value);
        return () => {
          Class[name] = value;
          refill?.();
        };
      }),
  );
  return () => {
    for (const step of steps) step();
  };
}

function rememberContent(value: unknown): (() => void) | undefined {
  if (!value || typeof value !== 'object' || Object.isFrozen(value)) return undefined;
  if (Array.isArray(value)) {
    const items = [...value];
    return () => value.splice(0, value.length, ...items);
  }
  if (value instanceof Map || value instanceof Set) {
    // A set's entries are pairs of the same value, so one loop serves both kinds.
    const entries = [...value.entries()];
    return () => {
      value.clear();
      for (const [key, item] of entries) value instanceof Map ? value.set(key, item) : value.add(item);
    };
  }
  // Instances of classes get only their reference back, not their content.
  if (value.constructor !== Object) return undefined;
  const fields = Object.getOwnPropertyDescriptors(value);
  return () => {
    for (const name of Object.keys(value)) if (!(name in fields)) Reflect.deleteProperty(value, name);
    Object.defineProperties(value, fields);
  };
}
