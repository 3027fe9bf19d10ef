import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { ENGLISH_FILES } from '../../server/language';
import { type Product, products } from './products';
import { useFonts } from './raster';
import { sourceHash } from './sources';
import { publish, Store } from './store';
import { Workers } from './workers';

const storeFolder = fileURLToPath(new URL('../../../node_modules/.cache/art/', import.meta.url));

/** The two typefaces under the names that the client asks for. */
const fonts = [
  {
    family: 'Kit Round',
    weight: 500,
    paths: ['img/FZZhunYuan-M02S.ttf', 'font/FZZhunYuan-M02S.ttf', 'img/tessary.ttf'],
  },
  { family: 'Kit Bold', weight: 720, paths: ['img/FZCuYuan-M03S.ttf', 'font/FZCuYuan-M03S.ttf'] },
];

/** English pages get fonts without the Chinese letters, at a fiftieth of the size. */
function fontProducts(workers: Workers, isWhole: boolean): Product[] {
  return fonts.flatMap(({ family, weight, paths }) =>
    paths.map((path) => ({
      paths: [isWhole ? path : ENGLISH_FILES + path],
      key: `${family} ${weight} ${isWhole}`,
      make: async () => [await workers.run({ font: [family, weight, isWhole] })],
    })),
  );
}

/** Runs `work` when words can be drawn: the fonts that they are set in are made first. */
export async function withFonts(work: (store: Store, workers: Workers, fontFiles: Product[]) => Promise<void>) {
  const store = new Store(storeFolder, sourceHash('build') + sourceHash('fonts'));
  const workers = new Workers();
  const fontFiles = fontProducts(workers, true);
  try {
    const files = await Promise.all(fontFiles.map((file) => store.files(file)));
    useFonts([...new Set(files.flat())]);
    await work(store, workers, fontFiles);
  } finally {
    workers.close();
  }
}

export async function buildAll(folder: string, stamp: string) {
  mkdirSync(folder, { recursive: true });
  await withFonts(async (store, workers, fontFiles) => {
    const all = [...fontFiles, ...fontProducts(workers, false), ...products(workers, sourceHash('sounds'))];
    await publish(all, store, folder, stamp);
    store.clean();
  });
}
