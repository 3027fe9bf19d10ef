import type { Bitmap } from './Bitmap';
import { Loader } from './Loader';
import { Texture } from './Texture';

/** The keys under which an atlas's frames are stored; `dir` is what they begin with. */
export type FrameKeys = string[] & { dir: string };

export interface AtlasFrame {
  frame: { x: number; y: number; w: number; h: number; idx?: number };
  spriteSourceSize?: { x: number; y: number };
  sourceSize?: { w: number; h: number };
}

export interface AtlasDescription {
  frames: Record<string, AtlasFrame>;
  meta?: { image?: string; prefix?: string; scale?: number | string };
  [more: string]: unknown;
}

/** The urls of the page pictures, which lie beside the description. */
export function pageUrls(url: string, { meta }: AtlasDescription): string[] {
  if (!meta?.image) return [url.replace('.json', '.png')];
  const folderEnd = url.includes('/') ? url.lastIndexOf('/') : url.lastIndexOf('\\');
  const folder = url.slice(0, folderEnd + 1);
  return meta.image.split(',').map((name) => folder + name);
}

/** Stores a texture for every frame, except where another language has a picture of its own. */
export function registerFrames(url: string, { frames, meta }: AtlasDescription, pages: Bitmap[]) {
  const prefix = meta?.prefix || `${url.replace(/\?.*$/, '').replace(/\.[^./\\]*$/, '')}/`;
  const scale = Number(meta?.scale) || 1;
  for (const page of pages) page.setScaleRate(scale);
  // All are made before one is stored: a broken description must leave nothing behind.
  const textures = new Map<string, Texture>();
  for (const [name, { frame, spriteSourceSize, sourceSize }] of Object.entries(frames)) {
    const key = prefix + name;
    if (Loader.fileTable?.checkHasNewPath(key)) continue;
    const texture = Texture.create(
      pages[frame.idx ?? 0],
      frame.x / scale,
      frame.y / scale,
      frame.w / scale,
      frame.h / scale,
      (spriteSourceSize?.x ?? 0) / scale,
      (spriteSourceSize?.y ?? 0) / scale,
      (sourceSize?.w ?? 0) / scale,
      (sourceSize?.h ?? 0) / scale,
    );
    textures.set(key, texture);
  }
  Loader.atlasMap[url] = Object.assign([...textures.keys()], { dir: prefix });
  for (const [key, texture] of textures) {
    Loader.cacheRes(key, texture);
    const stored = Loader.getRes(key);
    if (stored !== texture) texture.destroy();
    stored.url = key;
  }
}
