import { Params } from 'app';
import { LocalStorage, type Node, type Sprite, timer } from 'engine';
import { DragTest } from './DragTest';

/** A panel whose parts can be dragged. */
interface DragHost {
  mapMoveBox: Node;
  hunhuanBox?: Sprite;
}

/** Lets developers drag what stands in the scene, to find places for the tables. */
export class DragTestHandler {
  /** Only in debug builds, and when the developer console has switched it on. */
  static get isSwitchedOn(): boolean {
    return Params.isDebugMode && LocalStorage.getItemBoolean('DragTestHandler_isOpenDrag');
  }

  readonly isOpenDrag = DragTestHandler.isSwitchedOn;
  private targetArray: DragTest[] = [];

  constructor(private readonly _ui: DragHost) {
    if (!this.isOpenDrag) return;
    timer.loop(1, this, this.loop);
    if (_ui.hunhuanBox) this.addDrag(_ui.hunhuanBox);
  }

  /** The handle lies in the moving scene, or beside its target in a size of its own. */
  addDrag(target: Sprite, isInParent = false, size = 500) {
    if (!this.isOpenDrag || this.find(target)) return;
    const handle = new DragTest(target);
    if (isInParent) handle.setSize(size, size);
    (isInParent ? target.parent! : this._ui.mapMoveBox).addChild(handle);
    this.targetArray.push(handle);
  }
  removeDrag(target: Sprite) {
    const handle = this.find(target);
    if (!handle) return;
    this.targetArray = this.targetArray.filter((other) => other !== handle);
    handle.destroy();
  }
  destroy() {
    timer.clear(this, this.loop);
    for (const handle of this.targetArray) handle.destroy();
    this.targetArray = [];
  }

  private find(target: Sprite): DragTest | undefined {
    return this.targetArray.find((handle) => handle.target === target);
  }
  private loop() {
    for (const handle of this.targetArray) handle.loop();
  }
}
