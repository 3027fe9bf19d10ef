/*
 * Lays out a box with a title and a dividing line, and a single entry with icon, flag and caption.
 * Both captions take their font and alignment from one shared set of properties and add their own
 * size and colour. Loading the module registers both classes by name.
 */
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ClassUtils, type Image, type ViewDescription } from 'engine';
import { image, label } from './frameParts';
import { LayoutView } from './LayoutView';

/** The box that lists the ways to get an item, and one way in it. */

const text = { name: 'ButtonName', height: 24, font: 'FZCuYuan-M03S', align: 'center', layoutType: '4AutoWH' };

export class GetPopBoxUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 391, height: 280 },
    child: [
      image({ var: 'bg', y: 2, width: 410, height: 277, skin: 'comm/word_bg5.png', sizeGrid: '20,20,20,20' }),
      image({ var: 'line_img', x: 14, y: 43, width: 376, height: 1, skin: 'comm/line.png', sizeGrid: '0,57,0,52' }),
      label({
        var: 'titleLabel', x: 21, y: 13, width: 370, ...text,
        fontSize: 24, color: '#efe4b2', text: '获取途径',
      }),
    ],
  };

  /**
   * Reaches from 0 to 410, wider than the 391 of the view itself.
   */
  declare bg: Image;
  declare line_img: Image;
  declare titleLabel: UILabelEx;
}

export class GetPopItemUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 85, height: 90 },
    child: [
      image({ width: 97, height: 97 }),
      image({ var: 'imgIcon', x: 7, y: 5, width: 70, height: 70 }),
      image({ var: 'flag', x: 1, y: 2 }),
      label({
        var: 'txtName', x: -24, y: 84, width: 131, ...text,
        fontSize: 18, color: '#929AA1', text: '途径',
      }),
    ],
  };

  /**
   * The 97 by 97 picture below the icon has no var, so it has no member here.
   */
  declare imgIcon: Image;
  declare flag: Image;
  /**
   * Reaches down to 84 + 24 = 108, past the view's height of 90, so rows of entries need more room
   * than that height.
   */
  declare txtName: UILabelEx;
}

ClassUtils.register('com.ui.GetPopBoxUI', GetPopBoxUI);
ClassUtils.register('com.ui.GetPopItemUI', GetPopItemUI);
