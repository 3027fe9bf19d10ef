import { int, itemMap, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

export class SM_RewardItem extends message(-1026, { sourceId: int, items: itemMap(() => ItemInfo) }) {}
