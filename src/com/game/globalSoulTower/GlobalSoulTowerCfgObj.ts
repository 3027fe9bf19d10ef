import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The layers of the championship's tower. */
export class GlobalSoulTowerCfgObj {
  static get ins() {
    return single(GlobalSoulTowerCfgObj);
  }

  readonly soulTowerMap = CfgManager.getConfigMap('WORLDCUPTOWERRESOURCE');
  /** From the lowest. */
  readonly soulTowerArr = sortRows(rowsOf(this.soulTowerMap), (row) => row.num);
  readonly rewardArr = this.soulTowerArr.filter((row) => row.rewardId > 0);
}
