/*
 * Runs a reward track on the score of one activity and a gift page on the score of another. A
 * claim picks the table rows that the score has reached, leaves the open lines to claimLines and
 * then sends the progress again. Money paid is added to the gift activity's score. The track sits
 * in the player's state and is replaced when a new run of the score activity begins.
 */
import { CM_GainActivityScoreReward } from 'com/zkProtocol/activity';
import {
  CM_GainDivineFateRechargeReward,
  CM_GainDivineFateScoreReward,
  CM_GainDivineFateScoreRewardAll,
  SM_DivineFateInRechargeInfo,
  SM_DivineFateProgressInfo,
} from 'com/zkProtocol/divinefate';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import { type Player } from '../../game/Player';
import { needRun, standingOf } from '../activities/runs';
import { addScore, claimTier } from '../activities/score';
import { isOpen } from '../functions/server';
import { forgetPurchases } from '../recharge/server';
import { GIFT_ACTIVITY, PASS_FUNCTION, PASS_PRODUCT, SCORE_ACTIVITY } from './content';
import { claimLines, creamAndApex, newTrack, type Track, unlocking } from './lines';

declare module '../../game/feature' {
  interface PlayerState {
    battlePass: Track;
  }
}

const TASK_MODULE = 13;

// The money that counts for the gift page is the score of its activity.
export default feature({
  functions: [PASS_FUNCTION],
  fresh: () => ({ battlePass: newTrack() }),
  taskModules: { [TASK_MODULE]: { activityId: SCORE_ACTIVITY } },
  runs: {
    [SCORE_ACTIVITY]: {
      begin(player) {
        player.state.battlePass = newTrack();
        forgetPurchases(player, [PASS_PRODUCT]);
      },
    },
  },
  tell(player) {
    sendProgress(player);
    sendMoney(player);
  },
  // The track is passed as a function because begin replaces the object. A grant that held the
  // track itself could mark an old one as bought.
  sells: (player, id) =>
    id === PASS_PRODUCT && unlocking(player, SCORE_ACTIVITY, () => player.state.battlePass, sendProgress),
  paid(player, money) {
    if (!isOpen(player, PASS_FUNCTION)) return;
    addScore(player, GIFT_ACTIVITY, money);
    sendMoney(player);
  },
  answers: [
    on(CM_GainDivineFateScoreReward, ({ index }, player) => claimScore(player, (id) => id === index)),
    on(CM_GainDivineFateScoreRewardAll, (_, player) => claimScore(player, () => true)),
    on(CM_GainDivineFateRechargeReward, claimMoney),
  ],
});

/**
 * Claiming one row and claiming all differ only in this test. A score of 20 reaches the rows with
 * task 10 and 20.
 */
function claimScore(player: Player, isMeant: (tierId?: number) => boolean) {
  const { score } = needRun(player, SCORE_ACTIVITY);
  const tiers = player.game.tables.rows('WARORDERRESOURCE').filter(({ id, task = 0 }) => isMeant(id) && task <= score);
  claimLines(player, tiers, creamAndApex(player.state.battlePass));
  sendProgress(player);
}

function claimMoney({ rechargeNum }: CM_GainDivineFateRechargeReward, player: Player) {
  const tiers = player.game.tables.rows('ACTIVITYPROCESSREWARDRESOURCE');
  // The request names a tier by its amount of money, but claimTier goes by the row id, so the row
  // has to be found first.
  const { id } = need(tiers.find(({ actId, process }) => actId === GIFT_ACTIVITY && process === rechargeNum));
  claimTier(make(CM_GainActivityScoreReward, { id }), player);
  sendMoney(player);
}

function sendProgress(player: Player) {
  const { isBought, free, paid } = player.state.battlePass;
  // The keys come from the free line alone. That is enough because the free line is open for
  // everyone and a claim takes all open lines at once, so an id in paid is also in free.
  player.send(SM_DivineFateProgressInfo, {
    activityId: SCORE_ACTIVITY,
    unlockRechargeGift: isBought,
    gainRewardMap: new Map(free.map((id) => [id, paid.includes(id) ? [1, 2] : [1]])),
  });
}

function sendMoney(player: Player) {
  const { score, claimedTiers } = standingOf(player, GIFT_ACTIVITY);
  player.send(SM_DivineFateInRechargeInfo, {
    activityId: GIFT_ACTIVITY,
    rechargeNum: score,
    gainRechargeRewardList: claimedTiers,
  });
}
