import { promisify } from 'node:util';
import { deflate } from 'node:zlib';
import { MaxRectsPacker, Rectangle } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { Raster } from './raster';

const compress = promisify(deflate);

export interface Trimmed extends Raster {
  /** Place of the kept part in the whole picture. */
  x: number;
  y: number;
}

/** Cuts off the empty border. An empty picture keeps one pixel. */
export function trim({ width, height, pixels }: Raster): Trimmed {
  const dots = new Uint32Array(pixels.buffer, pixels.byteOffset, width * height);
  const isEmpty = (from: number, step: number, count: number) => {
    for (let i = 0, at = from; i < count; i++, at += step) if (dots[at]) return false;
    return true;
  };
  let [left, top, right, bottom] = [0, 0, width, height];
  while (top < bottom - 1 && isEmpty(top * width, 1, width)) top++;
  while (bottom - 1 > top && isEmpty((bottom - 1) * width, 1, width)) bottom--;
  while (left < right - 1 && isEmpty(top * width + left, width, bottom - top)) left++;
  while (right - 1 > left && isEmpty(top * width + right - 1, width, bottom - top)) right--;
  const kept = blank(right - left, bottom - top);
  for (let y = 0; y < kept.height; y++) {
    const from = ((y + top) * width + left) * 4;
    kept.pixels.set(pixels.subarray(from, from + kept.width * 4), y * kept.width * 4);
  }
  return { ...kept, x: left, y: top };
}

export const blank = (width: number, height: number): Raster => ({
  width,
  height,
  pixels: new Uint8Array(width * height * 4),
});

function paste(onto: Raster, from: Raster, x: number, y: number) {
  for (let row = 0; row < from.height; row++) {
    const line = from.pixels.subarray(row * from.width * 4, (row + 1) * from.width * 4);
    onto.pixels.set(line, ((y + row) * onto.width + x) * 4);
  }
}

export interface Placed<T> {
  item: T;
  page: number;
  x: number;
  y: number;
}

/** Finds a place for every picture on as few pages as possible; pictures never touch each other. */
export function pack<T extends Raster>(items: T[], limit = 2048): { pages: Raster[]; placed: Placed<T>[] } {
  const packer = new MaxRectsPacker(limit, limit, 2, {
    smart: true,
    pot: false,
    square: false,
    allowRotation: false,
    border: 1,
  });
  packer.addArray(
    items.map((item) => {
      const place = new Rectangle(item.width, item.height);
      place.data = item;
      return place;
    }),
  );
  const pages = packer.bins.map((bin) => blank(bin.width, bin.height));
  const placed = packer.bins.flatMap((bin, page) =>
    bin.rects.map(({ data, x, y }) => {
      paste(pages[page], data, x, y);
      return { item: data as T, page, x, y };
    }),
  );
  return { pages, placed };
}

/** Every third value is enough: no eye sees an error of one in 255, and gradients take half the bytes. */
const coarse = (value: number) => Math.min(255, Math.round(value / 3) * 3);

/** PNG file of a picture. Its lines are stored unfiltered, which packs best with so few colours. */
export async function encodePng({ width, height, pixels }: Raster): Promise<Uint8Array> {
  const lines = new Uint8Array(pixels.length + height);
  for (let y = 0, at = 0; y < height; y++) {
    for (let x = 0; x < width; x++, at += 4) {
      const alpha = pixels[at + 3];
      if (!coarse(alpha)) continue;
      // Each line begins with the number of its filter.
      const out = at + y + 1;
      for (let c = 0; c < 3; c++) lines[out + c] = coarse((pixels[at + c] * 255) / alpha);
      lines[out + 3] = coarse(alpha);
    }
  }
  const header = new DataView(new ArrayBuffer(13));
  header.setUint32(0, width);
  header.setUint32(4, height);
  header.setUint16(8, 0x0806);
  const data = await compress(lines, { level: 7 });
  return Buffer.concat([
    Uint8Array.of(137, 80, 78, 71, 13, 10, 26, 10),
    chunk('IHDR', new Uint8Array(header.buffer)),
    chunk('IDAT', data),
    chunk('IEND', new Uint8Array()),
  ]);
}

const crcTable = Uint32Array.from({ length: 256 }, (_, i) => {
  let value = i;
  for (let k = 0; k < 8; k++) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1;
  return value;
});

function chunk(type: string, data: Uint8Array): Buffer {
  const result = Buffer.alloc(data.length + 12);
  result.writeUInt32BE(data.length);
  result.write(type, 4, 'latin1');
  result.set(data, 8);
  let crc = 0xffffffff;
  for (let at = 4; at < data.length + 8; at++) crc = crcTable[(crc ^ result[at]) & 255] ^ (crc >>> 8);
  result.writeUInt32BE((crc ^ 0xffffffff) >>> 0, data.length + 8);
  return result;
}
