import { LADDER_FUNCTION } from 'com/game/kfLadder/constant/codes';
import { content, diamonds, ownIds, say, upTo } from '../../content/declare';
import { dungeonRow } from '../battle/content';
import { rankPrizes, stageNames } from '../contests/content';

const own = ownIds(LADDER_FUNCTION);

export const LADDER_DUNGEON = 19;
export const FREE_ATTEMPTS = 3;
/** In diamonds, for the extra attempts of a day. */
export const ATTEMPT_PRICES = [50, 100];
export const NOT_READY = own(1);

const GOALS = [80, 120, 200];
const rankRows = () =>
  rankPrizes.map(({ rank: [rankCeil, rankFloor], reward }, i) => ({
    id: i + 1,
    rankCeil,
    rankFloor,
    rewardDefs: reward,
  }));

export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(LADDER_DUNGEON)],
    LADDERTOURNAMENTRESOURCE: stageNames.map((rankName, i) => ({
      id: i + 1,
      rankName,
      scoreLimit: 100 * (i + 1),
      winScore: 20,
      failScore: -10,
    })),
    LADDERPOINTSRESOURCE: GOALS.map((scoreLimit, i) => ({ id: i + 1, scoreLimit, rewardDefs: own(11 + i) })),
    REWARDRESOURCE: GOALS.map((score, i) => ({ id: own(11 + i), rewardDefs: [diamonds(score)] })),
    LADDERRANKSRESOURCE: rankRows(),
    LADDERDISTRICTRESOURCE: rankRows(),
    LADDERFLATRESOURCE: [{ id: 1, pId: 'test', name: say('本地', 'Local') }],
    LADDERSEASONRESOURCE: upTo(3, (id) => ({ id, name: say(`第${id}赛季`, `Season ${id}`) })),
  },
  values: {
    85501: [1], // the score rewards show
    96251: [], // platforms without the ladder
    105801: 7, // days of a season, for its text
    105804: FREE_ATTEMPTS,
    105834: ATTEMPT_PRICES.join('|'),
  },
  notices: {
    1005522: say('赛季尚未开始', 'The season has not begun'),
    1005536: say('正在匹配，请稍候', 'Wait until the match has been found'),
    [NOT_READY]: say('队伍还没有准备好', 'The team is not ready'),
  },
  texts: {
    // The others are the hour and the minute of each.
    14039: say('${0}月${1}日 - ${4}月${5}日', '${0}/${1} - ${4}/${5}'),
    // The first two would be the start, of a season as long as the months.
    134100050: say('本赛季至${2}月${3}日', 'Season until ${2}/${3}'),
  },
});
