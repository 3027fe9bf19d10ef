import type { Screens } from '../kit';
import { BagPanel } from './BagPanel';
import { ItemCommonTipsPanel } from './ItemCommonTipsPanel';
import { ItemSelectPanel } from './ItemSelectPanel';
import { ItemUsePanel } from './ItemUsePanel';
import { RewardPanel } from './RewardPanel';

/** The screens around items. */
export default {
  'sub.bag.BagPanel': BagPanel,
  'sub.item.view.ItemCommonTipsPanel': ItemCommonTipsPanel,
  'sub.item.view.ItemSelectNumPanel': ItemSelectPanel,
  'sub.item.view.ItemUseNumPanel': ItemUsePanel,
  'sub.item.view.ItemUsePanel': ItemUsePanel,
  'sub.treasureBox.view.TreasureBoxRewardPanel': RewardPanel,
} satisfies Screens;
