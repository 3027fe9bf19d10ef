import { pending, single } from 'engine';
import type { CHALLENGETOWERRESOURCE } from 'ResourceSystem/csv';

export class ChallengeTowerResourceCfgObj {
  static get ins() {
    return single(ChallengeTowerResourceCfgObj);
  }

  getData(_layer: number): CHALLENGETOWERRESOURCE | undefined {
    return pending('ChallengeTowerResourceCfgObj.getData');
  }
}
