/*
 * Lays out a task bar of 230 by 77 that LayoutView builds from uiView. Everything hangs in
 * taskBox: the background first, then proBox with the reward item and the texts, and effBox last,
 * so that effects lie on top. BaseItem is named by a string and imported as a type only, so this
 * import does not load its class.
 */
import type { GameHTMLDivElement } from 'com/common/component/GameHTMLDivElement';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { type Box, ClassUtils, type Image, type ViewDescription } from 'engine';
import { image } from './frameParts';
import { box, part, text } from './hudParts';
import { LayoutView } from './LayoutView';

const width = 230;
const height = 77;

/** The bar of the main task. */
export class TaskTopPanelUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width, height, mouseThrough: true },
    child: [
      box(
        { var: 'taskBox', width: 221, height, mouseThrough: true },
        image({ var: 'bg1', skin: 'skins/skins_bg_task.png', width: 228, height }),
        box(
          { var: 'proBox', y: -17 },
          part('com.game.bag.view.BaseItem', 'BaseItem.ui', {
            var: 'rewardItem',
            x: 7,
            y: 25,
            scaleX: 0.7,
            scaleY: 0.7,
          }),
          { type: 'GameHTMLDivElement', props: { var: 'txt_Decs', x: 78, y: 38, width: 149, height: 44 } },
          text({ var: 'protxt', x: 80, y: 54, fontSize: 16 }),
          text({ var: 'protxt1', x: 114, y: 70, width: 104, fontSize: 16, align: 'right' }),
        ),
        box({ var: 'effBox', x: 11, y: 15 }),
      ),
    ],
  };

  declare taskBox: Box;
  declare bg1: Image;
  declare proBox: Box;
  /**
   * proBox sits 17 above the top of taskBox, so y 25 there is 8 in the bar.
   */
  declare rewardItem: BaseItem;
  declare txt_Decs: GameHTMLDivElement;
  declare protxt: UILabelEx;
  /**
   * Right-aligned, so its text ends at 114 + 104 = 218, inside the 221 of taskBox.
   */
  declare protxt1: UILabelEx;
  declare effBox: Box;
}

ClassUtils.register('com.ui.TaskTopPanelUI', TaskTopPanelUI);
