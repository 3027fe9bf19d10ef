/*
 * Lays out a loading screen of 576 by 1024 in two layers: a large black picture behind, and over
 * it a centred image that holds ring, percentage and title, so hiding or moving bg takes all three
 * along.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { textFont } from 'com/utils/fonts';
import type { Image, Label, ViewDescription } from 'engine';

const textLook = { font: textFont, bold: true, align: 'center', color: '#ffffff' };

/** A black screen with a turning ring, a percentage and a title. */
export class MapLoading2UI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024, centerX: 0, centerY: 0 },
    child: [
      {
        type: 'Image',
        props: {
          var: 'bgBlack', x: -696, y: -543, width: 2000, height: 2000,
          skin: 'skins/bg_black.png', sizeGrid: '2,2,2,2',
        },
      },
      {
        type: 'Image',
        props: { var: 'bg', width: 576, height: 1024, centerX: 0, centerY: 0 },
        child: [
          { type: 'Image', props: { var: 'imgRound', y: 440, centerX: -2, anchorX: 0.5, anchorY: 0.5 } },
          {
            type: 'Label',
            props: { var: 'txtProcess', y: 519, width: 511, centerX: -2.5, text: '0%', fontSize: 24, ...textLook },
          },
          {
            type: 'Label',
            props: { var: 'txtTip', y: 553, width: 557, centerX: -2.5, text: '前往森林', fontSize: 26, ...textLook },
          },
        ],
      },
    ],
  };

  /**
   * Reaches from -696 to 1304 across and from -543 to 1457 down, so it still covers a window
   * larger than the design size.
   */
  declare bgBlack: Image;
  declare bg: Image;
  /**
   * Anchored at its middle, so a change of rotation turns it on the spot.
   */
  declare imgRound: Image;
  declare txtProcess: Label;
  declare txtTip: Label;
}
