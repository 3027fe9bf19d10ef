import type { GameButton } from 'com/common/component/GameButton';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { type Box, ClassUtils, type Image, type ViewDescription } from 'engine';
import { image } from './frameParts';
import { box, buttonWith, richText, text } from './hudParts';
import { LayoutView } from './LayoutView';

const line = { width: 350, wordWrap: false, leading: 10, fontSize: 20, bold: true, color: '#ffffff', stroke: 4 };
const look = { ...line, strokeColor: '#5C5C5C' };

export class ChatItemUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 327, height: 42 },
    child: [
      buttonWith(
        { var: 'btnChat', width: 327, height: 42 },
        {},
        box(
          { var: 'box', x: -2, y: -12 },
          image({ x: 61, y: 12, width: 268, height: 42, skin: 'skins/skins_bg_chat.png', sizeGrid: '8,18,8,18' }),
          text({
            var: 'txtChannel', x: 61, y: 20, width: 58, height: 30, align: 'right', valign: 'middle',
            fontSize: 20, bold: true, color: '#38eefa', stroke: 4, strokeColor: '#5C5C5C',
            layoutType: '4AutoWH', text: '世界',
          }),
          box({ var: 'htmlBox', x: 119, y: 25 }, richText({ var: 'txtChatContent', ...look })),
          box({ var: 'labBox', x: 119, y: 25 }, text({ var: 'LabChatContent', ...look })),
        ),
        image({ x: -2, y: -12, width: 64, height: 64, skin: 'skins/skins_icon_chat.png' }),
        image({ var: 'redChat', x: 34, y: -11, skin: 'skins/skins_red.png' }),
      ),
    ],
  };

  declare btnChat: GameButton;
  declare redChat: Image;
  declare box: Box;
  declare txtChannel: UILabelEx;
  declare htmlBox: Box;
  declare txtChatContent: GameHTMLDivElementEx;
  declare labBox: Box;
  declare LabChatContent: UILabelEx;
}

ClassUtils.register('com.ui.ChatItemUI', ChatItemUI);
