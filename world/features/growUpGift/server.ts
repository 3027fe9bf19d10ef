/*
 * Sells funds and gives out the rewards of their steps on a free and a paid line. The state keeps
 * the types bought and, for each line, the ids of the claimed steps. A claim picks the steps that
 * the player has reached, has them given out according to this state, and then reports from it,
 * step by step, what is received on either line.
 */
import { FUND_TABS } from 'com/game/growUpGift/model/funds';
import type { Definition } from 'com/utils/TableWordIndex';
import {
  CM_ReceiveGrowthFund,
  GrowthFundRewardStatus,
  SM_AllGrowthFundRewardInfo,
  SM_GrowthFundRewardInfo,
  SM_GrowthFundVipInfo,
} from 'com/zkProtocol/growthfund';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { claimLines, creamAndApex } from '../battlePass/lines';
import { progressOf } from '../task/server';
import { FUND_PRODUCTS } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The types that are bought, and the steps that are claimed on each line. */
    funds: { bought: number[]; free: number[]; paid: number[] };
  }
}

export default feature({
  functions: [...FUND_TABS.values()],
  fresh: () => ({ funds: { bought: [], free: [], paid: [] } }),
  tell(player, { funds }) {
    player.send(SM_GrowthFundVipInfo, { vipList: funds.bought });
    player.send(SM_AllGrowthFundRewardInfo, { growthFundRewardList: statusOf(player, funds.free) });
  },
  sells(player, productId) {
    // The type is what remains of the product's number: 403 is type 3. Products that give no known
    // type are not sold here.
    const [type, { bought }] = [productId - FUND_PRODUCTS, player.state.funds];
    if (!FUND_TABS.has(type)) return;
    // Nothing is recorded until the returned function is called.
    return () => {
      bought.push(type);
      player.send(SM_GrowthFundVipInfo, { vipList: bought });
      return undefined;
    };
  },
  answers: [on(CM_ReceiveGrowthFund, claim)],
});

/** One request is about one fund. */
function claim({ idList }: CM_ReceiveGrowthFund, player: Player) {
  const { game, state } = player;
  // The first id decides the fund. Steps of other funds in the same request are dropped by the
  // filter below.
  const { fundsType: fund = 0 } = need(game.tables.row('GROWTHFUNDSRESOURCE', idList[0]));
  // The table's GTLevel is counted under the name LEVEL, while other types are looked up as they
  // are. Goals are stored as text, hence Number.
  const isReached = ({ type, value }: Definition) =>
    progressOf(player, type === 'GTLevel' ? 'LEVEL' : type) >= Number(value);
  // Goes through the table and not the request, so an id sent twice gives one step and an unknown
  // one none. All tasks of a step must be reached.
  const steps = game.tables
    .rows('GROWTHFUNDSRESOURCE')
    .filter(({ id = 0, fundsType, task = [] }) => idList.includes(id) && fundsType === fund && task.every(isReached));
  // The purchase is looked up for this fund alone; having bought another does not open its paid
  // line.
  claimLines(player, steps, creamAndApex({ ...state.funds, isBought: state.funds.bought.includes(fund) }));
  // Read after the claim, so new rewards show as received. Steps that were asked for but not
  // reached are answered too.
  player.send(SM_GrowthFundRewardInfo, { rewardStatusMap: statusOf(player, idList) });
}

function statusOf({ state: { funds } }: Player, stepIds: readonly number[]) {
  const status = (id: number) =>
    make(GrowthFundRewardStatus, { receivedCream: funds.free.includes(id), receivedApex: funds.paid.includes(id) });
  return new Map(stepIds.map((id) => [id, status(id)]));
}
