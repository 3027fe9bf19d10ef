import type { Sprite } from './Sprite';

/** What the picture of a cached sprite holds around its content. */
const MARGIN = 16;
const MAX_SIZE = 2048;

const tooLarge = new WeakSet<Sprite>();

/** Pixels per unit of the picture that stands for a cached sprite, or null when that picture would be too large. */
export function cacheScale(sprite: Sprite): number | null {
  const scale = sprite.cacheAsHdScale ?? 1;
  const { width, height } = sprite.getLocalBounds();
  if ((Math.max(width, height) + 2 * MARGIN) * scale <= MAX_SIZE) {
    tooLarge.delete(sprite);
    return scale;
  }
  if (!tooLarge.has(sprite)) console.warn('cache bitmap size larger than 2048,cache ignored');
  tooLarge.add(sprite);
  return null;
}
