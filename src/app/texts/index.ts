import { en } from './en';
import { zh } from './zh';

/** Launcher texts of one language, by id. */
export type TextTable = Record<number, string>;

export const textTables = { zh, en, zh_gb: zh, zh_tw: zh, vn: en, td: en };

/** Names for roles that are made without asking. */
export const zhNames = { firstNames: [''], boyNames: ['勇者'], girlNames: ['勇者'] };

/** Launcher pictures that have a copy for the overseas languages. */
export const localizedPictures: Record<string, true> = {};
