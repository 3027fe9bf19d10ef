import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Image, ViewDescription } from 'engine';

export class BlackUiUI extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [{ type: 'Image', props: { var: 'bg', x: 0, y: 0, skin: 'skins/bg_black.png', sizeGrid: '1,1,1,1' } }],
  };

  declare bg: Image;
}
