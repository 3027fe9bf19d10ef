import { buildClient } from '../scripts/build';
import { buildFiles } from './art';
import { buildConfig, watchConfig } from './content';
import { root, startWorld } from './world';

const start = Date.now();
const content = `${root}dist/content`;
await Promise.all([buildClient(`${root}dist/client`), buildFiles(content), buildConfig(content)]);
watchConfig(content);
const { PORT = '8100', PLAYERS } = process.env;
const world = await startWorld({ port: Number(PORT), playersFile: PLAYERS });
console.log(`Ready in ${((Date.now() - start) / 1000).toFixed(1)} s: ${world.url}`);
console.log(`To see how the client takes failures: ${world.url}switches`);

// Players who are still online are saved now.
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => world.close().finally(() => process.exit()));
