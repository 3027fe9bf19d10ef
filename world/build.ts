import { fileURLToPath } from 'node:url';
import { buildClient } from '../scripts/build';
import { buildFiles } from './art';
import { buildConfig } from './content';

/** Where the built client and its content lie. */
export const built = (name: 'client' | 'content') => fileURLToPath(new URL(`../dist/${name}`, import.meta.url));

/** Writes all that the world serves, as far as it has changed. */
export async function buildWorld(isProduction = false) {
  const content = built('content');
  await Promise.all([buildClient(built('client'), isProduction), buildFiles(content), buildConfig(content)]);
}
