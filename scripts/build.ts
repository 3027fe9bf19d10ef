import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { build, type InlineConfig } from 'vite';

const root = fileURLToPath(new URL('..', import.meta.url));

/** The scripts of the client in loading order. Each is a classic script with one global namespace. */
const scripts = [
  { name: 'engine', entry: 'src/engine/script.ts', global: 'engine' },
  { name: 'launcher', entry: 'src/app/index.ts', global: 'app' },
  { name: 'game', entry: 'src/com/index.ts', global: 'com' },
  { name: 'screens', entry: 'screens/index.ts', global: 'sub' },
];

/** What the page and the version file need to know of a built script. */
export interface BuiltScript {
  file: string;
  integrity: string;
}

/** A script built from its entry; the namespaces of earlier scripts are taken from the page. */
function config(
  { name, entry, global }: (typeof scripts)[number],
  earlier: string[],
  production: boolean,
  outDir: string,
): InlineConfig {
  const barrels = scripts.filter((script) => !earlier.includes(script.global));
  return {
    root,
    configFile: false,
    publicDir: false,
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': JSON.stringify(production ? 'production' : 'development') },
    resolve: {
      alias: [
        ...barrels.map((script) => ({ find: new RegExp(`^${script.global}$`), replacement: root + script.entry })),
        { find: /^(com|ResourceSystem)\//, replacement: `${root}src/$1/` },
      ],
    },
    build: {
      outDir,
      emptyOutDir: false,
      target: 'es2022',
      minify: production,
      sourcemap: true,
      lib: { entry: root + entry, formats: ['iife'], name: global, fileName: () => `${name}.js` },
      rolldownOptions: {
        external: earlier,
        output: { globals: Object.fromEntries(earlier.map((id) => [id, id])), codeSplitting: false },
      },
    },
  };
}

/** Builds the gallery's one script, with everything in it. */
export async function buildGallery(outDir: string) {
  await build(config({ name: 'gallery', entry: 'world/gallery/main.ts', global: 'gallery' }, [], false, outDir));
}

/** Builds the client's scripts into a folder and lists them in its scripts.json. */
export async function buildClient(outDir: string, production = false): Promise<Record<string, BuiltScript>> {
  mkdirSync(outDir, { recursive: true });
  const earlier = scripts.map((script) => script.global);
  await Promise.all(scripts.map((script, i) => build(config(script, earlier.slice(0, i), production, outDir))));
  const built: Record<string, BuiltScript> = {};
  for (const { name } of scripts) {
    const hash = createHash('sha384')
      .update(readFileSync(`${outDir}/${name}.js`))
      .digest('base64');
    built[name] = { file: `${name}.js`, integrity: `sha384-${hash}` };
  }
  writeFileSync(`${outDir}/scripts.json`, `${JSON.stringify(built, null, 2)}\n`);
  return built;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const outDir = `${root}dist/client`;
  const built = await buildClient(outDir, true);
  const sizeOf = (file: string) => Math.round(gzipSync(readFileSync(`${outDir}/${file}`)).length / 1000);
  const sizes = Object.entries(built).map(([name, { file }]) => `${name} ${sizeOf(file)} KB`);
  console.log(`The client is in dist/client. Compressed: ${sizes.join(', ')}.`);
}
