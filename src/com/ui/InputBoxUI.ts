import { BaseBox } from 'com/f1/ui/BaseBox';
import type { TextInput, ViewDescription } from 'engine';
import type { CommonAlert2UI } from './commonAlerts';
import './commonAlerts';
import { embeddedFrame, image } from './frameParts';

/** The dialog that asks for a line of text. */
export class InputBoxUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      embeddedFrame('CommonAlert2', 'alert2', 'win'),
      {
        type: 'Box',
        props: { width: 407, height: 85, centerX: 0, y: 382 },
        child: [
          image({
            width: 212, height: 36, centerX: 0, y: 19,
            skin: 'comm/quality_icon_1.png', sizeGrid: '10,10,10,10',
          }),
          {
            type: 'TextInput',
            props: {
              var: 'content', width: 209, height: 40, centerX: 1, y: 17, maxChars: 12,
              font: 'FZCuYuan-M03S', fontSize: 24, color: '#F7F7F7', align: 'center', valign: 'middle',
            },
          },
        ],
      },
    ],
  };

  declare alert2: CommonAlert2UI;
  declare content: TextInput;
}
