/*
 * Declares the one alliance treasure, 50 box tickets at a starting price of 60, and the reward row
 * it points to.
 */
import { content, item, ownIds } from '../../content/declare';
import { ALLIANCE_FUNCTION } from '../alliance/content';
import { boxTicket } from '../bag/content';

export const TREASURE = 1;
const rewardId = ownIds(ALLIANCE_FUNCTION)(200);

export default content({
  tables: {
    ASURAMTREASURERESOURCE: [{ id: TREASURE, rewardId, initialPrice: 60 }],
    REWARDRESOURCE: [{ id: rewardId, rewardDefs: [item(boxTicket, 50)] }],
  },
});
