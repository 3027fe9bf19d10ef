import { readdirSync } from 'node:fs';
import { expect, it, vi } from 'vitest';

const folder = (path: string) =>
  readdirSync(new URL(path, import.meta.url))
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => `${path}${name}`);

// These files need each other in circles, and code that runs while one of them loads must find what it uses.
it.each([...folder('./toolkit/'), ...folder('./zkutil/'), ...folder('../../ResourceSystem/'), '../lan/Lan.ts'])(
  '%s can be the first file to load',
  async (file) => {
    vi.resetModules();
    await import(/* @vite-ignore */ new URL(file, import.meta.url).pathname);
    const { ToolKit } = await import('./ToolKit');
    const { ZkUtil } = await import('./ZkUtil');
    for (const Class of [ToolKit, ZkUtil] as Record<string, any>[]) {
      expect(Object.getOwnPropertyNames(Class).filter((name) => Class[name] === undefined)).toEqual([]);
    }
  },
  60_000,
);
