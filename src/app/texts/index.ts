import { en } from './en';
import type { TextTable } from './tables';
import { td } from './td';
import { vn } from './vn';
import { zh } from './zh';
import { zh_tw } from './zh_tw';

export type { TextTable } from './tables';

const builders = { zh, zh_gb: zh, zh_tw, en, vn, td };
export type TextLanguage = keyof typeof builders;
const built: Partial<Record<TextLanguage, TextTable>> = {};

/** The launcher's texts in a language. Most players read one, so each table is built when it is first asked for. */
export function textTable(language: TextLanguage): TextTable {
  built[language] ??= builders[language]();
  return built[language];
}
