import type { UILabelEx } from 'com/common/component/UILabelEx';
import type { Image, ViewDescription } from 'engine';
import { LayoutView } from './LayoutView';

export class CommonQipaoViewUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { x: 59, width: 118, height: 47, anchorX: 0.5 },
    child: [
      {
        type: 'Image',
        props: {
          var: 'ui_bg', y: 0, width: 118, height: 47, centerX: 0,
          skin: 'skins/common_sp_0070.png', sizeGrid: '14,76,27,26',
        },
      },
      {
        type: 'UILabelEx',
        props: {
          var: 'ui_des', layoutType: '4AutoWH', x: 9, y: 10, width: 100, height: 20, align: 'center',
          font: 'FZCuYuan-M03S', fontSize: 20, color: '#ffffff', stroke: 4, strokeColor: '#5c5c5c',
          text: '可参与',
        },
      },
    ],
  };

  declare ui_bg: Image;
  declare ui_des: UILabelEx;
}
