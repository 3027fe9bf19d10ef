import { Params } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { PlayerInfo } from 'com/game/info/PlayerInfo';
import { pending, single } from 'engine';

export class UserObj {
  static get ins() {
    return single(UserObj);
  }

  readonly playerInfo = new PlayerInfo();
  /** Every player that this page has been logged in as. */
  playerIds: long[] = [];
  serverName = '';
  /** Name of the platform that the account comes from. */
  plat = '';
  private _serverId = 0;

  /** When the account was made, in seconds. */
  get createAccountSecondStr(): string {
    return pending('UserObj.createAccountSecondStr') ?? '0';
  }

  /** The server that the player is on; until the login tells it, the one he chose. */
  get serverId(): number {
    return this._serverId || Params.SERVER;
  }
  set serverId(id: number) {
    this._serverId = id;
  }

  /** The own player when the id is his. */
  getTeammatesByPersonId(_id: long): PlayerInfo | null {
    return pending('UserObj.getTeammatesByPersonId');
  }
}
