// npm start: builds the client, starts the local world and prints its address.
import { installPackages, run } from './ready.mjs';

installPackages();
process.exit(run('tsx', ['world/main.ts', ...process.argv.slice(2)]));
