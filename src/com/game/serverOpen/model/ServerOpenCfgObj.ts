/*
 * Looks up one row of the activity table by its resource id; an id without a row gives undefined.
 */
import type { ACTIVITYRESOURCE } from 'ResourceSystem/csv';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The runs of all activities. */
export class ServerOpenCfgObj {
  static get ins() {
    return single(ServerOpenCfgObj);
  }

  GetActivityInfoById(resourceId: number): ACTIVITYRESOURCE | undefined {
    return CfgManager.getConfigMap('ACTIVITYRESOURCE')[resourceId];
  }
}
