/*
 * Declares the arena's stages, 100 points apart from 0 upwards, and its rewards by rank.
 */
import { content } from '../../content/declare';
import { rankPrizes, stageNames } from '../contests/content';

export const MODE = 'dan';

/**
 * Builds new rows per call, so the two reward tables share no row objects.
 */
const rewardRows = () =>
  rankPrizes.map(({ rank: [ceil, floor], rewardDefs }, i) => ({ id: i + 1, ceil, floor, rewardDefs }));

export default content({
  tables: {
    DANRESOURCE: stageNames.map((name, i) => ({ id: i + 1, grade: i + 1, level: 1, name, scoreLimit: 100 * i })),
    DANRANKREWRESOURCE: rewardRows(),
    RANKARENADAYRESOURCE: rewardRows(),
  },
  values: {
    100825: 10, // the most tickets
  },
});
