import type { Screens } from '../kit';
import { BattleMapPanel } from './BattleMapPanel';
import { BattleReplayResultPanel, BattleSpeedView } from './dialogs';

export default {
  'sub.battleVision.BattleMapPanel': BattleMapPanel,
  'sub.battleVision.BattleSpeedView': BattleSpeedView,
  'sub.fightResult.BattleReplayResultPanel': BattleReplayResultPanel,
} satisfies Screens;
