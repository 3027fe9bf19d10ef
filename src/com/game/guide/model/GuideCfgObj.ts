import type { ACTIVERESOURCE, FUNCTIONACTIVERESOURCE } from 'ResourceSystem/csv';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The steps of the tutorial, by their groups. */
export class GuideCfgObj {
  static get ins() {
    return single(GuideCfgObj);
  }
  static get instance() {
    return GuideCfgObj.ins;
  }

  private readonly rows = sortRows(rowsOf(CfgManager.getConfigMap('ACTIVERESOURCE')), ({ id }) => id);
  /** In the order of their lowest row, which is also their order of importance. */
  readonly groupIds = [...new Set(this.rows.map(({ group }) => group))];
  readonly mapGuideType = new Map(
    this.groupIds.map((id) => [
      id,
      sortRows(
        this.rows.filter(({ group }) => group === id),
        ({ step }) => step,
      ),
    ]),
  );

  getGuideRes2(group: number, step: number): ACTIVERESOURCE | undefined {
    return this.mapGuideType.get(group)?.find((row) => row.step === step);
  }
  /** The row at a place of its group, counted from 0. */
  getVo(group: number, index: number): ACTIVERESOURCE | undefined {
    return this.mapGuideType.get(group)?.[index];
  }
  getGuideRes(type: number, key: string): ACTIVERESOURCE | undefined {
    return this.rows.find((row) => row.type === type && row.key === key);
  }
  getGuideRes1(group: number): ACTIVERESOURCE | undefined {
    return this.rows.find((row) => row.group === group);
  }

  getFuncActiveCfg(id: number): FUNCTIONACTIVERESOURCE | undefined {
    return CfgManager.getConfigMap('FUNCTIONACTIVERESOURCE')[id];
  }
}
