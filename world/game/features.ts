import type { Feature } from './feature';

export type Features = ReadonlyMap<string, Feature>;

/**
 * What all others build on. The player's detail opens the main screen; after a reconnect clients go on when the box
 * comes, so all that its answers may have changed stands before it.
 */
const FIRST = ['profile', 'settings', 'bag', 'growth', 'equip', 'awakening', 'task', 'box'];
const FUNCTION_LIST = 'functions';

/** In the order in which they are told. */
export function inOrder(features: Features): Features {
  const ordered = new Map<string, Feature>();
  const place = (name: string, waiting: readonly string[]) => {
    const feature = features.get(name);
    if (!feature || ordered.has(name)) return;
    if (waiting.includes(name)) throw new Error(`Features wait for each other: ${[...waiting, name].join(', ')}`);
    for (const other of feature.after ?? []) place(other, [...waiting, name]);
    ordered.set(name, feature);
  };
  const names = [...features.keys()];
  const early = names.filter((name) => features.get(name)?.isEarly);
  for (const name of [...FIRST, ...early, FUNCTION_LIST, ...names]) place(name, []);
  return ordered;
}

/** The parts of all features as one record. */
export function joinParts<State>(features: Features, partsOf: (feature: Feature) => Partial<State> | undefined): State {
  const owners = new Map<string, string>();
  const entries = [...features].flatMap(([name, feature]) => {
    const parts = Object.entries(partsOf(feature) ?? {});
    for (const [part] of parts) {
      if (owners.has(part)) throw new Error(`The features ${owners.get(part)} and ${name} both have "${part}"`);
      owners.set(part, name);
    }
    return parts;
  });
  return Object.fromEntries(entries) as State;
}
