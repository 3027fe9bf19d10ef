/*
 * Runs a prize draw that gives an ordinary prize on each search and a big one on each fifth, as
 * long as the player has any left to win. The first search of a day is free, later ones cost
 * diamonds. Luck and the big prizes won are kept per player; a new run resets them, while midnight
 * only brings back the free search.
 */
import {
  CM_TreasureEvaluationLottery,
  SM_TreasureEvaluationInfo,
  SM_TreasureEvaluationLottery,
  TreasureEvaluationNormalVO,
  TreasureEvaluationVO,
} from 'com/zkProtocol/treasureevaluation';
import { diamonds } from '../../content/declare';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import type { Player } from '../../game/Player';
import { pickByWeight } from '../../game/random';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { readGoods } from '../bag/goods';
import { give, pay, reward } from '../bag/server';
import { BIG, LUCK_FOR_BIG, ORDINARY, SEARCH_ACTIVITY, SEARCH_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** `won` counts the big prizes by reward. */
    luckySearch: { luck: number; isFree: boolean; won: Record<number, number> };
  }
}

const TABS = [31032, 31033, 31034];
const PRICE = 20;
/**
 * A function rather than a constant, so that players do not share one `won` object.
 */
const newSearch = () => ({ luck: 0, isFree: true, won: {} });

export default feature({
  functions: [SEARCH_FUNCTION, ...TABS],
  fresh: () => ({ luckySearch: newSearch() }),
  runs: { [SEARCH_ACTIVITY]: { begin: ({ state }) => (state.luckySearch = newSearch()) } },
  midnight(_, { luckySearch }) {
    luckySearch.isFree = true;
  },
  tell(player, { luckySearch: { luck, isFree } }) {
    player.send(SM_TreasureEvaluationInfo, {
      activityId: SEARCH_ACTIVITY,
      luckyValue: luck,
      isFreeTime: isFree,
      bigPrizes: new Map(
        prizesOf(player, BIG).map(({ rewardId, getNum, maxNum }) => [
          rewardId,
          make(TreasureEvaluationVO, { getNum, maxNum }),
        ]),
      ),
      normalPrizes: prizesOf(player, ORDINARY).map(({ rewardId }) => make(TreasureEvaluationNormalVO, { rewardId })),
      useDiamond: PRICE,
    });
  },
  answers: [on(CM_TreasureEvaluationLottery, (_, player) => search(player))],
});

function search(player: Player) {
  const { game } = player;
  // The run and the payment are checked before anything changes, so a search stopped at either of
  // them leaves the luck and the free turn as they were.
  needRun(player, SEARCH_ACTIVITY);
  const state = player.state.luckySearch;
  if (!state.isFree) pay(player, readGoods([diamonds(PRICE)]));
  state.isFree = false;
  // Luck goes 1, 2, 3, 4 and then back to 0, and that 0 is what marks the fifth search as lucky.
  state.luck = (state.luck + 1) % LUCK_FOR_BIG;
  const normalRewardId = pickByWeight(prizesOf(player, ORDINARY), game.random).rewardId;
  // Big prizes won as often as maxNum allows drop out. Once none is left, a fifth search brings
  // only the ordinary prize, though luck still wraps to 0.
  const left = prizesOf(player, BIG).filter(({ getNum, maxNum }) => getNum < maxNum);
  // 0 stands for no big prize, both in the checks below and in the message.
  const rewardId = state.luck === 0 && left.length > 0 ? pickByWeight(left, game.random).rewardId : 0;
  if (rewardId) state.won[rewardId] = (state.won[rewardId] ?? 0) + 1;
  // A big prize has a pop-up of its own.
  (rewardId ? give : reward)(player, [...goodsOfReward(game, rewardId), ...goodsOfReward(game, normalRewardId)]);
  player.send(SM_TreasureEvaluationLottery, {
    activityId: SEARCH_ACTIVITY,
    luckyValue: state.luck,
    rewardId,
    normalRewardId,
  });
}

/**
 * Joins the table rows of one type with this player's wins. showWeight is passed on as `weight`
 * for the draw, and ordinary rows, which have no maxNum, get 0 there, so the limit must be checked
 * for big prizes only.
 */
function prizesOf({ game, state }: Player, type: number) {
  return game.tables
    .rows('LUCKYTREASURERESOURCE')
    .filter((row) => row.type === type)
    .map(({ rewardId = 0, maxNum = 0, showWeight }) => ({
      rewardId,
      maxNum,
      getNum: state.luckySearch.won[rewardId] ?? 0,
      weight: showWeight,
    }));
}
