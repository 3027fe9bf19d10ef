import type { Screens } from '../kit';
import { NewBoxSpeedPanel } from './NewBoxSpeedPanel';
import { NewBoxUpgradePanel } from './NewBoxUpgradePanel';
import { TreasureBoxDelegatePanel } from './TreasureBoxDelegatePanel';

/** The screens around the treasure box. */
export default {
  'sub.newBox.view.NewBoxSpeedPanel': NewBoxSpeedPanel,
  'sub.newBox.view.NewBoxUpgradePanel': NewBoxUpgradePanel,
  'sub.treasureBox.view.TreasureBoxDelegatePanel': TreasureBoxDelegatePanel,
} satisfies Screens;
