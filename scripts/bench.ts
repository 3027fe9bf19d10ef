import { readdirSync } from 'node:fs';

/** One measured ratio with the goal it is held against. */
export interface Result {
  name: string;
  ratio: number;
  goal: string;
  ok: boolean;
}

const folder = new URL('../bench/', import.meta.url);
const wanted = process.argv[2] ?? '';
for (const file of readdirSync(folder).filter((f) => f.endsWith('.ts') && f.startsWith(wanted))) {
  const { run } = (await import(new URL(file, folder).href)) as { run?: () => Promise<Result[]> };
  for (const { name, ratio, goal, ok } of (await run?.()) ?? []) {
    console.log(`${ok ? 'ok  ' : 'MISS'} ${name}: ${ratio.toFixed(2)} (goal ${goal})`);
  }
}
process.exit(0);
