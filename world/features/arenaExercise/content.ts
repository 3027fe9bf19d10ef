/*
 * Declares the sparring boss of the alliance with its dungeon, its limits and its rewards: coins
 * for a fight, diamonds for damage.
 */
import { content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { ALLIANCE_COIN } from '../alliance/content';
import { dungeonRow, Monster } from '../battle/content';

export const TRAINING_DUNGEON = 13;
export const BOSS = 1;
export const CHALLENGES = 3;
export const MOST_LAYERS = 5;
export const BUFF_SECONDS = 600;
/** It has no function, so its ids go by its red dot. */
const id = ownIds(408);
/**
 * Number 0 is the fight's own reward; 1 to 3 belong to the achievements.
 */
export const FIGHT_REWARD = id(0);

/**
 * The achievements ask for 100, 10,000 and 1,000,000 damage and pay 20, 40 and 60 diamonds.
 */
export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(TRAINING_DUNGEON)],
    ALLIANCECHALLENGEBOSSRESOURCE: [
      {
        id: BOSS,
        name: say('陪练史莱姆', 'Sparring Slime'),
        objectId: Monster.SLIME_KING,
        bloodRewardId: FIGHT_REWARD,
      },
    ],
    ALLIANCECHALLENGEACHIEVERESOURCE: upTo(3, (n) => ({ id: n, order: n, damage: 100 ** n, rewardId: id(n) })),
    REWARDRESOURCE: [
      { id: FIGHT_REWARD, rewardDefs: [item(ALLIANCE_COIN, 20)] },
      ...upTo(3, (n) => ({ id: id(n), rewardDefs: [diamonds(20 * n)] })),
    ],
  },
  values: { 200901: CHALLENGES, 200905: MOST_LAYERS, 200906: BUFF_SECONDS },
});
