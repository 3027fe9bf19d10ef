import { withPages } from './browser';

declare function measure(isOurs: boolean): Promise<number>;

/** The frame of a busy screen against the same screen in bare PixiJS. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  const ratio = await withPages('busyScreen.ts', async (open) => {
    const timeOf = async (isOurs: boolean) => {
      const page = await open();
      const time = await page.evaluate((ours) => measure(ours), isOurs);
      await page.close();
      return time;
    };
    return (await timeOf(true)) / (await timeOf(false));
  });
  return [{ name: 'frame of a busy screen, against bare PixiJS', ratio, goal: 'at most 1.2', ok: ratio <= 1.2 }];
}
