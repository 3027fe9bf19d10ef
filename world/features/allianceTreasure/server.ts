/*
 * Lets alliance members bargain down the price of a daily treasure and then buy it. The server
 * stores only what a player did today; the price and the list of bargainers are worked out from
 * those records each time. A player has to bargain before buying, and either step sends the new
 * state to the online members.
 */
import {
  AllianceTreasureRecordVO,
  CM_AllianceTreasureOperate,
  CM_GetAllianceTreasureInfo,
  SM_AllianceTreasureInfo,
  SM_PlayerAllianceTreasureInfo,
} from 'com/zkProtocol/alliancetreasure';
import { diamonds } from '../../content/declare';
import { DAY, dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { type Alliance, allianceOf, needAlliance, onlineMembers } from '../alliance/alliances';
import { readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { looksOf } from '../profile/looks';
import { TREASURE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The alliance in which the player has bargained today, 0 in none. */
    allianceTreasure: { bargainedIn: number; hasBought: boolean };
  }
}

/**
 * The numbers a client sends as the type of its request.
 */
const operations = { bargain: 1, buy: 2 };
const REBATE = 10;
/**
 * A function rather than a constant, because the object is changed in place and players must not
 * share one.
 */
const untouched = () => ({ bargainedIn: 0, hasBought: false });

/** One treasure a day. Clients ask for it whenever they are told that they have an alliance. */
export default feature({
  fresh: () => ({ allianceTreasure: untouched() }),
  midnight(_, state) {
    state.allianceTreasure = untouched();
  },
  answers: [
    on(CM_GetAllianceTreasureInfo, (_, player) => sendTreasure(player)),
    on(CM_AllianceTreasureOperate, operate),
  ],
});

/**
 * Goes by the alliance noted when bargaining, not by present membership, so a bargain keeps
 * counting for that alliance until midnight clears it.
 */
function bargainers({ players }: GameServer, { id }: Alliance): Player[] {
  return players.real.filter(({ state }) => state.allianceTreasure.bargainedIn === id);
}

/**
 * Two bargainers bring 60 down to 40, and six make the treasure free. The lower bound keeps a
 * seventh from pushing the price below zero.
 */
function priceIn(game: GameServer, alliance: Alliance): number {
  const { initialPrice = 0 } = need(game.tables.row('ASURAMTREASURERESOURCE', TREASURE));
  return Math.max(0, initialPrice - REBATE * bargainers(game, alliance).length);
}

/**
 * Sends two messages: the alliance's view with price and bargainers, then the player's own
 * standing. That one names the alliance bargained in, which may differ from the present one.
 */
function sendTreasure(player: Player) {
  const { game, state } = player;
  const alliance = allianceOf(player);
  if (!alliance) return;
  const { bargainedIn, hasBought } = state.allianceTreasure;
  const end = dayStart(game.now) + DAY;
  const toRecord = (member: Player) =>
    make(AllianceTreasureRecordVO, {
      ...looksOf(member),
      alreadyBuy: member.state.allianceTreasure.hasBought,
      bargainNum: REBATE,
    });
  player.send(SM_AllianceTreasureInfo, {
    treasureId: TREASURE,
    nowPrice: priceIn(game, alliance),
    endTime: toLong(end),
    allianceTreasureRecordList: bargainers(game, alliance).map(toRecord),
  });
  // A player who has not bargained today gets zeros for the alliance, the end and the rebate.
  player.send(SM_PlayerAllianceTreasureInfo, {
    bargainAllianceId: toLong(bargainedIn),
    endTime: toLong(bargainedIn ? end : 0),
    bargainNum: bargainedIn ? REBATE : 0,
    alreadyBuy: hasBought,
  });
}

function operate({ type }: CM_AllianceTreasureOperate, player: Player) {
  const { game, state } = player;
  const own = state.allianceTreasure;
  const alliance = needAlliance(player);
  if (type === operations.bargain) {
    // One bargain a day, whichever alliance it was in: after a change of alliance the old id
    // remains and the check above refuses another.
    need(own.bargainedIn === 0);
    own.bargainedIn = alliance.id;
  } else {
    // Buying is tied to the alliance in which the player bargained, so joining another one does
    // not open its price.
    need(type === operations.buy && own.bargainedIn === alliance.id && !own.hasBought);
    // The price is taken at the moment of buying and includes the buyer's own rebate, so it is at
    // most 50. Later bargains change nothing for those who have bought.
    pay(player, readGoods([diamonds(priceIn(game, alliance))]));
    own.hasBought = true;
    reward(player, goodsOfReward(game, game.tables.row('ASURAMTREASURERESOURCE', TREASURE)?.rewardId));
  }
  // The price or the records have changed for everyone in the alliance, so the online members get
  // a new view, not just the one who acted.
  for (const member of onlineMembers(game, alliance)) sendTreasure(member);
}
