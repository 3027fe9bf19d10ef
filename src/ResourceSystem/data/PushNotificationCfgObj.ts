/*
 * Looks up notification rows by id, type or template, reading the table anew at each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { PUSHNOTIFICATIONRESOURCE } from '../csv';
import { findRow, groupRows, rowsOf } from './rows';

/** What the host can remind players of. */
export class PushNotificationCfgObj {
  static get ins() {
    return single(PushNotificationCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('PUSHNOTIFICATIONRESOURCE');
  }

  GetCfg(id: number): PUSHNOTIFICATIONRESOURCE | undefined {
    return this.map[id];
  }
  /**
   * Builds a new map at each call, so callers that need it often should hold on to the result.
   */
  GetCfgsByType(): Map<number, PUSHNOTIFICATIONRESOURCE[]> {
    return groupRows(this.map, (row) => row.type);
  }
  /**
   * Gives 0 if no row has this template.
   */
  GetIdByTemplateId(templateId: string): number {
    return findRow(this.map, (row) => row.modelId === templateId)?.id ?? 0;
  }
  getIds(): Set<number> {
    return new Set(rowsOf(this.map).map((row) => row.id));
  }
}
