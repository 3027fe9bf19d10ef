// Runs before every file of unit tests. Files share a process, so each leaves it as it found it.
import { afterAll, expect, vi } from 'vitest';

const globalsBefore = new Set(Object.getOwnPropertyNames(globalThis));

afterAll(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  // The client keeps much on its page, which here is the global object.
  for (const name of Object.getOwnPropertyNames(globalThis)) {
    if (!globalsBefore.has(name) && !name.startsWith('__')) Reflect.deleteProperty(globalThis, name);
  }
});

vi.resetModules();

// Features import each other in circles, which only resolve in the order in which the game loads them.
if (/[\\/](src[\\/]com|screens|tests[\\/]tools)[\\/]/.test(expect.getState().testPath ?? '')) {
  await import('com/f1/fillLate');
}
