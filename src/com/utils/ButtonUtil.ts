/*
 * Creates skinned buttons, styles their labels and widens the area in which they take touches.
 * Label colours come from `ButtonColorStyles` by style name. Hit areas are worked out from the
 * button's size at the time of the call, so they have to be set again after a resize.
 */
import { GameButton } from 'com/common/component/GameButton';
import { Button, type Node, Rectangle, type Sprite } from 'engine';
import { ButtonColorStyles } from './ButtonColorStyles';
import { textFont } from './fonts';

export class ButtonUtil {
  static createNormalButton(
    parent: Node | null,
    x: number,
    y: number,
    skin: string,
    stateNum = 2,
    sizeGrid = '12,12,15,13',
  ): Button {
    const button = new Button(skin);
    button.pos(x, y);
    button.stateNum = stateNum;
    // An empty string leaves the button's own grid as it is.
    if (sizeGrid) button.sizeGrid = sizeGrid;
    parent?.addChild(button);
    return button;
  }

  static setButtonLabel(button: Button | GameButton, label: string, size = 26, style = 'normal') {
    // An empty label changes nothing, so this cannot clear a text.
    if (!label) return;
    button.label = label;
    // A `GameButton` takes only the text; size and style are ignored for it.
    if (button instanceof GameButton) return;
    button.labelSize = size;
    button.labelFont = textFont;
    button.labelPadding = '-1,0,2,0';
    button.labelStroke = 3;
    button.labelColors = ButtonColorStyles.getColorByStyle(style);
    button.labelStrokeColor = ButtonColorStyles.getStrokeColorByStyle(style);
  }

  /** Lets a button take touches around it: the area is so many times its size. */
  static setButtonHitArea(button: Sprite, factor = 2) {
    const { width, height } = button;
    const [wide, high] = [factor * width, factor * height];
    // Stays centred: a 100 by 40 button with factor 2 gets 200 by 80, starting at -50, -20.
    button.hitArea = new Rectangle((width - wide) / 2, (height - high) / 2, wide, high);
  }

  /** The same for a column of touching buttons: only its ends grow upwards and downwards. */
  static setButtonHitAreaByArray(buttons: readonly Sprite[], factor = 2) {
    buttons.forEach((button, i) => {
      const { width, height } = button;
      // With three buttons 40 high, the first covers -40 to 40, the middle one 0 to 40 and the
      // last 0 to 80, so neighbours do not take each other's touches. A lone button covers -40 to
      // 80.
      const top = i === 0 ? -height : 0;
      const bottom = i === buttons.length - 1 ? 2 * height : height;
      const wide = factor * width;
      button.hitArea = new Rectangle((width - wide) / 2, top, wide, bottom - top);
    });
  }
}
