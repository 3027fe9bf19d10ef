import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type TableName, tables } from 'ResourceSystem/tables';
import { agreements } from './agreements';
import { type BundleContent, writeBundle } from './bundle';
import { findFaults } from './check';
import { sources } from './data';
import { downloads } from './downloads';
import { type Language, languages } from './languages';
import { texts } from './languages/zh';
import { type SourceRow, type SourceTables, toBundleTable } from './tables';
import { Translator } from './translate';

/** Folders of the client whose screens hold texts of their own. */
const layouts = ['src/com/ui', 'screens'];
const root = fileURLToPath(new URL('../../', import.meta.url));

/** The rows of all sources, table by table. */
export function collectTables(from: readonly SourceTables[] = sources): SourceTables {
  const content: Record<string, unknown[]> = {};
  for (const source of from) {
    for (const [name, rows] of Object.entries(source)) content[name] = [...(content[name] ?? []), ...rows];
  }
  return content as SourceTables;
}

/** Writes the bundles of all languages, and tells how complete these are. */
export function writeConfig(outDir: string): string[] {
  const content = collectTables();
  const faults = findFaults(content);
  if (faults.length > 0) throw new Error(`The content has faults:\n${faults.join('\n')}`);

  const write = (path: string, data: Uint8Array | string) => {
    const file = join(outDir, path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(`${file}.new`, data);
    renameSync(`${file}.new`, file);
  };
  const writeBundles = (prefixes: string[], bundle: BundleContent) => {
    const data = writeBundle(bundle);
    for (const prefix of prefixes) write(`bin/config/bytes/${prefix}newCSV.bytes`, data);
  };

  writeBundles(['', 'zh_gb_'], { tables: bundleTables(content), texts });
  const lines = Object.entries(texts).map(([id, text]) => `${id}=${text}`);
  write('lang/resCodeWord.txt', lines.join('\n'));
  for (const [path, text] of Object.entries(agreements)) write(path, text);
  for (const [path, files] of Object.entries(downloads)) write(path, files.join('\n'));
  return languages.map((language) => {
    const translator = new Translator(language);
    const { code, alsoFor = [] } = language;
    writeBundles(
      [code, ...alsoFor].map((name) => `${name}_`),
      translate(content, translator),
    );
    return report(language, translator);
  });
}

/** The whole content in another language. */
export function translate(content: SourceTables, translator: Translator): BundleContent {
  return {
    tables: bundleTables(translator.translate(content)),
    texts: translator.translate(texts),
    layoutTexts: Object.fromEntries(layoutTexts().map((text) => [text, translator.translate(text)])),
  };
}

/** Every table, those without rows too. */
function bundleTables(content: SourceTables) {
  const names = Object.keys(tables) as TableName[];
  return names.map((name) => toBundleTable(name, (content[name] ?? []) as readonly SourceRow<TableName>[]));
}

/** The Chinese texts that stand in layouts. The client swaps them for those of its language. */
export function layoutTexts(): string[] {
  return layoutSources().flatMap((source) =>
    Array.from(source.matchAll(/'([^'\n]*\p{Script=Han}[^'\n]*)'/gu), ([, text]) => text),
  );
}

export function layoutSources(): string[] {
  return layouts.flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
      .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
      .map((name) => readFileSync(join(root, folder, name), 'utf8')),
  );
}

function report({ code, standIn, alsoFor = [] }: Language, { texts, missing }: Translator): string {
  const codes = [code, ...alsoFor].join(', ');
  if (missing.size === 0) return `${codes} complete`;
  return `${codes} ${missing.size} of ${texts.size} still in ${standIn ? 'English' : 'Chinese'}`;
}
