import { en } from './en';
import { td } from './td';
import { vn } from './vn';
import { zh } from './zh';
import { zh_tw } from './zh_tw';

export type { TextTable } from './tables';

/** The launcher's texts by language. */
export const textTables = { zh, zh_gb: zh, zh_tw, en, vn, td };
export type TextLanguage = keyof typeof textTables;
