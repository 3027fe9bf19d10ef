/*
 * Declares a tower of ten layers with its dungeon, opponents and rewards. Only layers 5 and 10
 * carry a reward, the others 0; layer and reward rows take their ids from the same function, so
 * they match: 150 diamonds for layer 5 and 300 for layer 10.
 */
import { CUP_FUNCTION } from 'com/game/globalChampionship/constants';
import { content, diamonds, ownIds, say, upTo } from '../../content/declare';
import { dungeonRow, monsterInTurn } from '../battle/content';

export const SOUL_DUNGEON = 28;
export const NOT_QUALIFIED = 2003255;

const REWARD_EVERY = 5;
/**
 * Shares the cup's range of ids, so the added 800 has to stay clear of the small numbers used
 * there. Layer 5 takes number 805.
 */
const rewardId = (layer: number) => ownIds(CUP_FUNCTION)(800 + layer);

export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(SOUL_DUNGEON)],
    WORLDCUPTOWERRESOURCE: upTo(2 * REWARD_EVERY, (num) => ({
      id: num,
      num,
      rewardId: num % REWARD_EVERY === 0 ? rewardId(num) : 0,
      showObjectId: monsterInTurn(num),
    })),
    REWARDRESOURCE: upTo(2, (i) => ({ id: rewardId(REWARD_EVERY * i), rewardDefs: [diamonds(150 * i)] })),
  },
  notices: {
    2003231: say('直接来到第${0}层', 'Straight on to layer ${0}'),
    [NOT_QUALIFIED]: say('获得争霸赛资格后才能进入', 'Only those who have qualified for the cup may enter'),
  },
});
