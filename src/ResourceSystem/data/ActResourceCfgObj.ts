/*
 * Turns an id into the texts and picture paths of an activity's row in ACTRESOURCE. Two lookups
 * take the row's own id, while the rest take an activity id and first ask ActivityModel which run
 * it has. A missing row gives an empty path or undefined, so callers need no check before asking.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { ACTRESOURCE } from '../csv';

/** The pictures and words of activities, by the id of the run. */
export class ActResourceCfgObj {
  static get ins() {
    return single(ActResourceCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('ACTRESOURCE');
  }

  getCfg(resourceId: number): ACTRESOURCE | undefined {
    return this.map[resourceId];
  }
  getBtnIcon(resourceId: number): string {
    const row = this.map[resourceId];
    return row ? `art/res/buttons2/${row.buttonIcon}.png` : '';
  }

  // The others take the activity, and find its run.

  getLotteryBanner(activityId: number): string {
    return this.pictureOf(activityId, 'lotteryBanner');
  }
  getMainBg(activityId: number): string {
    return this.pictureOf(activityId, 'mainBg');
  }
  getTaskBanner(activityId: number): string {
    return this.pictureOf(activityId, 'taskBanner');
  }
  getGiftBanner(activityId: number): string {
    return this.pictureOf(activityId, 'giftBanner');
  }
  /** Tab → its name, from "tab_name" entries. */
  getTabNameObj(activityId: number): Map<number, string> | undefined {
    // For "2_Gift", parseInt stops at the underscore and gives key 2, and the split gives "Gift".
    // An entry without an underscore gets an empty name, and a repeated tab number keeps its last
    // name.
    const names = this.runOf(activityId)?.tabName;
    return names && new Map(names.map((name) => [Number.parseInt(name, 10), name.split('_')[1] ?? '']));
  }

  private pictureOf(activityId: number, column: 'lotteryBanner' | 'mainBg' | 'taskBanner' | 'giftBanner'): string {
    const row = this.runOf(activityId);
    return row ? `res/unpack/${row[column]}.png` : '';
  }
  private runOf(activityId: number): ACTRESOURCE | undefined {
    return this.map[ActivityModel.ins.getActivityResIdByActId(activityId)];
  }
}
