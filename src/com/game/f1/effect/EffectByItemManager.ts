/*
 * Lets distant code reach an effect holder by key instead of passing the object around. A holder
 * has to be made with create or create2 first; until then the calls for its key do nothing. Layers
 * are a separate registry, where addLayer stores a sprite and then tells Binder.
 */
import { Binder } from 'com/utils/Binder';
import type { LayerName } from 'com/utils/BinderVo';
import type { List, Rectangle, Sprite } from 'engine';
import { EffectByItem } from './EffectByItem';

/**
 * The maps compare keys strictly, so 1 and '1' are two different holders.
 */
type Key = number | string;

/** The effect holders of panels and lists by their key, and the layers above the screens by id and name. */
export class EffectByItemManager {
  private static readonly holders = new Map<Key, EffectByItem>();
  private static readonly parents = new Map<Key, Sprite>();
  private static readonly layers = new Map<number, Map<string, Sprite>>();

  /** Makes a holder, unless the key has one. */
  static create(
    parent: Sprite,
    key: Key,
    place: { x: number; y: number } | null = null,
    clip: Rectangle | null = null,
    subHeight = 15,
  ) {
    const { holders, parents } = EffectByItemManager;
    // A second call for the same key changes nothing, not even the place or clip.
    if (holders.has(key)) return;
    const holder = new EffectByItem(parent, subHeight);
    holders.set(key, holder);
    parents.set(key, parent);
    if (place) holder.pos(place);
    if (clip) holder.scrollRect = clip;
  }
  /** Makes a holder in any case. */
  static create2(parent: Sprite, key: Key, _place?: unknown, _clip?: unknown, subHeight = 15) {
    // Replaces the entry of the key; the place and clip are accepted but not applied.
    EffectByItemManager.holders.set(key, new EffectByItem(parent, subHeight));
  }
  static getEffectParnet(key: Key): Sprite | null {
    return EffectByItemManager.parents.get(key) ?? null;
  }

  static addEffectByUrl(
    key: Key,
    url: string,
    owner: object,
    field: string,
    repeat = false,
    removeAtEnd = false,
    timerType = 1,
  ) {
    // The view is not returned; it is reached through the owner and field.
    EffectByItemManager.holders.get(key)?.addEffect(url, owner, field, repeat, removeAtEnd, timerType);
  }
  static moveEffect(
    key: Key,
    owner: object,
    field: string,
    refer: Sprite,
    x: number,
    y: number,
    scaleX = 1,
    scaleY = 1,
  ) {
    const holder = EffectByItemManager.holders.get(key);
    if (!holder) return;
    // The scale belongs to the whole holder, so it changes all effects under this key, and leaving
    // it out sets them back to 1.
    holder.scaleX = scaleX;
    holder.scaleY = scaleY;
    holder.move(owner, field, refer, x, y);
  }
  static recoverEffect(key: Key, owner: object, field: string) {
    EffectByItemManager.holders.get(key)?.recoverEffect(owner, field);
  }
  static recoverEffectAll(key: Key) {
    // The holder itself stays registered, so new effects can be added without another create.
    EffectByItemManager.holders.get(key)?.recoverEffectAll();
  }
  static onByChangeList(list: List, key: Key) {
    // Takes over the change handler of the list's scroll bar, replacing one set before.
    EffectByItemManager.holders.get(key)?.onChangeList(list);
  }

  /** Makes a sprite the shared layer of that name, and shows what waited for it. */
  static addLayer(id: number, layer: Sprite, name: string) {
    const { layers } = EffectByItemManager;
    const named = layers.get(id) ?? new Map<string, Sprite>();
    // Stored before Binder is told, so getLayerSp already finds the layer during that call. The
    // same id and name again replaces the earlier sprite.
    layers.set(id, named.set(name, layer));
    Binder.addTempData(id, name);
  }
  static getLayer(id: number, name: string): LayerName {
    // Only names a layer, so it can be used before addLayer has run.
    return { id, name };
  }
  static getLayerSp(id: number, name: string): Sprite | null {
    return EffectByItemManager.layers.get(id)?.get(name) ?? null;
  }
  static removeLayer(id: number, name: string) {
    // Forgets the entry only; the sprite stays on its parent.
    EffectByItemManager.layers.get(id)?.delete(name);
  }
}
