import { existsSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { readRecord } from './build/record';
import { sourceHash } from './build/sources';

/**
 * Writes every picture, atlas, animation, skeleton, sound and font of the game into a folder. Only what has changed
 * is made anew; with nothing changed it just looks whether all files are there.
 */
export async function buildFiles(outDir: string): Promise<void> {
  const folder = resolve(outDir);
  const stamp = ['.', '../content', '../features'].map(sourceHash).join();
  const record = readRecord(folder);
  if (record.stamp === stamp && Object.keys(record.files).every((path) => existsSync(join(folder, path)))) return;
  const { buildAll } = await import('./build/all');
  await buildAll(folder, stamp);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const [outDir] = process.argv.slice(2);
  if (!outDir) throw new Error('Name the folder to write to');
  const start = Date.now();
  await buildFiles(outDir);
  console.log(`Art is up to date in ${outDir} (${Date.now() - start} ms)`);
}
