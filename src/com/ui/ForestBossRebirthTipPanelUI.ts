import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ClassUtils, type Image, type ViewDescription } from 'engine';
import { button, CLOSE_SKIN, image } from './frameParts';
import { text } from './hudParts';
import { LayoutView } from './LayoutView';

const line = { x: 8, width: 131, height: 22, align: 'center', layoutType: '4AutoWH' };

/** Tells that a boss of the field has come back. */
export class ForestBossRebirthTipPanelUI extends LayoutView {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 147, height: 195 },
    child: [
      image({ var: 'bgimg', skin: 'skins/head_bg.png', width: 144, height: 195, sizeGrid: '20,20,20,20' }),
      image({ skin: 'skins/skins_head.png', x: 72, y: 46, anchorX: 0.5, anchorY: 0.5 }),
      image({ var: 'bossImg', x: 72, y: 46, width: 64, height: 64, anchorX: 0.5, anchorY: 0.5 }),
      text({ var: 'nameTxt', y: 86, ...line }),
      text({ y: 110, ...line, color: '#ffe9a8', text: '已复活' }),
      button({
        var: 'funBtn', x: 17, y: 140, width: 110, height: 42, color: 'c_style2',
        label: '挑战', labelSize: 20,
      }),
      button({ var: 'hintCloseBtn', x: 112, y: -8, width: 42, height: 42, skin: CLOSE_SKIN }),
    ],
  };

  declare bgimg: Image;
  declare bossImg: Image;
  declare nameTxt: UILabelEx;
  declare funBtn: GameButton;
  declare hintCloseBtn: GameButton;
}

ClassUtils.register('com.ui.ForestBossRebirthTipPanelUI', ForestBossRebirthTipPanelUI);
