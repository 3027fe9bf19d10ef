/*
 * Looks up the daily gift and privilege tables for the gift centre. Lookups that miss do not
 * throw: they give undefined, null or 0, depending on the method.
 */
import type { DAILYGIFTSRESOURCE, PRIVILEGERESOURCEE } from 'ResourceSystem/csv';
import { PrivilegeCfgObj } from 'ResourceSystem/data/PrivilegeCfgObj';
import { findRow } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The rows of the privilege table. */
export const Privilege = { MONTH_CARD: 1, LIFELONG_CARD: 2 } as const;

/** By attribute number, from 1. */
const PRIVILEGE_COLUMNS = ['present', 'multipleCost', 'forestNum', 'autoGather'] as const;

/** The daily gifts, and what the cards grant. */
export class GiftBagCfgObj {
  static get ins() {
    return single(GiftBagCfgObj);
  }

  get dailyGiftMap() {
    return CfgManager.getConfigMap('DAILYGIFTSRESOURCE');
  }
  get privilegeResourceMap() {
    return PrivilegeCfgObj.ins.map;
  }

  getDailyGiftById(id: number): DAILYGIFTSRESOURCE | undefined {
    const row = this.dailyGiftMap[id];
    if (!row) console.warn('DAILYGIFTSRESOURCE CANNOT FIND ID =', id);
    return row;
  }
  getDailyGiftCfgByTypeAndIdx(type: number, index: number): DAILYGIFTSRESOURCE | null {
    // Searches the table by both fields, since the map is keyed by id alone.
    return findRow(this.dailyGiftMap, (row) => row.type === type && row.index === index) ?? null;
  }

  getPrivilegeById(id: number): PRIVILEGERESOURCEE | undefined {
    return this.privilegeResourceMap[id];
  }
  getPrivilegeAttr(id: number, attribute: number): number {
    // Attribute 1 reads `present` and 4 reads `autoGather`. A number outside 1 to 4 finds no
    // column and gives 0, as does a missing row, so callers can treat 0 as not granted.
    return this.getPrivilegeById(id)?.[PRIVILEGE_COLUMNS[attribute - 1]] ?? 0;
  }
}
