import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const path = (relative: string) => fileURLToPath(new URL(relative, import.meta.url));

export default defineConfig({
  resolve: {
    alias: [
      { find: /^(engine|app|com)$/, replacement: `${path('src')}/$1/index.ts` },
      { find: /^(com|ResourceSystem)\//, replacement: `${path('src')}/$1/` },
      { find: /^(world|screens|tests)\//, replacement: `${path('.')}$1/` },
    ],
  },
  plugins: [
    {
      name: 'find-files-anew',
      // A module that looks for files changes without a change of its text.
      configureVitest: ({ experimental_defineCacheKeyGenerator: defineKey }) =>
        defineKey(({ sourceCode }) => (sourceCode.includes('import.meta.glob') ? false : undefined)),
    },
  ],
  test: {
    // Compiling the game's files takes ten times as long as most tests.
    experimental: { fsModuleCache: true },
    // The client is talkative; what it said is shown for tests that fail.
    silent: 'passed-only',
    reporters: 'dot',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,world,screens,tests/tools,tests/whole}/**/*.test.ts'],
          // Starting a process for each file took half of the time. The setup gives each file a clean slate instead.
          isolate: false,
          setupFiles: 'tests/tools/setup.ts',
          // The tests have a clock of their own, so this only ends what hangs, however busy the machine is.
          testTimeout: 900_000,
          hookTimeout: 900_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/*.test.ts'],
          // One build for all files, which run side by side.
          globalSetup: 'tests/build.ts',
          // Each journey is a world and several browser processes: after the unit tests, and only a few at a time.
          sequence: { groupOrder: 1 },
          maxWorkers: 3,
          maxConcurrency: 3,
          testTimeout: 180_000,
          hookTimeout: 180_000,
        },
      },
    ],
  },
});
