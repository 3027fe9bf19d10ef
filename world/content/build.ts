import { type TableName, tables } from 'ResourceSystem/tables';
import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { agreements } from './agreements';
import { type BundleContent, writeBundle } from './bundle';
import { findFaults } from './check';
import { downloads } from './downloads';
import { languages } from './languages';
import { type AllContent, merge } from './merge';
import { inChinese, mapTexts } from './say';
import { sources } from './sources';
import { type SourceRow, type SourceTables, toBundleTable } from './tables';
import { Translator } from './translate';

/** Folders of the client whose screens hold texts of their own. */
const layouts = ['src/com/ui', 'screens'];
const root = fileURLToPath(new URL('../../', import.meta.url));

export const collectContent = (): AllContent => merge(sources);

/** The rows of all sources in Chinese, as the world's rules read them. */
export const collectTables = (): SourceTables => mapTexts(collectContent().tables, inChinese);

/** Writes the bundles of all languages. */
export function writeConfig(outDir: string, englishArt?: BundleContent['art']) {
  const content = collectContent();
  const chinese = mapTexts(content, inChinese);
  const faults = findFaults(chinese.tables);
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

  writeBundles(['', 'zh_gb_'], untranslated(content));
  const lines = Object.entries(chinese.texts).map(([id, text]) => `${id}=${text}`);
  write('lang/resCodeWord.txt', lines.join('\n'));
  for (const [path, text] of Object.entries(agreements)) write(path, text);
  for (const [path, files] of Object.entries(downloads)) write(path, files.join('\n'));
  for (const language of languages) {
    const translator = new Translator(language, content.words);
    const { code, alsoFor = [] } = language;
    writeBundles(
      [code, ...alsoFor].map((name) => `${name}_`),
      { ...translate(content, translator), art: code === 'en' || language.borrowsEnglish ? englishArt : undefined },
    );
  }
}

/** The content of one language, for tests. */
export function contentIn(code: string): BundleContent {
  const content = collectContent();
  const language = languages.find((known) => known.code === code);
  return language ? translate(content, new Translator(language, content.words)) : untranslated(content);
}

function untranslated(content: AllContent): BundleContent {
  const { tables, texts } = mapTexts(content, inChinese);
  return { tables: bundleTables(tables), texts };
}

/** The whole content in another language. */
export function translate(content: AllContent, translator: Translator): BundleContent {
  return {
    tables: bundleTables(translator.translate(content.tables)),
    texts: translator.translate(content.texts),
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

/** Without the Chinese texts that have their English beside them, as in `say('邮件', 'Mail')`. */
export function layoutSources(): string[] {
  return layouts.flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
      .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
      .map((name) => readFileSync(join(root, folder, name), 'utf8').replace(/\bsay\(\s*(['`]).*?\1,/g, '')),
  );
}
