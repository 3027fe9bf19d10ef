import { buildWorld, watchContent } from './build';
import { root, startWorld } from './world';

const start = Date.now();
await buildWorld(process.argv.includes('--production'));
watchContent();
const { PORT = '8100', PLAYERS = `${root}saves/players.json` } = process.env;
const world = await startWorld({ port: Number(PORT), playersFile: PLAYERS });
console.log(`Ready in ${((Date.now() - start) / 1000).toFixed(1)} s: ${world.url}`);
console.log(`As an app on a phone: ${world.url}shell.html`);
console.log(`To see how the client takes failures: ${world.url}switches`);

// What has changed in the last seconds is saved now.
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => world.close().finally(() => process.exit()));
