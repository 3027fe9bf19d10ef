import type { Sprite } from './Sprite';

/** What of a sprite the renderer has to take over before the next frame. */
export const DIRTY = {
  /** Place, turn, size factors, scroll origin. */
  place: 1,
  /** Alpha, visibility, blend mode, filters. */
  look: 2,
  /** The picture and the drawing. */
  drawing: 4,
  /** Which children there are, and their order. */
  children: 8,
  /** Clip rectangle, viewport and mask. */
  clip: 16,
  cache: 32,
  all: 63,
};

/** The sprites on the stage that changed since the last frame; the renderer empties it. */
export const changedSprites: Sprite[] = [];
