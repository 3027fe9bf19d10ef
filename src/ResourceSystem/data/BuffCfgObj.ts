/*
 * Reads rows of EFFECTRESOURCE by id; an unknown id gives an undefined row but an empty name.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Effects that last. */
export class BuffCfgObj {
  static get ins() {
    return single(BuffCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('EFFECTRESOURCE');
  }

  getBuffCfg(buffId: number) {
    return this.map[buffId];
  }
  getBuffName(buffId: number): string {
    return this.map[buffId]?.qBuffName ?? '';
  }
}
