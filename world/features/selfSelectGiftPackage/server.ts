/*
 * Lets the player choose one reward for each of two slots, then hands out the pack: at once if it
 * is free, after a purchase if it is sold. Both ways end in take, which counts the pack and turns
 * the picks into goods. The picks are kept in the player's state, because a paid pack is chosen in
 * one request and bought in another.
 */
import { CM_SelfPickGiftSelect, SM_SelfPickGiftInfo } from 'com/zkProtocol/selfpickgift';
import type { SourceRow } from '../../content/declare';
import { feature, on } from '../../game/feature';
import { toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import type { Goods } from '../bag/goods';
import { reward } from '../bag/server';
import { SOLD_OUT } from '../recharge/content';
import { forgetPurchases } from '../recharge/server';
import { SELF_PICK_ACTIVITY, SELF_PICK_FUNCTION, SELF_PICK_PRODUCT } from './content';

type Pack = SourceRow<'SELFPICKGIFTRESOURCE'>;

declare module '../../game/feature' {
  interface PlayerState {
    /** Both by pack. */
    selfPick: { picks: Record<number, number[]>; times: Record<number, number> };
  }
}

export default feature({
  functions: [SELF_PICK_FUNCTION],
  fresh: () => ({ selfPick: { picks: {}, times: {} } }),
  runs: {
    [SELF_PICK_ACTIVITY]: {
      // Counts and purchases start over with a new run, but earlier picks stay.
      begin(player) {
        player.state.selfPick.times = {};
        forgetPurchases(player, [SELF_PICK_PRODUCT]);
      },
    },
  },
  tell: sendPacks,
  // Returns nothing for a product that belongs to no pack here. Otherwise it checks the run and
  // the picks now and leaves the counting and the goods to the returned function.
  sells(player, productId) {
    const pack = player.game.tables.rows('SELFPICKGIFTRESOURCE').find(({ rechargeId }) => rechargeId === productId);
    if (!pack) return;
    needRun(player, SELF_PICK_ACTIVITY);
    need(player.state.selfPick.picks[pack.id ?? 0]);
    return () => take(player, pack);
  },
  answers: [on(CM_SelfPickGiftSelect, select)],
});

function select({ id, picks }: CM_SelfPickGiftSelect, player: Player) {
  needRun(player, SELF_PICK_ACTIVITY);
  const { selfPick } = player.state;
  const pack = need(player.game.tables.row('SELFPICKGIFTRESOURCE', id));
  // Order matters: with pack 1, parts 2 and 4 pass, but 2 and 3 do not, as both belong to the
  // first slot.
  need(picks.length === 2 && pack.pickReward1?.includes(picks[0]) && pack.pickReward2?.includes(picks[1]));
  // This limits free packs to one per run; the limit for the paid one is set on its product.
  need(pack.rechargeId || !selfPick.times[id], SOLD_OUT);
  // Must be stored before take runs, which reads the picks back from the state.
  selfPick.picks[id] = picks;
  if (pack.rechargeId) sendPacks(player);
  else reward(player, take(player, pack));
}

function take(player: Player, { id = 0, fixReward }: Pack): Goods[] {
  const { picks, times } = player.state.selfPick;
  times[id] = (times[id] ?? 0) + 1;
  sendPacks(player);
  return [fixReward, ...picks[id]].flatMap((rewardId) => goodsOfReward(player.game, rewardId));
}

function sendPacks(player: Player) {
  const { picks, times } = player.state.selfPick;
  // Object keys are strings, so they become numbers again for the message.
  const pickInfo = new Map(Object.entries(picks).map(([id, rewardIds]) => [Number(id), rewardIds]));
  player.send(SM_SelfPickGiftInfo, { pickInfo, rewards: toMap(times) });
}
