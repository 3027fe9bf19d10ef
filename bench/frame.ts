import { withPages } from './browser';

declare function measure(isOurs: boolean): Promise<number>;
declare function measureIdle(): number;

/** The frame of a busy screen against the same screen in bare PixiJS, and what is left of it when nothing moves. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  return withPages('busyScreen.ts', async (open) => {
    const page = await open();
    const ours = await page.evaluate(() => measure(true));
    const idle = (await page.evaluate(() => measureIdle())) / ours;
    await page.close();
    const bare = await (await open()).evaluate(() => measure(false));
    const ratio = ours / bare;
    return [
      { name: 'frame of a busy screen, against bare PixiJS', ratio, goal: 'at most 1.2', ok: ratio <= 1.2 },
      {
        name: 'frame of the same screen at rest, against the busy one',
        ratio: idle,
        goal: 'at most 0.02',
        ok: idle <= 0.02,
      },
    ];
  });
}
