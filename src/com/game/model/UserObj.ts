import { Params } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { PlayerInfo } from 'com/game/info/PlayerInfo';
import { forgetSingle, single } from 'engine';

/** The account that is logged in. It has one player, and the queries for several answer with him. */
export class UserObj {
  /** True once the first player detail of this page has been taken over. */
  static isFirst = false;

  static get ins() {
    return single(UserObj);
  }

  static clear() {
    forgetSingle(UserObj);
  }

  readonly playerInfo = new PlayerInfo();
  /** Every player that this page has been logged in as. */
  playerIds: long[] = [];
  jobId = 0;
  /** Gold that the account has bought so far. */
  accRechargeGold = Number.NaN;
  /** The server that the player is on. */
  serverName = '';
  /** The server on which the account was made, before servers were merged. */
  orgServerName = '';
  orgServerId = 0;
  mergeStatus = 0;
  /** The account's name. */
  countId = '';
  /** Name of the platform that the account comes from. */
  plat = '';
  /** In milliseconds. */
  createAccountTime: long | null = null;
  private _serverId = 0;
  private _headUrl = '';

  /** Until the login tells it, the server that the player chose. */
  get serverId(): number {
    return this._serverId || Params.SERVER;
  }
  set serverId(id: number) {
    this._serverId = id;
  }

  get headUrl(): string {
    return this._headUrl || 'skins/skins_head.png';
  }
  set headUrl(url: string) {
    this._headUrl = url;
  }

  /** The account as other systems know it. */
  get account(): string {
    return `${this.orgServerId}_${this.countId}`;
  }

  get createAccountTimeNum(): number {
    return this.createAccountTime?.toNumber() ?? 0;
  }
  get createAccountTimeStr(): string {
    return String(this.createAccountTimeNum);
  }
  get createAccountSecondStr(): string {
    return String(Math.floor(this.createAccountTimeNum / 1000));
  }

  /** Somebody shows wings. */
  get wing(): boolean {
    return Boolean(this.playerInfo.wingShowID);
  }

  getPlayerList(): PlayerInfo[] {
    return [this.playerInfo];
  }
  getAllPlayerInfo(): PlayerInfo[] {
    return this.getPlayerList();
  }
  getAllPlayerNum(): number {
    return 1;
  }

  /** Counts from 1. */
  getRoleByIndex(index: number): PlayerInfo | undefined {
    return this.getPlayerList()[index - 1];
  }
  checkIsMyPlayer(id: long | null | undefined): boolean {
    return Boolean(id && !id.isEmpty() && id.equal(this.playerInfo.personId));
  }
  getTeammatesByPersonId(id: long | null | undefined): PlayerInfo | null {
    return this.checkIsMyPlayer(id) ? this.playerInfo : null;
  }
  getPlayerIndex(id: long | null | undefined): number {
    return this.checkIsMyPlayer(id) ? 0 : -1;
  }
  /** Strangers come behind the own players. */
  getIndexById(id: long | null | undefined): number {
    return this.checkIsMyPlayer(id) ? 0 : this.getAllPlayerNum();
  }
  getPlayerByRoleId(_id?: long | null): PlayerInfo {
    return this.playerInfo;
  }
  getFirstCreateRole(): PlayerInfo | undefined {
    return this.playerInfo.createTime ? this.playerInfo : undefined;
  }
  /** The player, while he lives. */
  getLastPlayer(): PlayerInfo | null {
    return this.playerInfo.HP > 0 ? this.playerInfo : null;
  }

  getTotalFightPower(): number {
    return this.playerInfo.fightPower.toNumber();
  }
  /** Takes how many players have to have which level. */
  enoughLevelPlayers(condition?: readonly (string | number)[] | null): boolean {
    if (!condition?.length) return true;
    const [count, level] = condition.map(Number);
    return this.getPlayerList().filter((player) => player.level >= level).length >= count;
  }
}
