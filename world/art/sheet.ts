import { writeFile } from 'node:fs/promises';
import { withFonts } from './build/all';
import { renderPng } from './build/raster';
import { everything } from './everything';
import { type Catalogue, drawEntry } from './kit/catalogue';
import { words } from './kit/materials';
import { box } from './kit/shapes';
import { draw, group, picture } from './kit/svg';

/** A contact sheet to look at: `npx tsx world/art/sheet.ts OUT.png [pattern] [scale]`. */
const width = 1500;
const gap = 12;

async function writeSheet(file: string, pattern: RegExp, scale: number) {
  const all: Catalogue = Object.assign(
    {},
    everything.files,
    ...Object.entries(everything.atlases).map(([path, pictures]) =>
      Object.fromEntries(Object.entries(pictures).map(([name, entry]) => [`${path}/${name}`, entry])),
    ),
  );
  const chosen = Object.entries(all).filter(([name]) => pattern.test(name));
  const images = await Promise.all(chosen.map(async ([name, entry]) => renderPng(drawEntry(entry), scale)));
  let [x, y, row] = [gap, gap, 0];
  const cells = chosen.map(([name, [w, h]], i) => {
    if (x + w * scale > width - gap) [x, y, row] = [gap, y + row + gap * 2, 0];
    const place = { x, y };
    x += w * scale + gap;
    row = Math.max(row, h * scale);
    const image = `<image width="${w * scale}" height="${h * scale}" href="data:image/png;base64,${Buffer.from(images[i]).toString('base64')}"/>`;
    return () => group(place, image, words(name.replace(/^.*\//, ''), 0, h * scale + 7, 10, { align: 'start' }));
  });
  const height = Math.ceil(y + row + gap * 2);
  const svg = picture(
    width,
    height,
    () => draw(box(0, 0, width, height), { fill: '#6a6f8c' }) + cells.map((cell) => cell()).join(''),
  );
  await writeFile(file, await renderPng(svg));
  console.log(`${chosen.length} pictures in ${file}`);
}

const [file, pattern = '.', scale = '1'] = process.argv.slice(2);
await withFonts(() => writeSheet(file, new RegExp(pattern), Number(scale)));
