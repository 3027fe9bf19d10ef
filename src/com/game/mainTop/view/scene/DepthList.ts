import { timer } from 'engine';
import type { MainSceneBaseItem } from './MainSceneBaseItem';

/** What stands on the strip, from front to back. Keeps names and pictures over their items, in that order. */
export class DepthList {
  private readonly items: MainSceneBaseItem[] = [];

  /** The item needs its place first. */
  add(item: MainSceneBaseItem) {
    const y = item.getPosY();
    const next = this.items.findIndex((other) => other.getPosY() <= y);
    this.items.splice(next < 0 ? this.items.length : next, 0, item);
    // One sorting for all that join together.
    timer.once(1, this, this.sort);
  }
  remove(item: MainSceneBaseItem) {
    const place = this.items.indexOf(item);
    if (place < 0) return;
    this.items.splice(place, 1);
    item.onRemoveFromLayer();
  }

  start() {
    timer.frameLoop(1, this, this.follow);
  }
  stop() {
    timer.clear(this, this.follow);
  }
  destroy() {
    timer.clearAll(this);
  }

  private sort() {
    for (const item of this.items) {
      item.updateLayerSort();
      item.updateLayerPos();
    }
  }
  private follow() {
    for (const item of this.items) item.updateLayerPos();
  }
}
