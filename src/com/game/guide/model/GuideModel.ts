import { EventDispatcher, pending, type Sprite, single } from 'engine';

/** What the tutorial can point at. Raises "GUIDE_SIGN". */
export class GuideModel extends EventDispatcher {
  static get ins() {
    return single(GuideModel);
  }

  /** Names the target of a guide control; it counts while it is on the stage, or always if kept. */
  addCtor(_id: number, _target: Sprite, _isKept = false): void {
    return pending('GuideModel.addCtor');
  }
  removeCtorById(_id: number): void {
    return pending('GuideModel.removeCtorById');
  }
}
