import { pending, single } from 'engine';
import type { ELITEMONSTERRESOURCE } from 'ResourceSystem/csv';

export class EliteMonsterCfgObj {
  static get ins() {
    return single(EliteMonsterCfgObj);
  }

  getRes(_monsterId: number): ELITEMONSTERRESOURCE | undefined {
    return pending('EliteMonsterCfgObj.getRes');
  }
}
