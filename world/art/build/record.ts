import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** What an output folder was built from: a stamp for the whole, and for each file its source in the store. */
export interface BuildRecord {
  stamp: string;
  files: Record<string, string>;
}

const fileOf = (folder: string) => join(folder, '.art.json');

export function readRecord(folder: string): BuildRecord {
  try {
    return JSON.parse(readFileSync(fileOf(folder), 'utf8'));
  } catch {
    return { stamp: '', files: {} };
  }
}

export const writeRecord = (folder: string, record: BuildRecord) =>
  writeFileSync(fileOf(folder), JSON.stringify(record));
