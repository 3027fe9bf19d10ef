import { visit } from 'tests/visit';
import type { Result } from '../scripts/bench';
import { heapOf, pageScript, steadyMean } from './browser';
import type { sea as pageSea } from './page/sea';

declare const sea: typeof pageSea;

const SCENE_FRAMES = 200;
/** Until then pools, caches and compiled code grow. */
const WARMING_ROUNDS = 20;
const ROUNDS = 50;

/** Rounds of fishing in a crowded sea: the time of their frames, and what they leave in memory. */
export async function run(): Promise<Result[]> {
  let [frame, memory] = [0, 0];
  await visit({}, async ({ client: { page } }) => {
    const timeScene = () => page.evaluate((frames) => sea.timeScene(frames), SCENE_FRAMES);
    const rush = async (rounds: number) => {
      for (let i = 0; i < rounds; i++) await page.evaluate(() => sea.rushRound());
    };
    await page.addScriptTag({ content: await pageScript('sea.ts') });
    await rush(WARMING_ROUNDS);
    // The scene is timed on both sides, so that a change of the machine's load meets both.
    const scene = await timeScene();
    const round = await page.evaluate(() => sea.timeRound());
    frame = steadyMean(round) / steadyMean([...scene, ...(await timeScene())]);
    const before = await heapOf(page);
    await rush(ROUNDS);
    memory = (await heapOf(page)) / before;
  });
  return [
    { name: 'frame of a full sea, against the main scene', ratio: frame, goal: 'at most 2', ok: frame <= 2 },
    {
      name: `memory after ${ROUNDS} rounds of fishing, against before`,
      ratio: memory,
      goal: 'at most 1.05',
      ok: memory <= 1.05,
    },
  ];
}
