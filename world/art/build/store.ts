import { existsSync, mkdirSync, readdirSync, rmSync, statSync } from 'node:fs';
import { copyFile, mkdir, rename, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import type { Product } from './products';
import { readRecord, writeRecord } from './record';
import { hash } from './sources';

/** Finished files by the hash of what they were made from, shared by all output folders. */
export class Store {
  private readonly used = new Map<string, Promise<string[]>>();

  constructor(
    private readonly folder: string,
    /** Changes when the code that turns drawings into files does. */
    private readonly maker: string,
  ) {
    mkdirSync(folder, { recursive: true });
  }

  /** Where the store keeps the product's files; they are made now unless they are there. */
  files(product: Product): Promise<string[]> {
    const id = hash(this.maker, String(product.paths.length), product.key);
    const known = this.used.get(id);
    if (known) return known;
    const files = this.make(id, product);
    this.used.set(id, files);
    return files;
  }

  private async make(id: string, { paths, make }: Product): Promise<string[]> {
    const files = paths.map((_, i) => join(this.folder, `${id}.${i}`));
    if (!files.every((file) => existsSync(file))) {
      const contents = await make();
      await Promise.all(contents.map((content, i) => write(files[i], content)));
    }
    return files;
  }

  /** Drops old files that the current sources no longer make. New ones may belong to a build that runs beside this. */
  clean() {
    const yesterday = Date.now() - 86_400_000;
    for (const name of readdirSync(this.folder)) {
      const file = join(this.folder, name);
      if (this.used.has(name.split('.')[0])) continue;
      const changed = statSync(file, { throwIfNoEntry: false })?.mtimeMs;
      if (changed && changed < yesterday) rmSync(file, { force: true });
    }
  }
}

/** A build that is stopped half-way must not leave half a file under its final name. */
async function write(file: string, content: Uint8Array | string) {
  const unfinished = `${file}.${process.pid}`;
  await writeFile(unfinished, content);
  await rename(unfinished, file);
}

/** Brings an output folder up to date: new and changed files are written, those of earlier builds removed. */
export async function publish(products: Product[], store: Store, folder: string, stamp: string) {
  const before = readRecord(folder).files;
  const files: Record<string, string> = {};
  const bring = async (product: Product) => {
    const sources = await store.files(product);
    await Promise.all(
      product.paths.map(async (path, i) => {
        files[path] = basename(sources[i]);
        const target = join(folder, path);
        if (before[path] === files[path] && existsSync(target)) return;
        await mkdir(dirname(target), { recursive: true });
        await copyFile(sources[i], target);
      }),
    );
  };
  const queue = products.filter(({ elsewhere }) => !elsewhere).values();
  const inTurn = async () => {
    for (const product of queue) await bring(product);
  };
  await Promise.all([
    ...products.filter(({ elsewhere }) => elsewhere).map(bring),
    ...Array.from({ length: 16 }, inTurn),
  ]);
  for (const path of Object.keys(before)) if (!files[path]) rmSync(join(folder, path), { force: true });
  writeRecord(folder, { stamp, files });
}
