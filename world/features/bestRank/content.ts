/*
 * Declares four boards, tying each entry id to a rank type and a title, and sets the number of
 * likes a player has in a day to three.
 */
import { RankType } from 'com/game/rank/constant/RankType';
import { content, say } from '../../content/declare';

export const LIKES_A_DAY = 106701;

export default content({
  tables: {
    BESTRANKRESOURCE: [
      { id: 1, rankType: 0, title: say('战力之王', 'The Mightiest') },
      { id: 2, rankType: RankType.ARENA_NEW, title: say('竞技之王', 'Arena Champion') },
      { id: 3, rankType: RankType.WILD_NORMAL_RANK, title: say('征途先锋', 'Pathfinder') },
      { id: 4, rankType: RankType.KF_LADDER, title: say('天梯之王', 'Top of the Ladder') },
    ],
  },
  values: { [LIKES_A_DAY]: 3 },
});
