import type { BaseItemData } from 'com/game/bag/model/BaseItemData';

/** A reward to show. */
export class ItemPopParams {
  itemBaseArray: BaseItemData[] = [];
  autoCloseCD = 10;
  /** The server's number of what gave it. */
  sourceId = 0;
}
