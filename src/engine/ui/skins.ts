import { loader } from '../res/LoaderManager';
import { Texture } from '../res/Texture';
import type { UIComponent } from './UIComponent';

/** Null and the texts "undefined" and "null", which layouts may hold, mean no skin. */
export function toSkin(value: string | null | undefined): string {
  return !value || value === 'undefined' || value === 'null' ? '' : value;
}

/** A screen is loading the atlas that holds this skin: the widget loads nothing itself, and goes on afterwards. */
export function waitsForAtlas(skin: string, widget: UIComponent, goOn: () => void): boolean {
  return loader.holdBack(widget, `res/${skin.split('/')[0]}.json`, goOn);
}

/** The picture of a skin when it is in memory. */
export function loadedSkin(skin: string): Texture | null {
  const texture = skin ? loader.getRes(skin) : null;
  return texture instanceof Texture && texture.bitmap ? texture : null;
}
