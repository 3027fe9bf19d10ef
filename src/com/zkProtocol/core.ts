import { int, itemMap, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Items that were given to the player.

export class SM_RewardItem extends message(-1026, {
  sourceId: int, // where they come from
  items: itemMap(() => ItemInfo),
}) {}
