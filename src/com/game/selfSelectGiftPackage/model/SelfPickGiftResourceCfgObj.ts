import type { SELFPICKGIFTRESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Packs whose contents the player partly chooses. */
export class SelfPickGiftResourceCfgObj {
  static get ins() {
    return single(SelfPickGiftResourceCfgObj);
  }

  readonly map = CfgManager.getConfigMap('SELFPICKGIFTRESOURCE');
  private readonly byRun = groupRows(this.map, (row) => row.activityId);

  getInfoById(id: number): SELFPICKGIFTRESOURCE | undefined {
    return this.map[id];
  }
  getSelfGiftByActivityId(resourceId: number): SELFPICKGIFTRESOURCE[] {
    return this.byRun.get(resourceId) ?? [];
  }
}
