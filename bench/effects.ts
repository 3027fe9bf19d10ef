/*
 * Takes the script time of a frame full of animations, and then what repeated pooled effects leave
 * in memory. The second part has a fresh page, so nothing of the first is in its heap. The warm-up
 * must come before the first reading, or the growth of lists and compiled code would count as a
 * leak.
 */
import type { Page } from 'playwright-core';
import { withPages } from './browser';

declare function showEffects(): Promise<number>;
declare function playEffects(count: number): Promise<number>;

const plays = 1000;
/** Plays before that: until the page's code is compiled and its lists have their size. */
const warmUp = 5 * plays;

/** What a screen full of animations costs a frame, and what pooled effects leave behind. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  return withPages('effects.ts', async (open) => {
    const cost = await (await open()).evaluate(() => showEffects());
    const page = await open();
    await page.evaluate((count) => playEffects(count), warmUp);
    const before = await heapOf(page);
    const left = await page.evaluate((count) => playEffects(count), plays);
    // A heap that shrank counts as 0. With 20,000 bytes more after 1000 plays, a play leaves 20.
    const bytes = Math.max(0, (await heapOf(page)) - before) / plays;
    return [
      {
        name: '200 frame animations and 30 skeletons, ms of script a frame',
        ratio: cost,
        goal: 'below 8',
        ok: cost < 8,
      },
      { name: `views made for ${plays} more pooled plays`, ratio: left, goal: 'none', ok: left === 0 },
      { name: 'memory that a pooled play leaves, bytes', ratio: bytes, goal: 'at most 50', ok: bytes <= 50 },
    ];
  });
}

async function heapOf(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  // The second pass can free what was let go only through the first.
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize;
}
