// Runs one of the project's programs, once the packages are there: node scripts/run.mjs world/main.ts
import { installPackages, run } from './ready.mjs';

installPackages();
process.exit(run('tsx/dist/cli.mjs', process.argv.slice(2)));
