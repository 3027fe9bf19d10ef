import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { build, type Rollup } from 'vite';

declare function measure(isOurs: boolean): Promise<number>;

const path = (file: string) => fileURLToPath(new URL(file, import.meta.url));

/** The frame of a busy screen against the same screen in bare PixiJS. */
export async function run(): Promise<{ name: string; ratio: number; goal: string; ok: boolean }[]> {
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    resolve: { alias: { engine: path('../src/engine/script.ts') } },
    build: { write: false, lib: { entry: path('page/busyScreen.ts'), formats: ['iife'], name: 'page' } },
  })) as Rollup.RollupOutput[];
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-background-networking'],
  });
  const timeOf = async (isOurs: boolean) => {
    const page = await browser.newPage({ viewport: { width: 800, height: 1000 } });
    await page.addScriptTag({ content: output[0].code });
    const time = await page.evaluate((ours) => measure(ours), isOurs);
    await page.close();
    return time;
  };
  try {
    const ratio = (await timeOf(true)) / (await timeOf(false));
    return [{ name: 'frame of a busy screen, against bare PixiJS', ratio, goal: 'at most 1.2', ok: ratio <= 1.2 }];
  } finally {
    await browser.close();
  }
}
