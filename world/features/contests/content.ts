import { coins, content, diamonds, ownIds, say } from '../../content/declare';
import { dungeonRow } from '../battle/content';

const own = ownIds(30015);

export const ARENA_DUNGEON = 300;
export const NO_SEASON = 2003349;
export const NO_TRIES = own(1);
export const rankLetter = { title: own(2), text: own(3) };

export const stageNames = [say('青铜', 'Bronze'), say('白银', 'Silver'), say('黄金', 'Gold')];
export const stageRows = () => stageNames.map((name, i) => ({ id: i + 1, segmentId: i + 1, name }));

/** Bands of ranks, with the row of REWARDRESOURCE that each wins. */
export const rankPrizes = [
  { rank: [1, 3] as const, reward: own(11), rewardDefs: [diamonds(300), coins(3000)] },
  { rank: [4, 10] as const, reward: own(12), rewardDefs: [diamonds(100), coins(1000)] },
  { rank: [11, 9999] as const, reward: own(13), rewardDefs: [diamonds(30), coins(300)] },
];

/** The kind of reward that a season's end pays. */
export const SEASON_REWARD = 1;
export const stageRewardRows = () =>
  stageRows().flatMap(({ segmentId }) =>
    rankPrizes.map(({ rank, reward }, i) => ({
      id: 10 * segmentId + i,
      segmentId,
      rewardId: SEASON_REWARD,
      rank,
      rankReward: reward,
      showReward: reward,
    })),
  );

export default content({
  tables: {
    DUNGEONRESOURCE: [dungeonRow(ARENA_DUNGEON)],
    REWARDRESOURCE: rankPrizes.map(({ reward, rewardDefs }) => ({ id: reward, rewardDefs })),
  },
  notices: {
    [NO_SEASON]: say('赛季还没有开始，过一会儿再来吧', 'The season has not begun. Come back later'),
    [NO_TRIES]: say('挑战次数不足', 'You have no challenges left'),
    [rankLetter.title]: say('排名奖励', 'Your rank reward'),
    [rankLetter.text]: say('你获得了第${0}名。', 'You have finished in place ${0}.'),
  },
});
