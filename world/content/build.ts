import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { type TableName, tables } from 'ResourceSystem/tables';
import { type BundleContent, writeBundle } from './bundle';
import { findFaults } from './check';
import { sources } from './data';
import { type Language, languages } from './languages';
import { texts } from './languages/zh';
import { type SourceRow, type SourceTables, toBundleTable } from './tables';
import { Translator } from './translate';

const bundlePath = (code: string) => `bin/config/bytes/${code}newCSV.bytes`;

/** The rows of all sources, table by table. */
export function collectTables(from: SourceTables[] = sources): SourceTables {
  const content: Record<string, unknown[]> = {};
  for (const source of from) {
    for (const [name, rows] of Object.entries(source)) content[name] = [...(content[name] ?? []), ...rows];
  }
  return content as SourceTables;
}

/** Every table, those without rows too. */
export function bundleContent(content: SourceTables): BundleContent {
  const names = Object.keys(tables) as TableName[];
  return {
    tables: names.map((name) => toBundleTable(name, (content[name] ?? []) as readonly SourceRow<TableName>[])),
    texts,
  };
}

/** Writes the bundles of all languages, and tells how complete these are. */
export function writeConfig(outDir: string): string[] {
  const content = collectTables();
  const faults = findFaults(content);
  if (faults.length > 0) throw new Error(`The content has ${faults.length} faults:\n${faults.join('\n')}`);

  const write = (path: string, data: Uint8Array | string) => {
    const file = join(outDir, path);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(`${file}.new`, data);
    renameSync(`${file}.new`, file);
  };
  const chinese = writeBundle(bundleContent(content));
  write(bundlePath(''), chinese);
  write(bundlePath('zh_gb_'), chinese);
  write('lang/resCodeWord.txt', Object.entries(texts).map(([id, text]) => `${id}=${text}`).join('\n'));
  return languages.map((language) => {
    const translator = new Translator(language);
    const { texts, ...rest } = bundleContent(translator.translate(content));
    const translated = { ...rest, texts: translator.translate(texts), layoutTexts: language.words };
    write(bundlePath(`${language.code}_`), writeBundle(translated));
    return report(language, translator);
  });
}

function report({ code, standIn }: Language, { texts, missing }: Translator): string {
  if (missing.size === 0) return `${code}: complete`;
  return `${code}: ${missing.size} of ${texts.size} texts in ${standIn ? 'English' : 'Chinese'}`;
}
