/*
 * Sells the starter packs one after another and answers whether the offer should pop up today. The
 * pack on sale is the first in the table that is not yet in `bought`, and both the purchase check
 * and the opening of the function depend on it. `isPushed`, set in `begin`, decides how purchases
 * are told and whether the pop-up may appear.
 */
import {
  CM_OpenNewPlayerGift,
  SM_AllNewPlayerGift,
  SM_NewPlayerGift,
  SM_OpenNewPlayerGiftResult,
} from 'com/zkProtocol/newPlayerGift';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { STARTER_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    starterGift: {
      /**
       * Ids of gift rows, not of products.
       */
      bought: number[];
      /** The player has played up to it. Whom the console has lifted past its level is spared the daily pop-up. */
      isPushed: boolean;
      wasShownToday: boolean;
    };
  }
}

const OPENING_LEVEL = 10;

export default feature({
  functions: [STARTER_FUNCTION],
  fresh: () => ({ starterGift: { bought: [], isPushed: false, wasShownToday: false } }),
  // Other functions pass; this one closes once no pack is left.
  allows: (player, functionId) => functionId !== STARTER_FUNCTION || nextPack(player) !== undefined,
  begin({ state }) {
    state.starterGift.isPushed = state.growth.level === OPENING_LEVEL;
  },
  tell(player, { starterGift: { bought, isPushed } }) {
    // One message carries the whole list, even an empty one; otherwise each bought pack has its
    // own message.
    if (isPushed) player.send(SM_AllNewPlayerGift, { newPlayerGiftIdList: bought });
    else for (const newPlayerGiftId of bought) player.send(SM_NewPlayerGift, { newPlayerGiftId });
  },
  morning(_, { starterGift }) {
    starterGift.wasShownToday = false;
  },
  // Returns nothing for a product of another feature. For a pack in turn it returns the step that
  // records the purchase and hands over the goods.
  sells(player, productId) {
    const pack = player.game.tables.rows('NEWPLAYERGIFTRESOURCE').find(({ rechargeId }) => rechargeId === productId);
    if (!pack) return;
    const { id = 0, rewardId } = pack;
    // With pack 1 bought, only pack 2 passes: 1 is not sold twice and 3 must wait.
    need(id === nextPack(player)?.id);
    return () => {
      player.state.starterGift.bought.push(id);
      player.send(SM_NewPlayerGift, { newPlayerGiftId: id });
      return goodsOfReward(player.game, rewardId);
    };
  },
  answers: [
    on(CM_OpenNewPlayerGift, (_, player) => {
      const gift = player.state.starterGift;
      // Worked out before the flag is set, so only the first request of the day can get true.
      player.send(SM_OpenNewPlayerGiftResult, { result: gift.isPushed && !gift.wasShownToday });
      gift.wasShownToday = true;
    }),
  ],
});

function nextPack({ game, state }: Player) {
  return game.tables.rows('NEWPLAYERGIFTRESOURCE').find(({ id = 0 }) => !state.starterGift.bought.includes(id));
}
