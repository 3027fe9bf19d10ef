import type { View } from 'engine';
import { NewBoxSpeedPanel } from './NewBoxSpeedPanel';
import { NewBoxUpgradePanel } from './NewBoxUpgradePanel';
import { TreasureBoxDelegatePanel } from './TreasureBoxDelegatePanel';

/** The screens around the treasure box. */
export const boxScreens: Record<string, new () => View> = {
  'newBox.view.NewBoxSpeedPanel': NewBoxSpeedPanel,
  'newBox.view.NewBoxUpgradePanel': NewBoxUpgradePanel,
  'treasureBox.view.TreasureBoxDelegatePanel': TreasureBoxDelegatePanel,
};
