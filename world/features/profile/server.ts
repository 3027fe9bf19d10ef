/*
 * Sends the message that opens the main screen, and answers requests to choose a soul, change the
 * name and redeem a gift code. The opening message is built from the player's state on entry, then
 * passed through the `detail` hook of the features before it is sent. The three answers change the
 * state only if the request is good, but reply in either case, so that the client learns what now
 * holds. The profile kept here also feeds the looks that others see.
 */
import { CM_ChangeName, SM_ChangeName } from 'com/zkProtocol/changename';
import { CM_SelectDeZar, SM_DeZarInfo } from 'com/zkProtocol/dezar';
import { CM_ActivCode, SM_ActivCode } from 'com/zkProtocol/http';
import { PlayerDetailInfo, SM_LoginPlayerDetailInfo } from 'com/zkProtocol/player';
import { WingVO } from 'com/zkProtocol/wing';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import type { Player } from '../../game/Player';
import { items } from '../bag/goods';
import { reward } from '../bag/server';
import { BAG, storedItems } from '../bag/stacks';
import { ticketId } from '../box/rules';
import { attributeContainer, scoreOf } from '../growth/server';
import { looksOf } from './looks';

declare module '../../game/feature' {
  interface PlayerState {
    profile: {
      createdAt: number;
      /** The martial soul. */
      soul: number;
      /**
       * True until the opening message has been sent once.
       */
      isFirstLogin: boolean;
      /** The gift code has been used. */
      hasWelcomeGift?: boolean;
    };
  }
  interface Feature {
    /** Writes its fields into the message that opens the main screen. */
    detail?(player: Player, message: SM_LoginPlayerDetailInfo): void;
  }
}

const CHANGE_HERO = 30101;
/**
 * Counted in UTF-16 units, as `length` does: a Chinese character of the common range counts as
 * one, most emoji as two.
 */
const longestName = 14;
/** Answers to a new name; the client has a text for each refusal. */
const naming = { done: 0, empty: 1, same: 2, taken: 3, length: 5 };
/** A gift code for everybody, once. The settings propose it. */
const welcomeCode = 'WELCOME';
const welcomeTickets = 50;
const gift = { refused: 0, given: 1 };

export default feature({
  functions: [CHANGE_HERO],
  isEarly: true,
  fresh: ({ now }) => ({ profile: { createdAt: now, soul: 1, isFirstLogin: true } }),
  tell(player, _, occasion) {
    if (occasion === 'entry') sendDetail(player);
  },
  answers: [on(CM_SelectDeZar, selectSoul), on(CM_ChangeName, changeName), on(CM_ActivCode, redeemCode)],
  // Made-up players take the souls in turn: with 4 rows, place 5 gets the row at index 1.
  madeUp({ state, game }, place) {
    const souls = game.tables.rows('PLAYEREXCHANGERESOURCE');
    state.profile.soul = souls[place % souls.length].id ?? 1;
  },
});

/** The message that opens the main screen; everything else about the player builds on it. */
function sendDetail(player: Player) {
  const { id, account, server, name, job, sex, profile, growth, bag } = player.state;
  // Short, and readable in every language.
  const serverName = `S${server}`;
  const detail = make(SM_LoginPlayerDetailInfo, {
    detailInfo: make(PlayerDetailInfo, {
      id: toLong(id),
      name,
      job,
      sex,
      createTime: Math.floor(profile.createdAt / SECOND),
      level: growth.level,
      exp: toLong(growth.exp),
      battleScore: toLong(scoreOf(player)),
      wingVO: make(WingVO, { unlockIds: [] }),
      attributeContainerVO: attributeContainer(player),
    }),
    currencies: toMap(bag.purse),
    itemInfos: storedItems(player, BAG),
    nickName: name,
    account,
    isOpenGm: player.isDeveloper,
    firstLogin: profile.isFirstLogin,
    reconnectSign: player.key,
    openServerTime: toLong(player.game.shared.openTime),
    createAccountTime: toLong(profile.createdAt),
    serverName,
    orgServerName: serverName,
    serverId: server,
    orgServerId: server,
    dezarType: profile.soul,
    currSkin: looksOf(player).skinDisguise,
  });
  // The hooks write into this same object, so they must run before it is sent; a field set above
  // can be replaced by them.
  for (const write of player.game.all('detail')) write(player, detail);
  player.send(SM_LoginPlayerDetailInfo, detail);
  // Cleared after the message has been built, since the message must still carry the old value the
  // first time.
  profile.isFirstLogin = false;
}

function selectSoul({ type }: CM_SelectDeZar, player: Player) {
  const { profile } = player.state;
  // A type without a row leaves the soul as it was, and the reply then puts the client back to the
  // stored one.
  if (player.game.tables.row('PLAYEREXCHANGERESOURCE', type)) profile.soul = type;
  player.send(SM_DeZarInfo, { type: profile.soul });
}

function changeName({ changeName }: CM_ChangeName, player: Player) {
  const name = changeName.trim();
  const code = judgeName(player, name);
  if (code === naming.done) player.state.name = name;
  // After a refusal this is still the old name, because the state is changed for `done` alone.
  player.send(SM_ChangeName, { code, newName: player.state.name });
}

/**
 * The order decides which refusal is told. A player's present name is caught as `same` before the
 * lookup by name could report it as taken. Fourteen units pass and fifteen are refused.
 */
function judgeName(player: Player, name: string): number {
  if (!name) return naming.empty;
  if (name === player.state.name) return naming.same;
  if (name.length > longestName) return naming.length;
  return player.game.players.byName(name) ? naming.taken : naming.done;
}

function redeemCode({ code }: CM_ActivCode, player: Player) {
  const { profile } = player.state;
  // Small letters are accepted too, but blanks around the code are not removed. A missing code
  // compares as unequal and is refused.
  const isGood = code?.toUpperCase() === welcomeCode && !profile.hasWelcomeGift;
  if (isGood) {
    // The mark is set before the reward is given, so a second request finds the gift used.
    profile.hasWelcomeGift = true;
    reward(player, [items(ticketId, welcomeTickets)]);
  }
  player.send(SM_ActivCode, { code: isGood ? gift.given : gift.refused });
}
