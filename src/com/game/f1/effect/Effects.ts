import { type Handler, pending, type Sprite } from 'engine';

export class Effects {
  /** Moves, scales and fades a sprite and brings it back, several times. */
  static flash(
    _target: Sprite,
    _scale = 1,
    _alpha = 0.5,
    _outTime = 100,
    _backTime = 100,
    _x = 0,
    _y = 0,
    _times = 3,
    _gap = 0,
    _done: Handler | null = null,
  ): void {
    return pending('Effects.flash');
  }
  static stopFlash(_target: Sprite): void {
    return pending('Effects.stopFlash');
  }
}
