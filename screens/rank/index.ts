import { RankModel } from 'com/game/rank/model/RankModel';
import { board, type Screens, say } from '../kit';
import { askRanking, rankPage } from './rankPage';

/** The menu's button names no rank type; the world answers this one with the battle scores. */
const BATTLE_SCORE = 0;

export const CommonRankPanel = board((screen, given?: number) => {
  const rankType = given || BATTLE_SCORE;
  const [title, valueLabel = say('战力', 'Power')] = RankModel.ins.GetExtParam(rankType) ?? [];
  return {
    title: title || say('排行榜', 'Rankings'),
    lines: [{ label: say('名次', 'Rank'), value: valueLabel, tone: 'faint' }],
    ...rankPage(screen, rankType),
    onOpen: () => askRanking(rankType),
  };
});

export default { 'sub.rank.view.CommonRankPanel': CommonRankPanel } satisfies Screens;
