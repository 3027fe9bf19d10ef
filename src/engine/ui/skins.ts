import { loader } from '../res/LoaderManager';
import { Texture } from '../res/Texture';

/** Null and the texts "undefined" and "null", which layouts may hold, mean no skin. */
export function toSkin(value: string | null | undefined): string {
  return !value || value === 'undefined' || value === 'null' ? '' : value;
}

/**
 * A screen is loading the atlas that holds this skin. The widget then waits and loads nothing itself;
 * the screen sets its skins again when the atlas is there.
 */
export function isAtlasLoading(skin: string): boolean {
  return Boolean(loader.uiLoadingAtlas[`res/${skin.split('/')[0]}.json`]);
}

/** The picture of a skin when it is in memory. */
export function loadedSkin(skin: string): Texture | null {
  const texture = skin ? loader.getRes(skin) : null;
  return texture instanceof Texture && texture.bitmap ? texture : null;
}
