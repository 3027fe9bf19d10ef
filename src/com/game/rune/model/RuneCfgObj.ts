import { pending, single } from 'engine';
import type { TALENTUPDATERESOURCE } from 'ResourceSystem/csv';

export class RuneCfgObj {
  static get ins() {
    return single(RuneCfgObj);
  }

  getTalentUpdateInfoByLv(_level: number): TALENTUPDATERESOURCE | null {
    return pending('RuneCfgObj.getTalentUpdateInfoByLv') ?? null;
  }
}
