import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { InputNumPanelUI } from 'com/ui/keypads';
import { ClassUtils } from 'engine';
import { NumKeypad } from './NumKeypad';

const MARGIN = 0.1;
/** How far from the middle of the view a touch still opens the keypad there. */
const MIDDLE = 1 / 6;
const SPACE_BELOW = 5;
const SMALLER = 0.8;

/** The large numeric keypad. */
export class InputNumPanel extends NumKeypad {
  static override uiView = InputNumPanelUI.uiView;

  /** Takes the place of the touch: the keypad lies left, in the middle or right, at that height. */
  setPos(x: number, y: number) {
    const { viewWidth, viewHeight } = FrameworkGlobal;
    const { width, height } = this.arrowBg;
    const side = x - viewWidth / 2;
    if (side <= -viewWidth * MIDDLE) this.x = viewWidth * MARGIN;
    else if (side > viewWidth * MIDDLE) this.x = viewWidth - width - viewWidth * MARGIN;
    else this.x = (viewWidth - width) / 2;
    this.y = y;
    const scale = y + height + SPACE_BELOW > viewHeight ? SMALLER : 1;
    this.scale(scale, scale);
  }
}

ClassUtils.register('com.f1.ui.InputNumPanel', InputNumPanel);
