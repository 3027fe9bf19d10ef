/*
 * Lays out the player's part of the top bar, which LayoutView builds from uiView: a head button on
 * the left, the name next to it, and score and title on the right.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import type { RoleHeadItem } from 'com/game/player/view/RoleHeadItem';
import { type Box, ClassUtils, type ViewDescription } from 'engine';
import { box, buttonWith, part, text } from './hudParts';
import { LayoutView } from './LayoutView';

/**
 * Shared by the three texts so that they keep one height and one way of fitting; each adds its own
 * width, such as 95 + 144 = 239 for the name, just short of the title at 242.
 */
const fitted = { layoutType: '4AutoWH', height: 26 };

/** The player in the top bar: head, name and battle score. */
export class Zk_MainTopBigItemMainUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 576, height: 100, mouseThrough: true },
    child: [
      buttonWith(
        { var: 'headFrame', width: 78, height: 78 },
        { width: 78, height: 78 },
        part('com.game.player.view.RoleHeadItem', 'RoleHeadItem.ui', { var: 'iconHead' }),
      ),
      text({ var: 'nameText', x: 95, y: 8, width: 144, ...fitted, fontSize: 20 }),
      text({ var: 'txtBattleScore', x: 307, y: 4, width: 265, ...fitted }),
      text({ var: 'txtTitle', x: 242, y: 38, width: 331, ...fitted }),
      box({ var: 'battleScoreNum', x: 300, y: 9 }),
    ],
  };

  declare headFrame: GameButton;
  declare iconHead: RoleHeadItem;
  declare nameText: UILabelEx;
  declare txtBattleScore: UILabelEx;
  declare txtTitle: UILabelEx;
  /**
   * Comes last and starts at 300, so what is put in it lies over txtBattleScore, which starts at
   * 307.
   */
  declare battleScoreNum: Box;
}

ClassUtils.register('com.ui.Zk_MainTopBigItemMainUI', Zk_MainTopBigItemMainUI);
