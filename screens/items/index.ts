import type { Screens } from '../kit';
import { BagPanel } from './BagPanel';
import { ItemCommonTipsPanel } from './ItemCommonTipsPanel';
import { RewardPanel } from './RewardPanel';
import { ItemSelectNumPanel, ItemUseNumPanel, ItemUsePanel } from './use';

/** The screens around items. */
export default {
  'sub.bag.BagPanel': BagPanel,
  'sub.item.view.ItemCommonTipsPanel': ItemCommonTipsPanel,
  'sub.item.view.ItemSelectNumPanel': ItemSelectNumPanel,
  'sub.item.view.ItemUseNumPanel': ItemUseNumPanel,
  'sub.item.view.ItemUsePanel': ItemUsePanel,
  'sub.treasureBox.view.TreasureBoxRewardPanel': RewardPanel,
} satisfies Screens;
