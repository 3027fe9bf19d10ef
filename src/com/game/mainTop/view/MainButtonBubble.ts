import { Zk_MainButtonBubbleViewUI } from 'com/ui/mainMenus';

const RIGHT = 1;
/** Ground of a bubble that only tells of something new. */
const NEW_WIDTH = 60;
const MARGIN = 16;

/** A few words over a button of the game menu. */
export class MainButtonBubble extends Zk_MainButtonBubbleViewUI {
  /** Side 1 is for the buttons on the right. */
  setData(text: string, side = 0, isNew = false, skin = 'zk_mainview/maintop_addbg.png') {
    const isRight = side === RIGHT;
    this.leftBubbleBox.visible = !isRight;
    this.rightBubbleBox.visible = isRight;
    this.leftNewTag.visible = isNew && !isRight;
    this.rightNewTag.visible = isNew && isRight;
    this.bg.skin = skin;
    this.rightBg.skin = skin;
    const [ground, label] = isRight ? [this.rightBg, this.rightTxt] : [this.bg, this.txt];
    label.innerHTML = text;
    ground.width = isNew ? NEW_WIDTH : label.contextWidth + MARGIN;
    // Upright its tail points up, flipped it points down at the button.
    ground.scaleY = isNew ? 1 : -1;
    const [uprightY, flippedY] = isRight ? [3, 36] : [-10, 28];
    ground.y = isNew ? uprightY : flippedY;
  }
}
