import type { Sprite } from 'engine';
import { FrameView } from './FrameView';
import { TimelineView } from './TimelineView';

/** Makes a used sprite like a new one. Its animations are stopped or go back to their pool. */
export function resetSprite(sprite: Sprite) {
  while (sprite.childCount > 0) {
    const child = sprite.getChildAt(0)!;
    if (child instanceof FrameView) child.stop();
    else if (child instanceof TimelineView) child.recover();
    child.removeSelf();
  }
  sprite.resetForPool();
}
