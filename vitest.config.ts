import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const src = (path: string) => fileURLToPath(new URL(`./src/${path}`, import.meta.url));

export default defineConfig({
  resolve: {
    alias: [
      { find: /^engine$/, replacement: src('engine/index.ts') },
      { find: /^app$/, replacement: src('app/index.ts') },
      { find: /^com$/, replacement: src('com/index.ts') },
      { find: /^com\//, replacement: src('com/') },
      { find: /^ResourceSystem\//, replacement: src('ResourceSystem/') },
    ],
  },
  test: {
    projects: [
      { extends: true, test: { name: 'unit', include: ['{src,world,screens}/**/*.test.ts'], testTimeout: 30_000 } },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          // One build for all files, which run side by side.
          globalSetup: 'tests/build.ts',
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
