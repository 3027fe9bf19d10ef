import { Matrix, type Rectangle } from '../core/geometry';
import type { HitShape, Sprite } from './Sprite';
import { placeInto } from './transform';

/** Events that make a sprite take input once it listens to them. */
const POINTER_EVENTS = [
  'mousedown',
  'mouseup',
  'mousemove',
  'mouseover',
  'mouseout',
  'click',
  'dblclick',
  'rightdown',
  'rightup',
  'rightclick',
  'wheel',
];

const matrix = new Matrix();

/** The topmost sprite that takes input at a point given in the parent's coordinates, or null. */
export function findTop(sprite: Sprite, parentX: number, parentY: number): Sprite | null {
  if (!sprite.visible || sprite.mouseEnabled === false || sprite.destroyed) return null;
  // Written out, since every pointer move asks every node on the screen.
  const { a, b, c, d, tx, ty } = placeInto(matrix, sprite);
  const size = a * d - b * c;
  const x = (d * (parentX - tx) - c * (parentY - ty)) / size;
  const y = (a * (parentY - ty) - b * (parentX - tx)) / size;
  const clip = sprite._scrollRect;
  if (clip && !clip.contains(x, y)) return null;
  if (!sprite.hitTestFirst || hitsItself(sprite, x, y)) {
    const children = sprite.$drawOrder;
    for (let i = children.length - 1; i >= 0; i--) {
      const hit = findTop(children[i], x, y);
      if (hit) return hit;
    }
  }
  return takesInput(sprite) && hitsItself(sprite, x, y) ? sprite : null;
}

export function insideShape(shape: HitShape, x: number, y: number): boolean {
  if ('contains' in shape && typeof shape.contains === 'function') return shape.contains(x, y);
  return Object.values(shape as Record<string, Rectangle>).some((box) => box.contains(x, y));
}

function takesInput(sprite: Sprite): boolean {
  return sprite.mouseEnabled ?? POINTER_EVENTS.some((type) => sprite.hasListener(type));
}

/** The point is one of the content. The sprite's own area does not scroll with it, its drawing does. */
function hitsItself(sprite: Sprite, contentX: number, contentY: number): boolean {
  const x = contentX - (sprite._scrollRect?.x ?? 0);
  const y = contentY - (sprite._scrollRect?.y ?? 0);
  const { hitArea } = sprite;
  if (hitArea && 'area' in hitArea) return insideShape(hitArea, x, y);
  if (sprite.mouseThrough) return sprite.getDrawingBounds().contains(contentX, contentY);
  if (hitArea) return insideShape(hitArea, x, y);
  return x >= 0 && y >= 0 && x < sprite.width && y < sprite.height;
}
