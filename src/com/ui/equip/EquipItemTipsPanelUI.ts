/*
 * Describes an item tip: a container for the item and a row of buttons, with two extra buttons at
 * its right side. sideButton() gives both the same look and a red dot under a name of its own. The
 * fields below carry the var names from the tree, and the class is registered under its full name
 * at the end.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { HBox2 } from 'com/common/component/HBox2';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { EquipItem } from 'com/game/bag/view/EquipItem';
import { ClassUtils, type Image, type ViewDescription, type ViewProps } from 'engine';
import { button } from '../frameParts';
import { part, redImage } from '../hudParts';

// biome-ignore format: a layout tree
const look = {
  skin: 'skins/skins_tips_btn.png', labelFont: 'FZCuYuan-M03S', labelSize: 26, labelBold: true,
  labelStroke: 4, labelStrokeColor: '#ce660a', labelColors: '#fffcd2,#fffcd2,#fffcd2',
};
/**
 * The anchor makes y the lower edge: 762 covers 714 to 762, and 712 covers 664 to 712, so the
 * buttons stack with a gap of 2. The child list follows the spread and replaces one that button()
 * might return.
 */
const sideButton = (props: ViewProps, redPoint: string): ViewDescription => ({
  ...button({ x: 446, width: 120, height: 48, anchorY: 1, ...look, ...props }),
  child: [redImage({ var: redPoint, x: 100, y: -10 })],
});

/** Stands in the middle until its content is known. */
export class EquipItemTipsPanelUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024, mouseThrough: true },
    child: [
      {
        type: 'Image',
        props: {
          var: 'container', skin: 'skins/skins_beijing1.png', sizeGrid: '18,18,18,18', width: 378, height: 500,
          x: 260, y: 512, anchorX: 0.5, anchorY: 0.5, mouseEnabled: true,
        },
        child: [
          part('com.game.bag.view.EquipItem', 'BaseItem.ui', { var: 'equipItem' }),
          { type: 'HBox2', props: { var: 'containerBtn', space: 20 } },
        ],
      },
      sideButton({ var: 'btnAwake', y: 762, label: '觉醒' }, 'awakeRedPoint'),
      sideButton({ var: 'btnSouLoop', y: 712 }, 'souLoopRed'),
    ],
  };

  /**
   * Centred at 260, 512 with 378 by 500, so its lower edge is 762, level with btnAwake. A new
   * height moves that edge, but the side buttons do not follow.
   */
  declare container: Image;
  declare equipItem: EquipItem;
  declare containerBtn: HBox2;
  declare btnAwake: GameButton;
  declare awakeRedPoint: Image;
  /**
   * Has no label in the tree, so code must supply it.
   */
  declare btnSouLoop: GameButton;
  declare souLoopRed: Image;
}
ClassUtils.register('com.ui.equip.EquipItemTipsPanelUI', EquipItemTipsPanelUI);
