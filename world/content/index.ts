import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { sourceHash } from '../art/build/sources';

/** What the bundles are made from, as seen from the art kit. */
const sources = ['.', '../content', '../features', '../../src/ResourceSystem', '../../src/com/ui', '../../screens'];

/** Writes the config bundles of every language into a folder, unless they are there and nothing has changed. */
export async function buildConfig(outDir: string): Promise<void> {
  const stampFile = join(outDir, '.config.stamp');
  const stamp = sources.map(sourceHash).join();
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === stamp) return;
  const { writeConfig } = await import('./build');
  const { englishArt } = await import('../art/englishCopies');
  writeConfig(outDir, englishArt());
  writeFileSync(stampFile, stamp);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const [outDir] = process.argv.slice(2);
  if (!outDir) throw new Error('Name the folder to write to');
  await buildConfig(resolve(outDir));
}
