/*
 * Finds state values by id straight from the table, or by name through an index. The index is a
 * copy made with the object, so it must be rebuilt with reload after the table changes.
 */
import { Params } from 'app';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GameLog } from 'com/utils/GameLog';
import { single } from 'engine';
import { indexRows } from './rows';

/** The state values of fighting units. */
export class StateValueCfgObj {
  static get ins() {
    return single(StateValueCfgObj);
  }

  get StateValueResource() {
    return CfgManager.getConfigMap('STATEVALUERESOURCE');
  }

  private names = this.indexNames();

  GetAllCfgs() {
    return this.StateValueResource;
  }
  getCfgById(id: number) {
    return found(this.StateValueResource[id], ` 单位状态值表id=${id}找不到`);
  }
  getCfgByName(attr: string) {
    return found(this.names.get(attr), `单位状态值表name=${attr}找不到`);
  }

  reload() {
    this.names = this.indexNames();
  }
  /** Nothing is found by name until the next `reload`. */
  reset() {
    // Lookups by id go on working, as they do not use the index.
    this.names.clear();
  }

  private indexNames() {
    return indexRows(this.StateValueResource, (row) => row.attr);
  }
}

function found<T>(row: T | undefined, message: string): T | undefined {
  // Misses are logged in debug mode only; the caller gets undefined either way.
  if (!row && Params.isDebugMode) GameLog.error(message);
  return row;
}
