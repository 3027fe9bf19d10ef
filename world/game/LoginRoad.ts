import type { Message } from 'com/common/connect/structure/Message';
import {
  CM_CutIn,
  CM_CutOut,
  CM_Heartbeat,
  CM_Login,
  CM_LoginCreatePlayer,
  CM_LoginLoadMapFinish,
  CM_LoginSelectPlayer,
  CM_Reconnect,
  LoginPlayerInfo,
  SM_LoginFail,
  SM_LoginPlayerInfoList,
  SM_LoginSuccess,
  SM_ReconnectFail,
  SM_ReconnectSuccess,
} from 'com/zkProtocol/player';
import { scoreOf } from '../features/growth/server';
import type { Signs } from '../login/signs';
import type { GameServer } from './GameServer';
import type { Account, Link } from './Link';
import { make, toLong } from './make';
import type { Player } from './Player';

/** Why a login is refused; the client has a text for each. */
const expired = 9;
const loggedInElsewhere = 14;
const badSign = 18;
/** Why a reconnect is refused: the server does not know the key. */
const unknownKey = 1;
const mapId = 1;
const firstJob = 1001;
const longestName = 20;

/** Takes a connection from its first request to the player who plays over it, and lets a lost one come back. */
export class LoginRoad {
  constructor(
    private readonly game: GameServer,
    private readonly signs: Signs,
  ) {
    game.on(CM_LoginLoadMapFinish, (_, player) => game.enter(player));
    game.on(CM_Heartbeat, (_, player) => {
      player.forgetOldKey();
      game.sendTime(player);
    });
  }

  /** A request over a link that has no player yet. Anything but a login ends the link. */
  take(message: Message, link: Link) {
    const { account } = link;
    if (message instanceof CM_Login) this.logIn(message, link);
    else if (message instanceof CM_Reconnect) this.reconnect(message, link);
    else if (message instanceof CM_LoginSelectPlayer && account) this.select(message, link, account);
    else if (message instanceof CM_LoginCreatePlayer && account) this.create(message, link, account);
    else if (!(message instanceof CM_CutIn || message instanceof CM_CutOut)) link.cut();
  }

  leave(link: Link) {
    if (link.player?.link !== link) return;
    const { player } = link;
    player.link = null;
    this.game.leave(player);
  }

  private logIn(message: CM_Login, link: Link) {
    const { account, server } = message;
    const proof = this.signs.checkLogin(message);
    const code = this.game.trouble.loginCode || refusalOf(proof);
    if (!proof || code) return refuse(link, SM_LoginFail, { code });
    link.account = { name: account, server, isDeveloper: proof.isDeveloper };
    const known = this.game.players.find(account, server);
    link.send(make(SM_LoginPlayerInfoList, { loginPlayerInfo: known ? infoOf(known) : null }));
  }

  private select({ playerId }: CM_LoginSelectPlayer, link: Link, account: Account) {
    const player = this.game.players.find(account.name, account.server);
    if (player?.state.id === playerId.toNumber()) this.enter(player, link, account);
    else link.cut();
  }

  private create({ name, job, sex }: CM_LoginCreatePlayer, link: Link, account: Account) {
    const { players, tables } = this.game;
    const knownJob = tables.row('JOBRESOURCE', job) ? job : firstJob;
    const known = players.find(account.name, account.server);
    const identity = { account: account.name, server: account.server, name: name.slice(0, longestName), sex };
    this.enter(known ?? players.create({ ...identity, job: knownJob }), link, account);
  }

  private enter(player: Player, link: Link, account: Account) {
    // Without a reason the other page would come back, and the two would throw each other out for ever.
    if (player.link) refuse(player.link, SM_LoginFail, { code: loggedInElsewhere });
    player.isDeveloper = account.isDeveloper;
    player.newKey();
    join(player, link);
    player.hasEntered = false;
    player.send(SM_LoginSuccess, { mapId });
  }

  private reconnect(message: CM_Reconnect, link: Link) {
    const player = this.game.players.find(message.account, message.server);
    const isKnown = player?.hasKey(message.reconnectSign) && player.state.id === message.playerId.toNumber();
    const errorCode = this.game.trouble.reconnectCode || (this.signs.checkLogin(message) && isKnown ? 0 : unknownKey);
    if (!player || errorCode) return refuse(link, SM_ReconnectFail, { errorCode });
    // The server may not have noticed yet that the line before is broken.
    player.link?.cut();
    join(player, link);
    player.send(SM_ReconnectSuccess);
    player.replaceKey(message.reconnectSign);
    this.game.resume(player);
  }
}

function refusalOf(proof: { isExpired: boolean } | null): number {
  if (!proof) return badSign;
  return proof.isExpired ? expired : 0;
}

function join(player: Player, link: Link) {
  if (player.link) {
    player.link.player = null;
    player.link = null;
    player.game.leave(player);
  }
  player.link = link;
  link.player = player;
}

/** The client only shows the reason once the link closes. */
function refuse<M extends Message>(link: Link, Refusal: new () => M, reason: Partial<M>) {
  link.send(make(Refusal, reason));
  link.close();
}

function infoOf(player: Player): LoginPlayerInfo {
  const { id, name, job, sex, growth } = player.state;
  const battleScore = toLong(scoreOf(player));
  return make(LoginPlayerInfo, { playerId: toLong(id), name, job, sex, level: growth.level, battleScore });
}
