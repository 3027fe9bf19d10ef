/*
 * Hashes texts and whole source folders, so that changed code gives a changed stamp or key.
 */
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const home = fileURLToPath(new URL('..', import.meta.url));

export function hash(...texts: (string | Uint8Array)[]): string {
  const sum = createHash('sha1');
  for (const text of texts) sum.update(text);
  return sum.digest('hex');
}

/** One hash of all sources in a folder of the art kit. */
export function sourceHash(folder: string): string {
  const names = readdirSync(join(home, folder), { recursive: true, encoding: 'utf8' });
  // Sorted, since the order of a directory listing may vary and would alter the hash. Names are
  // hashed too, so a rename counts.
  const sources = names.filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts')).sort();
  return hash(...sources.flatMap((name) => [name, readFileSync(join(home, folder, name))]));
}
