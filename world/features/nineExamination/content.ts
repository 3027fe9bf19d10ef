/*
 * Describes nine trials to be fought in order, the points and boxes that they yield, and what is
 * inside the boxes. Each trial row leads to the reward row of its round, and each box row names
 * its price in points and its own reward row.
 */
import { coins, content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { boxTicket } from '../bag/content';
import { dungeonRow, monsterInTurn } from '../battle/content';

export const TRIALS_FUNCTION = 31211;
export const TRIALS_DUNGEON = 18;

const id = ownIds(TRIALS_FUNCTION);
/**
 * Round 1 has the same number for its reward row; this one is the key of a notice.
 */
export const RESET_IS_USED = id(1);
const MISSIONS = 9;

const points = (count: number) => ({ type: 'Currency', value: `NineExaminationCoin:${count}` });

/**
 * Levels run from 3 in round 1 to 83 in round 9. Every third round yields box 2, so a full run
 * brings 450 points, six chests and three gifts, and opening them all costs 60 + 120 = 180 points.
 */
export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(TRIALS_DUNGEON)],
    NINEEXAMINATIONRESOURCE: upTo(MISSIONS, (round) => ({
      id: round,
      grade: 1,
      round,
      name: say(`第${round}宫`, `Trial ${round}`),
      bossId: monsterInTurn(round),
      level: round ** 2 + 2,
      mapId: round,
      routineReward: id(round),
      routineBox: [round % 3 === 0 ? 2 : 1],
    })),
    NINEEXAMINATIONBOXRESOURCE: [
      { id: 1, name: say('试炼宝箱', 'Trial Chest'), icon: 'chest', reward: id(101), consumes: [points(10)] },
      { id: 2, name: say('试炼礼盒', 'Trial Gift'), icon: 'gift', reward: id(102), consumes: [points(40)] },
    ],
    REWARDRESOURCE: [
      ...upTo(MISSIONS, (round) => ({ id: id(round), rewardDefs: [points(10 * round)] })),
      { id: id(101), rewardDefs: [coins(1000), item(boxTicket, 10)] },
      { id: id(102), rewardDefs: [diamonds(60)] },
    ],
  },
  notices: { [RESET_IS_USED]: say('每天只能重置一次', 'The trials start anew only once a day') },
});
