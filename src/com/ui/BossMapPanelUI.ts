import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Box, Image, ViewDescription } from 'engine';
import { image } from './frameParts';
import { box } from './hudParts';

const size = { width: 576, height: 1024 };

/** The room of a field boss: its picture, and the layers of all that stands in it. */
export class BossMapPanelUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { ...size, bottom: 0 },
    child: [
      image({ var: 'winbg', y: -456, width: 2000, height: 2000, centerX: 35, skin: 'skins/mainview_down.png' }),
      image({ var: 'bg', y: 0, width: 768, height: 1024, centerX: 0 }),
      image({ var: 'bg1', y: 0, width: 768, centerX: 0, anchorY: 1 }),
      box({ var: 'boxContent', ...size },
        box({ var: 'boxBackEffect' }),
        box({ var: 'boxSpineBottom' }),
        box({ var: 'boxSpineTop' }),
        box({ var: 'boxTopView' }),
        box({ var: 'boxTopTxtView' }),
        box({ var: 'boxFrontEffect' }),
        box({ var: 'box_FlyNum' }),
      ),
    ],
  };

  declare winbg: Image;
  declare bg: Image;
  declare bg1: Image;
  declare boxContent: Box;
  declare boxBackEffect: Box;
  declare boxSpineBottom: Box;
  declare boxSpineTop: Box;
  declare boxTopView: Box;
  declare boxTopTxtView: Box;
  declare boxFrontEffect: Box;
  declare box_FlyNum: Box;
}
