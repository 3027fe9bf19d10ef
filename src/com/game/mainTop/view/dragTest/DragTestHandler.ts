import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { pending, type Sprite } from 'engine';

/** Lets developers drag what stands in the scene. */
export class DragTestHandler {
  constructor(readonly mainTop: MainInterfaceTopUI) {}

  addDrag(_target: Sprite, _isInParent = false): void {
    return pending('DragTestHandler.addDrag');
  }
  removeDrag(_target: Sprite): void {
    return pending('DragTestHandler.removeDrag');
  }
}
