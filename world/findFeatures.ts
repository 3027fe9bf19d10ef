import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

export const featuresFolder = fileURLToPath(new URL('./features/', import.meta.url));

/** The path of a file such as "content.ts" in every feature that has one, in the order of the features' names. */
export function featureFiles(file: string): [feature: string, path: string][] {
  return readdirSync(featuresFolder)
    .sort()
    .map((feature): [string, string] => [feature, join(featuresFolder, feature, file)])
    .filter(([, path]) => existsSync(path));
}

/**
 * What that file of every feature exports by default. A module that awaits this at its top level must not be imported
 * by the files it finds, types aside: they would wait for each other.
 */
export async function findFeatures<T>(file: string): Promise<Map<string, T>> {
  const found = new Map<string, T>();
  // One after the other, so that features which import each other always load in the same order.
  for (const [feature, path] of featureFiles(file)) {
    const { default: exported } = await import(/* @vite-ignore */ pathToFileURL(path).href);
    if (!exported) {
      throw new Error(`world/features/${feature}/${file} has no default export; delete a file that declares nothing`);
    }
    found.set(feature, exported);
  }
  return found;
}
