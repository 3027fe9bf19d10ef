/*
 * Lays out a strip 576 wide and 100 high that LayoutView builds from uiView; the icon is given no
 * skin here and ui_num starts empty, so both have to be filled afterwards.
 */
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { type Box, ClassUtils, type Image, type ViewDescription } from 'engine';
import { image } from './frameParts';
import { box, text } from './hudParts';
import { LayoutView } from './LayoutView';

/** A strip that counts down to the ice challenge. */
export class LingBingTimeViewUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 576, height: 100 },
    child: [
      image({ var: 'bg', width: 576, height: 100 }),
      image({ var: 'ui_icon', x: 224, y: 48, anchorX: 0.5, anchorY: 0.5 }),
      box({ var: 'ui_num', x: 329, y: 45, scaleX: 1.7, scaleY: 1.7 }),
      text({
        var: 'ui_des', x: 272, y: 19, width: 143, height: 24, fontSize: 20, align: 'center',
        layoutType: '4AutoWH', text: '活动开启倒计时',
      }),
    ],
  };

  /**
   * With declare these fields emit no code; a plain field could be reset to undefined after the
   * base constructor had built the tree.
   */
  declare bg: Image;
  declare ui_icon: Image;
  declare ui_num: Box;
  declare ui_des: UILabelEx;
}

ClassUtils.register('com.ui.LingBingTimeViewUI', LingBingTimeViewUI);
