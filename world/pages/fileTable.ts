import { createHash } from 'node:crypto';
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { type FileTree, Global } from 'app';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import { ByteBuffer } from 'engine';

/** Stands for the number of entries where a file has its version instead. */
const FILE_MARK = -1;

/** All files of a folder with their versions, as the client reads them. */
export function fileTable(folder: string): Uint8Array {
  const tree = treeOf(folder);
  const texts = [...new Set(textsOf(tree))];
  const indexes = new Map(texts.map((text, index) => [text, index]));
  const buffer = new ByteBuffer();
  const writeText = (text: string) => ByteArrayUtil.writeInt(buffer, indexes.get(text) as number);
  const writeFolder = (entries: FileTree) => {
    ByteArrayUtil.writeInt(buffer, Object.keys(entries).length);
    for (const [name, entry] of Object.entries(entries)) {
      writeText(name);
      if (typeof entry !== 'string') writeFolder(entry);
      else {
        ByteArrayUtil.writeInt(buffer, FILE_MARK);
        writeText(entry);
      }
    }
  };
  ByteArrayUtil.writeInt(buffer, texts.length);
  for (const text of texts) ByteArrayUtil.writeUTF(buffer, text);
  writeFolder(tree);
  buffer.deflate();
  return buffer.toBytes();
}

/** Head of the shell's table: a mark, the format's version and, for the long kind, another mark and a check text. */
const SHELL_HEAD = { words: [0xffeeddcc, 1, 0x00ffffff, 0], checkWords: 8 };

/** The same versions in the form that the cache of the phone app's shell is fed with: a hash and a version for each. */
export function shellFileTable(folder: string): Uint8Array {
  const checkText = Array.from({ length: SHELL_HEAD.checkWords }, () => 0);
  const words = [...SHELL_HEAD.words, ...checkText, ...shellEntries(treeOf(folder), '')];
  const table = new DataView(new ArrayBuffer(words.length * 4));
  words.forEach((word, index) => {
    table.setUint32(index * 4, word, true);
  });
  return new Uint8Array(table.buffer);
}

function shellEntries(tree: FileTree, path: string): number[] {
  return Object.entries(tree).flatMap(([name, entry]) =>
    typeof entry === 'string'
      ? [Global.hashCode(path + name) >>> 0, Number(entry)]
      : shellEntries(entry, `${path}${name}/`),
  );
}

function treeOf(folder: string): FileTree {
  const entries = readdirSync(folder, { withFileTypes: true }).map((entry): [string, FileTree | string] => {
    const path = join(folder, entry.name);
    return [entry.name.toLowerCase(), entry.isDirectory() ? treeOf(path) : versionOf(path)];
  });
  return Object.fromEntries(entries);
}

/** Eight digits that change whenever the file does. */
function versionOf(file: string): string {
  const { size, mtimeMs } = statSync(file);
  const digest = createHash('md5').update(`${size} ${mtimeMs}`).digest().readUInt32BE();
  return String(digest).padStart(8, '0').slice(-8);
}

function textsOf(tree: FileTree): string[] {
  return Object.entries(tree).flatMap(([name, entry]) => [
    name,
    ...(typeof entry === 'string' ? [entry] : textsOf(entry)),
  ]);
}
