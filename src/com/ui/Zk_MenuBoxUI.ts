/*
 * Lays out a dialog with a scrolling column of buttons on a frame and a close button at its
 * corner; the single child of the list is the cell that is repeated for the entries.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { List, ViewDescription } from 'engine';
import { button, image } from './frameParts';

/**
 * Frame and list share it, so the list of 454 stays centred in the frame of 470 with 8 free above
 * and below.
 */
const middle = { centerX: 0, centerY: -50 };

/** The dialog that offers a choice of texts. */
export class Zk_MenuBoxUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      image({ width: 204, height: 470, ...middle, skin: 'comm/quality_bg_6.png', sizeGrid: '15,15,15,15' }),
      {
        type: 'List',
        props: { var: 'lstBtn', width: 196, height: 454, ...middle, repeatX: 1, scrollDir: 'vertical' },
        child: [
          {
            type: 'Box',
            props: { renderType: 'render', width: 196, height: 60 },
            child: [
              button({
                width: 180, height: 60, centerX: 0, centerY: 0,
                skin: 'zk_comp/btn_push_bg.png', stateNum: 2, sizeGrid: '6,6,6,6', label: '选项',
                labelFont: 'SimHei', labelSize: 22, labelColors: '#ffffff', labelStroke: 2,
                labelStrokeColor: '#030303',
              }),
            ],
          },
        ],
      },
      button({ var: 'btnClose', centerX: 102, centerY: -284, skin: 'comm/btn_close_2.png', hitArea: '-7,-9,62,62' }),
    ],
  };

  declare lstBtn: List;
  /**
   * 102 is half the frame's width of 204, so it lies on the right edge, and -284 is 1 below the
   * top edge at -50 - 235 = -285.
   */
  declare btnClose: GameButton;
}
