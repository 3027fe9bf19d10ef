import type { Stats } from 'node:fs';
import { readFile, realpath, stat } from 'node:fs/promises';
import { join, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

/** Nearly the size of the best level, in a tenth of its time. */
const COMPRESSION = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };

export interface ServedFile {
  path: string;
  /** Changes whenever the file does. */
  tag: string;
}

/** The file of that path when it lies inside the folder, links followed. */
export async function findFile(folder: string, path: string): Promise<ServedFile | null> {
  try {
    const root = await realpath(folder);
    const file = await realpath(join(root, path));
    const stats = await stat(file);
    return file.startsWith(root + sep) && stats.isFile() ? { path: file, tag: tagOf(stats) } : null;
  } catch {
    return null;
  }
}

const tagOf = ({ size, mtimeMs }: Stats) => `W/"${size}-${mtimeMs}"`;

const compressedFiles = new Map<string, { tag: string; data: Promise<Buffer> }>();

/** Compresses a file once for each of its versions. */
export function compressed({ path, tag }: ServedFile): Promise<Buffer> {
  const known = compressedFiles.get(path);
  if (known?.tag === tag) return known.data;
  const data = readFile(path).then((content) => promisify(brotliCompress)(content, COMPRESSION));
  compressedFiles.set(path, { tag, data });
  return data;
}
