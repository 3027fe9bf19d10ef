import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { build, type Rollup } from 'vite';
import { startBrowser } from '../tests/client';

const path = (file: string) => fileURLToPath(new URL(file, import.meta.url));

/** A script of the folder `page`, ready to be run by one. */
export async function pageScript(script: string): Promise<string> {
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    define: { 'process.env.NODE_ENV': '"production"' },
    resolve: {
      alias: [
        { find: /^engine$/, replacement: path('../src/engine/script.ts') },
        { find: /^app$/, replacement: path('../src/app/index.ts') },
        { find: /^(com|ResourceSystem)\//, replacement: path('../src/$1/') },
      ],
    },
    build: { write: false, lib: { entry: path(`page/${script}`), formats: ['iife'], name: 'page' } },
  })) as Rollup.RollupOutput[];
  return output[0].code;
}

/** Opens pages that run a script of the folder `page`, each a fresh one, for as long as `use` takes. */
export async function withPages<Result>(script: string, use: (open: () => Promise<Page>) => Promise<Result>) {
  const [content, browser] = await Promise.all([pageScript(script), startBrowser()]);
  try {
    return await use(async () => {
      const page = await browser.newPage({ viewport: { width: 800, height: 1000 } });
      await page.addScriptTag({ content });
      return page;
    });
  } finally {
    await browser.close();
  }
}

export async function heapOf(page: Page): Promise<number> {
  const tools = await page.context().newCDPSession(page);
  // Else the console holds on to all that was ever logged.
  await tools.send('Runtime.discardConsoleEntries');
  await tools.send('HeapProfiler.collectGarbage');
  return (await tools.send('Runtime.getHeapUsage')).usedSize;
}

/** The mean of the times, without the slowest twentieth: other work of the machine held them up. */
export function steadyMean(times: readonly number[]): number {
  const steady = [...times].sort((a, b) => a - b).slice(0, Math.ceil(times.length * 0.95));
  return steady.reduce((sum, time) => sum + time, 0) / steady.length;
}
