/*
 * Lays out a badge of 28 by 28, a picture with a number over it, which LayoutView builds from
 * uiView.
 */
import type { UILabelEx } from 'com/common/component/UILabelEx';
import type { Image, ViewDescription } from 'engine';
import { image, label } from './frameParts';
import { LayoutView } from './LayoutView';

export class ReddotUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 28, height: 28 },
    child: [
      image({ var: 'imgReddot', top: 0, right: 0, left: 0, bottom: 0, skin: 'skins/skins_red.png' }),
      label({
        var: 'txtNum', width: 28, height: 28, top: 0, left: 0, right: 0, bottom: 5,
        font: 'FZCuYuan-M03S', fontSize: 14, color: '#ffffff', align: 'center', valign: 'middle',
      }),
    ],
  };

  /**
   * Four zero insets tie it to the edges of the view, so it follows a change of size.
   */
  declare imgReddot: Image;
  declare txtNum: UILabelEx;
}
