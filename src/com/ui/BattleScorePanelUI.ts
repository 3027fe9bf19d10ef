import { BaseBox } from 'com/f1/ui/BaseBox';
import { type Box, ClassUtils, type Image, type ViewDescription } from 'engine';
import { image } from './frameParts';
import { box } from './hudParts';

export class BattleScorePanelUI extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024, mouseEnabled: false },
    child: [
      {
        ...image({ var: 'battleScoreContainer', skin: 'mainIcon/battle_score_bg.png', x: 298, y: 266, anchorX: 0.5 }),
        child: [
          image({ skin: 'mainIcon/battle_score.png', x: 74, y: 31, anchorX: 0.5, anchorY: 0.5 }),
          box({ var: 'battleScore', x: 110, y: 9 }),
        ],
      },
    ],
  };

  declare battleScoreContainer: Image;
  declare battleScore: Box;
}

ClassUtils.register('com.ui.BattleScorePanelUI', BattleScorePanelUI);
