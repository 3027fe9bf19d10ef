/*
 * Lays out a loading notice of 768 by 1024: an empty box at the back, then a ring and a line of
 * text.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Box, Image, Label, ViewDescription } from 'engine';

export class SubLoadingViewUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 768, height: 1024 },
    child: [
      { type: 'Box', props: { var: 'boxMask', x: 0, y: 0 } },
      {
        type: 'Image',
        props: { var: 'imgMark', y: 516, centerX: 0, pivotX: 32, pivotY: 32, skin: 'img/loadingRound.png' },
      },
      {
        type: 'Label',
        props: {
          var: 'tipLabel', x: 129, y: 553, width: 510, text: '加载模块中...',
          font: 'SimHei', fontSize: 18, align: 'center', color: '#ffffff',
        },
      },
    ],
  };

  declare boxMask: Box;
  /**
   * Its pivot (32, 32) is the point it turns around.
   */
  declare imgMark: Image;
  /**
   * 129 + 510 / 2 = 384 centres it on the width of 768.
   */
  declare tipLabel: Label;
}
