/*
 * Declares the stages, rewards, currency, shop goods and settings of the champion arena and its
 * mirror. The two have separate stage tables and separate tickets. A win in the mirror arena
 * brings 10 Mirror Coins, so two wins pay for one stack of 10 hammer tickets at 20 coins.
 */
import { ArenaFunction, COPY_COIN, COPY_SHOP } from 'com/game/arenaNew/constants';
import { content, diamonds, item, ownIds, say } from '../../content/declare';
import { arenaTicket, boxTicket, copyArenaTicket } from '../bag/content';
import { stageRewardRows, stageRows } from '../contests/content';

/**
 * The id of the setting, not an amount; TwinArena looks the price up under it.
 */
export const TICKET_PRICE = 99378;

export default content({
  tables: {
    CHAMPIONSTAGERESOURCE: stageRows(),
    CHAMPIONREWARDRESOURCE: stageRewardRows(),
    COPYCHAMPIONSTAGERESOURCE: stageRows(),
    COPYCHAMPIONREWARDRESOURCE: stageRewardRows(),
  },
  items: {
    [COPY_COIN]: [
      say('镜像币', 'Mirror Coins'),
      'silver',
      4,
      say('可以在镜像商店使用。', 'The mirror shop takes them.'),
    ],
  },
  goods: {
    [ownIds(ArenaFunction.COPY)(1)]: {
      name: say('一叠锤子券', 'Stack of Tickets'),
      type: COPY_SHOP,
      rewards: [item(boxTicket, 10)],
      price: [item(COPY_COIN, 20)],
    },
  },
  values: {
    99364: arenaTicket,
    99377: 10, // the most tickets
    [TICKET_PRICE]: [diamonds(20)],
    107016: copyArenaTicket,
  },
});
