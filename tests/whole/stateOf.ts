import { long } from 'com/common/connect/utils/long';
import { Handler, Node, singles } from 'engine';

const DEEPEST = 8;

/** The data of all models, each value by its path: "ArenaModel.ranks.0.name". Of maps the size does not count. */
export function stateOfModels(): Map<string, string> {
  const values = new Map<string, string>();
  const instances = new Set(singles().values());

  const note = (path: string, value: unknown, above: readonly unknown[]) => {
    if (value === undefined || typeof value === 'function') return;
    if (value === null || typeof value !== 'object' || value instanceof long)
      return void values.set(path, String(value));
    if (value instanceof Node || value instanceof Handler || above.includes(value) || above.length > DEEPEST) return;
    if (above.length > 0 && instances.has(value)) return;
    if (Array.isArray(value)) values.set(`${path}.length`, String(value.length));
    const entries = value instanceof Map ? value : Object.entries(value instanceof Set ? [...value] : value);
    for (const [name, entry] of entries) if (name !== '$events') note(`${path}.${name}`, entry, [...above, value]);
  };
  for (const [{ name }, instance] of singles()) if (/Model$|^UserObj$/.test(name)) note(name, instance, []);
  return values;
}
