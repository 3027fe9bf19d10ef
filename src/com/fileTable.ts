import type { FileTree } from 'app';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';

const { readInt, readUTF } = ByteArrayUtil;
/** Stands for the number of entries where a file has its version instead. */
const fileMark = -1;

/** Reads the names and versions of all files: a list of texts, then folders within folders that point into it. */
export function readFileTable(data: ArrayBuffer): FileTree {
  const buffer = new ByteBuffer(data);
  buffer.inflate();
  const texts: string[] = [];
  for (let left = readInt(buffer); left > 0; left--) texts.push(readUTF(buffer));
  const textAt = (index: number) => {
    if (texts[index] === undefined) throw new Error(`the file table has no text ${index}`);
    return texts[index];
  };
  const readFolder = (count: number): FileTree => {
    const folder: FileTree = Object.create(null);
    for (let left = count; left > 0; left--) {
      const name = textAt(readInt(buffer));
      const size = readInt(buffer);
      folder[name] = size === fileMark ? textAt(readInt(buffer)) : readFolder(size);
    }
    return folder;
  };
  return readFolder(readInt(buffer));
}
