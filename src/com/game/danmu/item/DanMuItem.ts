import { ChatFaceCfgObj } from 'com/game/chat/model/ChatFaceCfgObj';
import { ChatModel } from 'com/game/chat/model/ChatModel';
import { displayFont } from 'com/utils/fonts';
import { Box, HTMLDivElement, Image } from 'engine';

const USUAL_SKIN = 'skins/bg_danmu.png';
/** How much larger than the text the background is, and where it begins. */
const ground = { width: 32, height: 12, x: -16, y: -7 };

/** One flying text on its background. */
export class DanMuItem extends Box {
  readonly label = this.addChild(newLabel());
  background: Image | null = null;
  faceHeight = 0;

  setContent(markup: string, faceId = 0, skin = '') {
    const { label } = this;
    const face = faceId > 0 ? ChatFaceCfgObj.ins.getCfgById(faceId) : undefined;
    label.innerHTML = markup;
    // A cached face would stand still.
    this.cacheAs = face ? 'none' : 'bitmap';
    this.faceHeight = face ? ChatModel.faceHeight(face) : 0;
    this.background ??= this.addChildAt(newBackground(skin || USUAL_SKIN), 0);
    const width = label.contextWidth + ground.width;
    const height = (face ? this.faceHeight : label.contextHeight) + ground.height;
    this.background.setSize(width, height);
    this.setSize(width, height);
  }

  updateImgSkin(skin: string) {
    if (this.background) this.background.skin = skin;
  }

  clear() {
    this.label.innerHTML = '';
    this.background?.destroy();
    this.background = null;
  }
}

function newLabel(): HTMLDivElement {
  const label = new HTMLDivElement();
  const { style } = label;
  label.setSize(0, 0);
  style.fontFamily = displayFont;
  style.fontSize = 24;
  style.bold = true;
  style.wordWrap = false;
  style.color = '#FFFFF2';
  style.align = 'left';
  style.valign = 'top';
  style.stroke = 4;
  style.strokeColor = '#4F4C4C';
  return label;
}

function newBackground(skin: string): Image {
  const background = new Image(skin);
  background.sizeGrid = '0,28,0,28';
  background.pos(ground.x, ground.y);
  return background;
}
