import { buildWorld, watchContent } from './build';
import { PlayersTaken } from './game/claimPlayers';
import { root, startWorld } from './world';

const start = Date.now();
await buildWorld(process.argv.includes('--production'));
watchContent();
const { PORT = '8100', PLAYERS = `${root}saves/players.json` } = process.env;
const world = await startWorld({ port: Number(PORT), playersFile: PLAYERS }).catch((error) => {
  if (error instanceof PlayersTaken) console.error(error.message);
  // What the system refuses, such as players in a folder that is read-only. It does not always name the file.
  else if (error.syscall) console.error(`No world with PORT=${PORT} and PLAYERS=${PLAYERS}: ${error.message}`);
  else throw error;
  process.exit(1);
});
console.log(`Ready in ${((Date.now() - start) / 1000).toFixed(1)} s: ${world.url}`);
console.log(`As an app on a phone: ${world.url}shell.html`);
console.log(`To see how the client takes failures: ${world.url}switches`);

// What has changed in the last seconds is saved now. A terminal sends SIGHUP when its window is closed. The signal
// may come twice, and the second one would end a world that no longer listens before it has saved.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, async () => {
    try {
      await world.close();
      process.exit();
    } catch (error) {
      console.error('The latest progress of the players could not be saved:', error);
      process.exit(1);
    }
  });
}
