import type { WINGAWAKERESOURCE, WINGRESOURCE } from 'ResourceSystem/csv';
import { filterRows, groupRows, indexRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import { WINGRESOURCEEx } from './WINGRESOURCEEx';

const JOB_KEY = 10_000;

/** The levels and awakenings of the wings. */
export class WingRefineCfgObj {
  static get ins() {
    return single(WingRefineCfgObj);
  }

  private readonly table = CfgManager.getConfigMap('WINGRESOURCE');
  private readonly levels = rowsOf(this.table).map((row) => new WINGRESOURCEEx(row));
  private readonly byKey = indexRows(this.levels, ({ baseCfg }) => JOB_KEY * baseCfg.job + baseCfg.level);

  readonly map = indexRows(this.levels, ({ baseCfg }) => baseCfg.id);
  /** Job → the rows that open a stage. */
  readonly JingJieMap = groupRows(
    filterRows(this.table, ({ id, level, stage }) => level === 1 || stage !== (this.table[id - 1]?.stage ?? stage)),
    ({ job }) => job,
    ({ id }) => id,
  );
  readonly AwakeArr = rowsOf(CfgManager.getConfigMap('WINGAWAKERESOURCE')).map(({ id }) => id);

  GetItemByKey(job: number, level: number): WINGRESOURCEEx | undefined {
    const key = JOB_KEY * job + level;
    if (!this.byKey.has(key)) console.error(`WingResource  key :异常 ${key}`);
    return this.byKey.get(key);
  }
  GetWingCfg(id: number): WINGRESOURCE | undefined {
    return this.table[id];
  }
  GetWingAwakeResByKey(id: number): WINGAWAKERESOURCE | undefined {
    return CfgManager.getConfigMap('WINGAWAKERESOURCE')[id];
  }
}
