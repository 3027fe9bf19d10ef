/*
 * Declares the dungeon, stage, reward and score rows of the tug of war, along with its ticket and
 * two notices. The score rows are the stage rows with one rank band from 1 to 9999 added, so
 * within it a win gives 20 and a loss 10 whatever the rank.
 */
import { TUG_FUNCTION } from 'com/game/tugWar/constant/TugWarConst';
import { content, ownIds, say } from '../../content/declare';
import { currencies } from '../bag/goods';
import { dungeonRow } from '../battle/content';
import { stageRewardRows, stageRows } from '../contests/content';

const own = ownIds(TUG_FUNCTION);

export const TUG_DUNGEON = 30;
export const TOO_FEW_TEAMS = own(1);
export const NO_REFRESH = own(2);
/**
 * Ticket and notices draw on the same run of own ids; starting the ticket at 100 leaves room for
 * more notices.
 */
const TICKET = own(100);

export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(TUG_DUNGEON)],
    TUGOFWARSTAGERESOURCE: stageRows(),
    TUGOFWARREWARDRESOURCE: stageRewardRows(),
    TUGOFWARSCORERESOURCE: stageRows().map((stage) => ({ ...stage, rank: [1, 9999], winScore: 20, failScore: 10 })),
  },
  items: {
    [TICKET]: [
      say('拔河挑战券', 'Tug Ticket'),
      'ticket',
      4,
      say('挑战一次拔河赛。', 'One match of the tug of war.'),
      { type: 'TUG_TICKET' },
    ],
  },
  values: { 202807: TICKET, 202818: currencies.CHALLENGE_COIN },
  notices: {
    [TOO_FEW_TEAMS]: say('至少两支进攻队伍需要有守护', 'At least two attack teams need a guard'),
    [NO_REFRESH]: say('今天的刷新次数用完了', 'You have no refreshes left today'),
  },
});
