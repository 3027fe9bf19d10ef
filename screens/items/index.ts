import type { View } from 'engine';
import { BagPanel } from './BagPanel';
import { ItemCommonTipsPanel } from './ItemCommonTipsPanel';
import { ItemSelectPanel } from './ItemSelectPanel';
import { ItemUsePanel } from './ItemUsePanel';
import { RewardPanel } from './RewardPanel';

/** The screens around items. */
export const itemScreens: Record<string, new () => View> = {
  'bag.BagPanel': BagPanel,
  'item.view.ItemCommonTipsPanel': ItemCommonTipsPanel,
  'item.view.ItemSelectNumPanel': ItemSelectPanel,
  'item.view.ItemUseNumPanel': ItemUsePanel,
  'item.view.ItemUsePanel': ItemUsePanel,
  'treasureBox.view.TreasureBoxRewardPanel': RewardPanel,
};
