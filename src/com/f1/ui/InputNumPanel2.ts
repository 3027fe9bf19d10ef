import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { InputNumPanel2UI } from 'com/ui/keypads';
import { ClassUtils } from 'engine';
import { NumKeypad } from './NumKeypad';

/** Places of the background, by the side on which it points at the field. */
const UP = { rotation: 0, x: -6, y: -1 };
const DOWN = { rotation: 180, x: 231, y: 151 };

/** The small numeric keypad. */
export class InputNumPanel2 extends NumKeypad {
  static override uiView = InputNumPanel2UI.uiView;

  declare private _face: number;

  protected override $initFields() {
    super.$initFields();
    this._face = 0;
  }

  override onOpen() {
    super.onOpen();
    this.setFace(this._face);
  }

  /** 0: it points up. */
  setFace(face: number) {
    this._face = face;
    Object.assign(this.arrowBg, face === 0 ? UP : DOWN);
  }

  /** Moves the keypad back into the view. */
  setPosX() {
    const leftmost = -UP.x;
    const rightmost = leftmost + FrameworkGlobal.viewWidth - this.arrowBg.width;
    this.x = Math.max(leftmost, Math.min(this.x, rightmost));
  }
}

ClassUtils.register('com.f1.ui.InputNumPanel2', InputNumPanel2);
