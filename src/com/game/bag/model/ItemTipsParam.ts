import type { Handler } from 'engine';
import type { BaseItemData } from './BaseItemData';

/** How an item's tips open. */
export class ItemTipsParam {
  tipsTyps = 0;
  /** What the confirm button does, and says. */
  okHandler: Handler | null = null;
  okLabel: string | null = null;
  /** Offers the ways to get the item. */
  isShowGain = true;
  /** What the tapped cell shows. */
  bagData: BaseItemData | null = null;
}
