import type { PLAYEREXCHANGERESOURCE } from 'ResourceSystem/csv';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import type { PlayerVO } from 'com/zkProtocol/player';
import { EventDispatcher, single } from 'engine';

/** Raises "UPDATE_PLAYERINFO", "UPDATE_IP", "UPDATE_GAMETYPE" and "WX_USER_INFO_REQ_SUC". */
export class PlayerModel extends EventDispatcher {
  static get ins() {
    return single(PlayerModel);
  }

  /** What the server told last about the player's rise. */
  playerVO: PlayerVO | null = null;
  private _ipLocation = '';
  private _dezarId = 0;
  private _curGameType = 0;

  setInfoData(info: PlayerVO | null) {
    this.playerVO = info;
    this.event('UPDATE_PLAYERINFO');
  }

  /** Where the player's address is, for others to see. */
  get ipLocation(): string {
    return this._ipLocation;
  }
  setIpLocation(location: string) {
    this._ipLocation = location;
    this.event('UPDATE_IP');
  }

  get curGameType(): number {
    return this._curGameType;
  }
  setCurGameType(type: number) {
    this._curGameType = type;
    this.event('UPDATE_GAMETYPE');
  }

  /** The player's martial soul; the first one until it is known. */
  get dezarId(): number {
    return this._dezarId || 1;
  }
  /** `SettingControl` tells of a change. */
  setDezar(id: number) {
    if (id === this._dezarId) return;
    this._dezarId = id;
    SettingControl.ins.event('UPDATE_DEZAR_INFO');
  }
  get CurrenCfg(): PLAYEREXCHANGERESOURCE | undefined {
    return SettingCfgObj.ins.getPlayerExchangeById(this.dezarId);
  }
}
