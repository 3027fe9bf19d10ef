import { coins, content, diamonds, item, ownIds, upTo } from '../../content/declare';
import { boxTicket, hourglass } from '../bag/content';

export const FLASH_SALE_FUNCTION = 31280;

/** Every hour is the same turn of the same run. */
export const sale = { activityOnlyId: FLASH_SALE_FUNCTION, turn: 1 };
export const PRICE = 50;
/** Of positions 1 to 3, then of prizes 1 and 2. */
const rewards = [item(boxTicket, 20), coins(3000), item(hourglass, 2), diamonds(100), item(boxTicket, 10)];
export const POSITIONS = 3;
export const rewardId = ownIds(FLASH_SALE_FUNCTION);

export default content({
  tables: {
    FLASHSALERESOURCE: upTo(POSITIONS, (boxType) => ({
      id: String(boxType),
      ...sale,
      boxType,
      rewardId: rewardId(boxType),
    })),
    FLASHSALETURNRESOURCE: [
      {
        id: '1',
        ...sale,
        consume: PRICE,
        firstRewardId: rewardId(POSITIONS + 1),
        tenRewardId: rewardId(POSITIONS + 2),
      },
    ],
    REWARDRESOURCE: rewards.map((goods, i) => ({ id: rewardId(i + 1), rewardDefs: [goods] })),
  },
});
