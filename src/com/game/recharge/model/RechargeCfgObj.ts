import { pending, single } from 'engine';
import type { RECHARGERESOURCE } from 'ResourceSystem/csv';

/** What can be bought with money in this edition. */
export class RechargeCfgObj {
  static get ins() {
    return single(RechargeCfgObj);
  }

  getRechargeById(_id: number): RECHARGERESOURCE | undefined {
    return pending('RechargeCfgObj.getRechargeById');
  }
}
