import type { ICECHALLENGESTAGERESOURCE } from 'ResourceSystem/csv/arena';
import { pending, single } from 'engine';

export class LingBingCfgObj {
  static get ins() {
    return single(LingBingCfgObj);
  }
  /** The stage that runs so long after the start. */
  getStageByTime(_minutes: number): ICECHALLENGESTAGERESOURCE | null {
    return pending('LingBingCfgObj.getStageByTime') ?? null;
  }
}
