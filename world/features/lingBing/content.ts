/*
 * Declares the tables, settings and notices of a trial in three timed stages, with rewards for
 * damage and for rank. The exported constants are shared with the server code, so that what the
 * client is told and what the server enforces agree.
 */
import { content, diamonds, ownIds, say, upTo } from '../../content/declare';
import { Monster } from '../battle/content';
import { rankPrizes } from '../contests/content';

export const ICE_FUNCTION = 31226;
export const CAMP_FUNCTION = 31283;
/**
 * Also the length of the phases in the timetable. The stage table adds it up, so the stages end
 * after 20, 40 and 60 minutes.
 */
export const STAGE_MINUTES = 20;
export const COOLDOWN_MINUTES = 1;
const id = ownIds(ICE_FUNCTION);
/**
 * These numbers are also the keys of the notices below.
 */
export const refusals = { notOpen: id(1), tooSoon: id(2), nobodyFound: id(3) };

/**
 * Damage steps grow by powers: id 2 needs 100 ** 2 = 10000 damage and pays 40 diamonds.
 */
export default content({
  tables: {
    ICECHALLENGESTAGERESOURCE: upTo(3, (id) => ({ id, time: STAGE_MINUTES * id, scoreTime: id })),
    ICECHALLENGELEVELRESOURCE: [{ id: 1, bossId: [Monster.SLIME_KING] }],
    ICECHALLENGEREWARDRESOURCE: upTo(3, (id) => ({ id, damage: 100 ** id, reward: [diamonds(20 * id)] })),
    ICECHALLENGERANKREWARDRESOURCE: rankPrizes.map(({ rank: [minRank, maxRank], rewardDefs }, i) => {
      return { id: i + 1, type: 1, minRank, maxRank, reward: rewardDefs };
    }),
  },
  values: {
    101408: '0 20', // start and end
    101409: '0 21',
    101417: [10, 5, 1], // minutes before the start that the chat announces
    201902: COOLDOWN_MINUTES,
    201927: 0, // 1 forbids looting
    201928: 60, // seconds from which the strip shows
    201929: [30, 10], // seconds at which a notice floats up
  },
  notices: {
    2002250: say('冰原挑战将在${0}分钟后开始', 'The Ice Trial begins in ${0} min'),
    2002254: say('暂无联盟', 'No alliance'),
    2002281: say('距离开始', 'Begins in '),
    2002282: say('第一阶段剩余', 'First stage: '),
    2002283: say('第二阶段剩余', 'Second stage: '),
    2002284: say('最终阶段剩余', 'Last stage: '),
    2002285: say('${0}秒', '${0}s'),
    [refusals.notOpen]: say('冰原挑战还没有开始', 'The Ice Trial is not open'),
    [refusals.tooSoon]: say('还在冷却中', 'Catch your breath first'),
    [refusals.nobodyFound]: say('没有比你弱的玩家', 'Nobody is weaker than you'),
  },
});
