import type { KELDERACTIVITYRESOURCE } from 'ResourceSystem/csv';
import { filterRows, findRow } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

const COLLEGE_FUNCTION = 31214;

/** The activities whose buttons the college gathers. */
export class KelderCollegeCfgObj {
  static get ins() {
    return single(KelderCollegeCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('KELDERACTIVITYRESOURCE');
  }

  /** Without the college's own. */
  getBtnIds(): number[] {
    return filterRows(this.map, ({ buttonId }) => buttonId !== COLLEGE_FUNCTION).map(({ buttonId }) => buttonId);
  }
  getCfgByFuncId(functionId: number): KELDERACTIVITYRESOURCE | null {
    return findRow(this.map, ({ buttonId }) => buttonId === functionId) ?? null;
  }
}
