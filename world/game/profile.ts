import { CM_ChangeName, SM_ChangeName } from 'com/zkProtocol/changename';
import { CM_SelectDeZar, SM_DeZarInfo } from 'com/zkProtocol/dezar';
import { SM_LoadDisguise } from 'com/zkProtocol/disguise';
import { CM_ActivCode, SM_ActivCode } from 'com/zkProtocol/http';
import { PlayerDetailInfo, SM_LoginPlayerDetailInfo } from 'com/zkProtocol/player';
import { WingVO } from 'com/zkProtocol/wing';
import { bagItems, give } from './bag';
import { ticketId } from './boxRules';
import type { GameServer } from './GameServer';
import { attributeContainer, scoreOf } from './growth';
import { make, toLong, toMap } from './make';
import type { Player } from './Player';

export interface ProfileState {
  createdAt: number;
  /** The martial soul. */
  soul: number;
  isFirstLogin: boolean;
  /** The gift code has been used. */
  hasWelcomeGift?: boolean;
}

const serverName = '本地服';
const plainSkin = 3;
const longestName = 14;
/** Answers to a new name; the client has a text for each refusal. */
const naming = { done: 0, empty: 1, same: 2, taken: 3, length: 5 };
/** A gift code for everybody, once. The settings propose it. */
const welcomeCode = 'WELCOME';
const welcomeTickets = 50;
const gift = { refused: 0, given: 1 };

export function newProfile(): ProfileState {
  return { createdAt: Date.now(), soul: 1, isFirstLogin: true };
}

export function installProfile(game: GameServer) {
  game.onEntry((player) => player.send(SM_LoadDisguise, { currSkin: plainSkin, list: [] }));

  game.on(CM_SelectDeZar, ({ type }, player) => {
    const { profile } = player.state;
    if (game.tables.row('PLAYEREXCHANGERESOURCE', type)) profile.soul = type;
    player.send(SM_DeZarInfo, { type: profile.soul });
  });
  game.on(CM_ChangeName, ({ changeName }, player) => {
    const code = judgeName(player, changeName);
    if (code === naming.done) player.state.name = changeName;
    player.send(SM_ChangeName, { code, newName: player.state.name });
  });
  game.on(CM_ActivCode, ({ code }, player) => {
    const { profile } = player.state;
    const isGood = code?.toUpperCase() === welcomeCode && !profile.hasWelcomeGift;
    if (isGood) {
      profile.hasWelcomeGift = true;
      give(player, [{ kind: 'item', id: ticketId, count: welcomeTickets }]);
    }
    player.send(SM_ActivCode, { code: isGood ? gift.given : gift.refused });
  });
}

/** The message that opens the main screen; everything else about the player builds on it. */
export function sendDetail(player: Player) {
  const { id, account, server, name, job, sex, profile, growth, bag } = player.state;
  const createTime = Math.floor(profile.createdAt / 1000);
  player.send(SM_LoginPlayerDetailInfo, {
    detailInfo: make(PlayerDetailInfo, {
      ...{ id: toLong(id), name, job, sex, createTime, level: growth.level, exp: toLong(growth.exp) },
      ...{ battleScore: toLong(scoreOf(player)), wingVO: make(WingVO, { unlockIds: [] }) },
      attributeContainerVO: attributeContainer(player),
    }),
    ...{ currencies: toMap(bag.purse), itemInfos: bagItems(player), nickName: name, account },
    ...{ isOpenGm: player.isDeveloper, firstLogin: profile.isFirstLogin, reconnectSign: player.key },
    ...{ openServerTime: toLong(player.game.openTime), createAccountTime: toLong(profile.createdAt) },
    ...{ serverName, orgServerName: serverName, serverId: server, orgServerId: server },
    ...{ dezarType: profile.soul, currSkin: plainSkin },
  });
  profile.isFirstLogin = false;
}

function judgeName(player: Player, name: string): number {
  if (!name.trim()) return naming.empty;
  if (name === player.state.name) return naming.same;
  if (name.length > longestName) return naming.length;
  return player.game.players.hasName(name) ? naming.taken : naming.done;
}
