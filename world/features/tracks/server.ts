/*
 * Runs two passes with a free and a paid line, and a daily sign-in whose rewards are claimed one
 * at a time. The hunt pass is measured by badges in the bag, the other two by the activity's
 * score, which grows by one for each day signed. Signing has no request of its own: it happens
 * inside signedDays, which both the messages and the claims go through. When a run begins, the
 * claims start afresh, and for the passes the purchase is forgotten too.
 */
import { SM_BattlePassInfo } from 'com/zkProtocol/battlepass';
import { SM_SignFateInfo } from 'com/zkProtocol/signfate';
import { CM_ThirtyDaySignReward, SM_ThirtyDaySignInfo } from 'com/zkProtocol/thirtysign';
import { dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import { type Player } from '../../game/Player';
import { isRunning } from '../activities/calendar';
import { standingOf } from '../activities/runs';
import { addScore, goodsOfReward } from '../activities/score';
import { readGoods } from '../bag/goods';
import { countOf } from '../bag/server';
import { claimLines, newTrack, onRowClaim, type Track, unlocking } from '../battlePass/lines';
import { isOpen } from '../functions/server';
import { forgetPurchases } from '../recharge/server';
import { HUNT_BADGE, huntPass, signPass, thirtyDays } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /**
     * toldScore is the badge count last sent to the client. It is compared with the bag to see
     * whether the client needs news.
     */
    huntPass: Track & { toldScore: number };
    signPass: Track;
    thirtyDayClaims: number[];
    /** By activity, the last day with a login. Their number is the activity's score. */
    signedOn: Record<number, number>;
  }
}

const newHuntPass = () => ({ ...newTrack(), toldScore: 0 });

export default feature({
  functions: [huntPass.functionId, signPass.functionId, thirtyDays.functionId],
  fresh: () => ({ huntPass: newHuntPass(), signPass: newTrack(), thirtyDayClaims: [], signedOn: {} }),
  runs: {
    [huntPass.activityId]: {
      begin(player) {
        player.state.huntPass = newHuntPass();
        // The purchase is dropped together with the track, so that the paid line of a new run has
        // to be bought again.
        forgetPurchases(player, [huntPass.product]);
      },
    },
    [signPass.activityId]: {
      begin(player) {
        player.state.signPass = newTrack();
        forgetPurchases(player, [signPass.product]);
      },
    },
    [thirtyDays.activityId]: {
      begin({ state }) {
        state.thirtyDayClaims = [];
      },
    },
  },
  tell(player) {
    if (isOpen(player, huntPass.functionId)) sendHuntPass(player);
    if (isOpen(player, signPass.functionId)) sendSignPass(player);
    if (isOpen(player, thirtyDays.functionId)) sendThirtyDays(player);
  },
  second(player, state) {
    // Badges can come or go through other features, so the count is compared each second.
    // sendHuntPass stores the count it sends, which keeps this from sending again until the next
    // change.
    if (isOpen(player, huntPass.functionId) && state.huntPass.toldScore !== countOf(player, HUNT_BADGE))
      sendHuntPass(player);
  },
  sells(player, productId) {
    const { state } = player;
    // The track is handed over as a function because a new run replaces the object in the state. A
    // reference taken earlier could point to the track of the run before.
    if (productId === huntPass.product)
      return unlocking(player, huntPass.activityId, () => state.huntPass, sendHuntPass);
    return productId === signPass.product && unlocking(player, signPass.activityId, () => state.signPass, sendSignPass);
  },
  answers: [
    onRowClaim(huntPass.activityId, (player, rowId) => {
      const row = need(player.game.tables.row('HUNTINGSOULBATTLEPASSRESOURCE', rowId));
      // Badges are only compared, not spent: step 2 asks for 4, and the same 4 still count towards
      // the 6 of step 3.
      need(countOf(player, HUNT_BADGE) >= (row.times ?? 0));
      claimRow(player, row, player.state.huntPass);
      sendHuntPass(player);
    }),
    onRowClaim(signPass.activityId, (player, rowId) => {
      const row = need(player.game.tables.row('SIGNBATTLEPASSRESOURCE', rowId));
      // Asking for the days also signs today if that has not happened yet, so a claim can count
      // the current day.
      need(signedDays(player, signPass.activityId) >= (row.day ?? 0));
      claimRow(player, row, player.state.signPass);
      sendSignPass(player);
    }),
    on(CM_ThirtyDaySignReward, claimNextDay),
  ],
});

/**
 * Offers one row on both lines. The free line is open to everybody, the paid one only once the
 * pass is bought. The claimed lists are those of the track itself, so the two lines are tracked
 * apart and the free reward can be taken before the pass is bought.
 */
function claimRow(player: Player, row: { id?: number; freeRewardId?: number; payRewardId?: number }, track: Track) {
  claimLines(
    player,
    [row],
    [
      { isOpen: true, claimed: track.free, rewardsOf: () => goodsOfReward(player.game, row.freeRewardId) },
      { isOpen: track.isBought, claimed: track.paid, rewardsOf: () => goodsOfReward(player.game, row.payRewardId) },
    ],
  );
}

/**
 * Takes the first row in table order that is due and not yet claimed, since the request names no
 * day. With three days signed and row 1 claimed, rows 2 and 3 are due, and this request is for row
 * 2 alone.
 */
function claimNextDay(_: CM_ThirtyDaySignReward, player: Player) {
  const days = signedDays(player, thirtyDays.activityId);
  const claimed = player.state.thirtyDayClaims;
  const due = player.game.tables
    .rows('SIGNGLOBALRESOURCE')
    .filter(({ id = 0, day = 0 }) => day <= days && !claimed.includes(id));
  claimLines(player, due.slice(0, 1), [{ isOpen: true, claimed, rewardsOf: (row) => readGoods(row.rewardDefs) }]);
  sendThirtyDays(player);
}

/** Today counts, if the player is here. */
function signedDays(player: Player, activityId: number): number {
  const { game, state } = player;
  const today = dayStart(game.now);
  // A day counts once per activity, only while the player is online and the activity runs.
  // Otherwise the call just reads the score. Days need not be consecutive: signing on days 1, 2
  // and 5 gives 3.
  if (state.signedOn[activityId] !== today && game.players.online().includes(player) && isRunning(game, activityId)) {
    // The day is marked before the score is added, so a call to signedDays made while the score is
    // being added would not count the day twice.
    state.signedOn[activityId] = today;
    addScore(player, activityId, 1);
  }
  return standingOf(player, activityId).score;
}

function sendHuntPass(player: Player) {
  const pass = player.state.huntPass;
  const { activityId } = huntPass;
  // Stored before sending and then used for the message, so that toldScore and what the client was
  // told are the same number.
  pass.toldScore = countOf(player, HUNT_BADGE);
  player.send(SM_BattlePassInfo, { activityId, curr: pass.toldScore, ...toLines(pass) });
}

function sendSignPass(player: Player) {
  player.send(SM_SignFateInfo, { curDay: signedDays(player, signPass.activityId), ...toLines(player.state.signPass) });
}

function sendThirtyDays(player: Player) {
  player.send(SM_ThirtyDaySignInfo, {
    day: signedDays(player, thirtyDays.activityId),
    rewardList: player.state.thirtyDayClaims,
  });
}

function toLines({ isBought, free, paid }: Track) {
  return { freeRewards: free, payRewards: paid, pay: isBought };
}
