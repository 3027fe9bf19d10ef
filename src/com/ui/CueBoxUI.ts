import type { GameButton } from 'com/common/component/GameButton';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import type { HBox2 } from 'com/common/component/HBox2';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Box, CheckBox, Image, Panel, ViewDescription } from 'engine';
import type { CommonAlert3UI } from './commonAlerts';
import './commonAlerts';
import { embeddedFrame, image, label } from './frameParts';

const textFont = 'FZZhunYuan-M02S';
const outline = { stroke: 4, strokeColor: '#5C5C5C' };

/** The system confirm dialog. */
export class CueBoxUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      embeddedFrame('CommonAlert3', 'win'),
      // The texts are white, the window is bright.
      image({ x: 40, y: 352, width: 496, height: 192, skin: 'skins/skins_di.png', sizeGrid: '20,20,20,20' }),
      {
        type: 'GameHTMLDivElementEx',
        props: {
          var: 'text', x: 41, y: 372, width: 493, height: 140, font: textFont, fontSize: 24, color: '#FFFFFF',
          ...outline, leading: 16, valign: 'middle', align: 'center', layoutType: '4AutoWH',
        },
      },
      {
        type: 'HBox2',
        props: { var: 'noCueBox', width: 198, height: 28, centerX: 0, y: 518, visible: false },
        child: [
          {
            type: 'CheckBox',
            props: { var: 'noCueBtn', x: -8, y: -4, stateNum: 2, skin: 'skins/skins_checkbox_add1.png' },
          },
          label({ x: 35, y: 3, fontSize: 20, color: '#ffffff', ...outline, text: '本次在线不再提示' }),
        ],
      },
      {
        type: 'GameButton',
        props: {
          var: 'cancelBtn', x: 68, y: 548, sizeType: 'size_1', color: 'c_style1',
          labelColors: '#F4E1B2', labelSize: 24, label: '取消',
        },
        child: [image({ x: 79, y: 20, skin: 'skins/imgLabelCancel.png', visible: false })],
      },
      {
        type: 'GameButton',
        props: {
          var: 'confirmBtn', x: 290, y: 547, sizeType: 'size_1', color: 'c_style2',
          labelColors: '#2F2A27', labelSize: 24, label: '确定',
        },
        child: [
          image({ x: 79, y: 20, skin: 'skins/imgLabelSure.png', visible: false }),
          {
            type: 'Box',
            props: { var: 'costBox', y: -23, centerX: 0 },
            child: [
              image({ var: 'costIcon', skin: 'skins/i_10012.png' }),
              label({
                var: 'costNum', x: 31, y: 7, fontSize: 18, bold: true, color: '#ffffff',
                ...outline, align: 'left',
              }),
            ],
          },
        ],
      },
      { type: 'Box', props: { var: 'box_item', x: 280, y: 433 } },
      {
        type: 'GameHTMLDivElementEx',
        props: {
          var: 'bottomTxtTip', x: 76, y: 521, width: 424, height: 60, wordWrap: true, layoutType: '4AutoWH',
          fontSize: 24, color: '#ffffff', ...outline, align: 'center', mouseEnabled: false,
        },
      },
      {
        type: 'Panel',
        props: { var: 'scrollPanel', x: 77, y: 350, width: 424, height: 190, scrollDir: 'vertical' },
        child: [
          {
            type: 'GameHTMLDivElementEx',
            props: {
              var: 'scrollText', width: 424, height: 216, wordWrap: true,
              fontSize: 24, color: '#ffffff', ...outline, align: 'left',
            },
          },
        ],
      },
      label({
        var: 'topTxt', x: 31, y: 352, width: 512, layoutType: '4AutoWH',
        fontSize: 20, color: '#ffeea0', ...outline, align: 'center',
      }),
    ],
  };

  declare win: CommonAlert3UI;
  declare text: GameHTMLDivElementEx;
  /** Offers not to ask again. */
  declare noCueBox: HBox2;
  declare noCueBtn: CheckBox;
  declare cancelBtn: GameButton;
  declare confirmBtn: GameButton;
  declare costBox: Box;
  declare costIcon: Image;
  declare costNum: UILabelEx;
  declare box_item: Box;
  declare bottomTxtTip: GameHTMLDivElementEx;
  declare scrollPanel: Panel;
  declare scrollText: GameHTMLDivElementEx;
  declare topTxt: UILabelEx;
}
