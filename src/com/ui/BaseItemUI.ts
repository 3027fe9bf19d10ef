import type { UILabelEx } from 'com/common/component/UILabelEx';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { type Box, ClassUtils, type Image, type ViewDescription, type ViewProps } from 'engine';
import { image, label } from './frameParts';
import { LayoutView } from './LayoutView';
import { SparseView } from './SparseView';

const font = 'FZCuYuan-M03S';
const stars = Array.from({ length: 5 }, (_, i) => image({ x: 13 * i, anchorX: 0.5, anchorY: 0.5 }));

function box(props: ViewProps, child: ViewDescription[] = []): ViewDescription {
  return { type: 'Box', props, child };
}

/** The cell that shows an item. */
export class BaseItemUI extends SparseView {
  static override firstParts = ['bg', 'img', 'txtNum'];
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 85, height: 85 },
    child: [
      image({
        var: 'bg', top: 0, right: 0, bottom: 0, left: 0,
        skin: 'skins/skins_quality-box_3.png', sizeGrid: '8,13,18,12',
      }),
      image({ var: 'img', top: 5, right: 10, bottom: 14, left: 9 }),
      // Effects stand at these.
      box({ var: 'extraEff', centerX: -1, centerY: -4 }),
      box({ var: 'boxQualityEff', centerX: -1, centerY: -4 }),
      box({ var: 'boxTopEff', centerX: -1, centerY: -4 }),
      box({ var: 'enhanceLight1', x: 48, y: 48, visible: false }),
      image({ var: 'dropprobality', x: 29, y: 28, skin: 'skins/dropprobality.png', visible: false }),
      box({ var: 'enhanceLight' }),
      image({ var: 'privilege', x: 4, skin: 'skins/tequan.png', visible: false }),
      box({ var: 'starBox', x: 14, y: 12 }, stars),
      label({
        var: 'strenlv', right: 3, y: 7, width: 70, height: 20,
        font, fontSize: 20, color: '#ffffff', align: 'right', layoutType: '4AutoWH',
      }),
      label({
        var: 'txtNum', anchorX: 1, anchorY: 1, right: 11, bottom: 13, width: 72, height: 35, font, fontSize: 18,
        bold: true, color: '#ffffff', stroke: 4, strokeColor: '#5C5C5C', align: 'right', valign: 'bottom',
      }),
      label({
        var: 'txtName', centerX: 0, bottom: -15, width: 96, height: 21, wordWrap: true,
        font, fontSize: 18, color: '#ffffff', strokeColor: '#000000', align: 'center',
      }),
      image({ var: 'red', y: -6, right: -5, skin: 'skins/skins_red.png', visible: false }),
      image({ var: 'centerImg', centerX: 0, y: 81, anchorY: 0.5, visible: false }),
      image({ var: 'imgCornor', x: 4, skin: 'skins/itemCornor_1.png', visible: false }),
    ],
  };

  declare bg: Image;
  declare img: Image;
  declare extraEff: Box;
  declare boxQualityEff: Box;
  declare boxTopEff: Box;
  declare enhanceLight1: Box;
  declare dropprobality: Image;
  declare enhanceLight: Box;
  declare privilege: Image;
  declare starBox: Box;
  declare strenlv: UILabelEx;
  declare txtNum: UILabelEx;
  declare txtName: UILabelEx;
  declare red: Image;
  declare centerImg: Image;
  declare imgCornor: Image;
}
SparseView.nameParts(BaseItemUI);

/** A cell for lists, with room around it. */
export class BaseItemExUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 96, height: 96 },
    child: [
      {
        type: 'BaseItem',
        props: { var: 'baseItem', runtime: 'com.game.bag.view.BaseItem', x: 48, y: 48, anchorX: 0.5, anchorY: 0.5 },
      },
    ],
  };

  declare baseItem: BaseItem;
}

ClassUtils.register('com.ui.BaseItemUI', BaseItemUI);
ClassUtils.register('com.ui.BaseItemExUI', BaseItemExUI);
