/*
 * Keeps the score that a player earns and spends in the present run of an activity, and pays the
 * tiers that it reaches. Score travels among ordinary goods as entries of SCORE_ITEM; `pointsIn`
 * sums them, and `addScore` and `payInActivity` carry the sum over to the player's standing. The
 * total and the unspent part are kept apart: tiers and ranks look at the total, prices at the
 * rest. A change of score ends in `sendScore`, and both kinds of claim pass through `payTiers`.
 */
import {
  type CM_GainActivityScoreReward,
  type CM_GainActivityScoreRewardAll,
  SM_GainActivityScoreReward,
  SM_GainActivityScoreRewardAll,
  SM_UpdateActivityScore,
} from 'com/zkProtocol/activity';
import type { SourceRow } from '../../content/tables';
import type { GameServer } from '../../game/GameServer';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Goods, itemOf, readGoods } from '../bag/goods';
import { give, pay, reward } from '../bag/server';
import type { Score } from '../rank/server';
import { isRunning, runOf } from './calendar';
import { refusals } from './content';
import { SCORE_ITEM } from './rows';
import { needRun, sendActivity, standingOf } from './runs';

export function goodsOfReward({ tables }: GameServer, rewardId: number | string = 0): Goods[] {
  return readGoods(tables.row('REWARDRESOURCE', Number(rewardId))?.rewardDefs);
}

/** It counts only while the activity runs. */
export function addScore(player: Player, activityId: number, points: number) {
  // Callers may pass the sum of goods that hold no score: 0 ends here and sends nothing.
  if (points <= 0 || !isRunning(player.game, activityId)) return;
  const standing = standingOf(player, activityId);
  standing.score += points;
  standing.scoreLeft += points;
  sendScore(player, activityId);
}

/** Gives goods; the score among them goes to the activity. */
export function giveInActivity(player: Player, activityId: number, goods: readonly Goods[]) {
  give(player, goods);
  // The bag's receiver for the score's type does nothing, so without this line the points among
  // the goods would be lost.
  addScore(player, activityId, pointsIn(goods));
}

/** Takes a price that may hold score, or refuses. Spent score still counts for the tiers. */
export function payInActivity(player: Player, activityId: number, price: readonly Goods[]) {
  const [standing, points] = [needRun(player, activityId), pointsIn(price)];
  need(standing.scoreLeft >= points, refusals.tooFewPoints);
  // The score is left out because no bag holds it. It is taken off only afterwards, so that a
  // refusal in `pay` leaves it whole. With 30 points earned and a price of 12, 18 remain to spend
  // while the total stays 30.
  pay(
    player,
    price.filter((goods) => itemOf(goods) !== SCORE_ITEM),
  );
  standing.scoreLeft -= points;
  if (points > 0) sendScore(player, activityId);
}

export function pointsIn(goods: readonly Goods[]): number {
  return goods.reduce((total, entry) => total + (itemOf(entry) === SCORE_ITEM ? entry.count : 0), 0);
}

/** An entry of `ranks`: by the activity's score. Made-up players have 1, 2, 3 ... times `step` from its beginning on. */
export function rankByScore(activityId: number, step = 2): Score {
  return (player) => {
    const { game, isMadeUp } = player;
    if (!isMadeUp) return standingOf(player, activityId).score || undefined;
    // Without a run the start counts as 0, which is never ahead, so made-up players keep their
    // scores then. With a step of 2 the first three have 2, 4 and 6.
    const isAhead = (runOf(game, activityId)?.start ?? 0) > game.now;
    return isAhead ? undefined : (game.players.madeUp.indexOf(player) + 1) * step;
  };
}

export function claimTier({ id }: CM_GainActivityScoreReward, player: Player) {
  const tier = need(player.game.tables.row('ACTIVITYPROCESSREWARDRESOURCE', id));
  const { actId: activityId = 0 } = tier;
  payTiers(player, activityId, [tier]);
  player.send(SM_GainActivityScoreReward, { id, activityId });
}

export function claimAllTiers({ activityId }: CM_GainActivityScoreRewardAll, player: Player) {
  const tiers = player.game.tables.rows('ACTIVITYPROCESSREWARDRESOURCE').filter(({ actId }) => actId === activityId);
  // The tiers are paid while the message is being built, so a refusal in `payTiers` means that no
  // answer goes out.
  player.send(SM_GainActivityScoreRewardAll, { idList: payTiers(player, activityId, tiers), activityId });
}

/** Pays those that are reached and not claimed, and gives their ids. */
function payTiers(player: Player, activityId: number, tiers: SourceRow<'ACTIVITYPROCESSREWARDRESOURCE'>[]): number[] {
  const { score, claimedTiers } = needRun(player, activityId);
  // With tiers at 10, 20 and 30, a score of 20 and the first one claimed, only the second is due.
  const due = tiers.filter(({ id = 0, process = 0 }) => score >= process && !claimedTiers.includes(id));
  need(due.length > 0, refusals.nothingToClaim);
  const ids = due.map(({ id = 0 }) => id);
  // This is the standing's own array, so the push itself records the claim and keeps a second
  // request from being paid.
  claimedTiers.push(...ids);
  reward(
    player,
    due.flatMap(({ rewardId }) => goodsOfReward(player.game, rewardId)),
  );
  return ids;
}

/** Some events do not notice a bare score. */
function sendScore(player: Player, activityId: number) {
  const { score, scoreLeft } = standingOf(player, activityId);
  player.send(SM_UpdateActivityScore, { id: activityId, activityScore: score, activityRemainScore: scoreLeft });
  sendActivity(player, activityId);
}
