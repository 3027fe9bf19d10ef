/*
 * Reads the player exchange table, either one row by id or all rows as a list. The table is
 * fetched from CfgManager at each access and not kept here, and an unknown id gives undefined.
 */
import type { PLAYEREXCHANGERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The martial souls. */
export class SettingCfgObj {
  static get ins() {
    return single(SettingCfgObj);
  }

  get PlayerExchangeResource() {
    return CfgManager.getConfigMap('PLAYEREXCHANGERESOURCE');
  }

  getPlayerExchangeById(id: number): PLAYEREXCHANGERESOURCE | undefined {
    return this.PlayerExchangeResource[id];
  }
  getPlayerExchangeCfg(): PLAYEREXCHANGERESOURCE[] {
    return rowsOf(this.PlayerExchangeResource);
  }
}
