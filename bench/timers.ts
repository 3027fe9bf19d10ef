import { Timer } from 'engine';

const entries = 10_000;
const updates = 1000;
/** By then the entries, which begin together, have spread out, so that no update is without due ones. */
const spread = 600;

/** What one update costs with very many timer entries, of which one in sixty is due. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  const { now: clock } = Timer;
  const { error } = console;
  let now = 0;
  let runs = 0;
  Timer.now = () => now;
  // So many entries are reported as a leak.
  console.error = () => {};
  const timer = new Timer();
  for (let i = 0; i < entries; i++) timer.loop(900 + (i % 200), {}, () => runs++);
  let best = Number.POSITIVE_INFINITY;
  for (let i = 0; i < updates; i++) {
    now += 16;
    const begin = performance.now();
    timer.update();
    if (i >= spread) best = Math.min(best, performance.now() - begin);
  }
  Timer.now = clock;
  console.error = error;
  return [
    { name: `update of ${entries} timer entries, ms`, ratio: best, goal: 'below 0.5', ok: runs > 0 && best < 0.5 },
  ];
}
