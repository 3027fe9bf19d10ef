/*
 * Finds offers in the table `DIRECTBUYRESOURCE`, by id or by trigger. `map` asks `CfgManager` at
 * every access and keeps no copy here. An unknown id gives undefined with a warning, whereas a
 * search by trigger without a match gives null silently.
 */
import type { DIRECTBUYRESOURCE } from 'ResourceSystem/csv';
import { findRow } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

export class PushGiftCfgObj {
  static get ins() {
    return single(PushGiftCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('DIRECTBUYRESOURCE');
  }

  getPushGiftCfgById(id: number): DIRECTBUYRESOURCE | undefined {
    const row = this.map[id];
    if (!row) console.warn('DIRECTBUYRESOURCE CANNOT FIND ID =', id);
    return row;
  }
  /** The first offer that answers to a trigger. */
  getPushGiftCfgByEventId(trigger: number | null): DIRECTBUYRESOURCE | null {
    return findRow(this.map, ({ eventId }) => eventId === trigger) ?? null;
  }
  /**
   * Both fields must match exactly.
   */
  getPushGiftCfgByEventIdAndValues(trigger: number, values: number): DIRECTBUYRESOURCE | null {
    return findRow(this.map, (row) => row.eventId === trigger && row.values === values) ?? null;
  }
}
