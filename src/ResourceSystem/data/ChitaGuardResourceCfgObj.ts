/*
 * Gives mount rows by id, and finds the mount that an item belongs to. The second way needs the
 * table turned round, from item to mount, which happens on the first such lookup and is then kept.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { single } from 'engine';
import type { CHITAGUARDRESOURCE } from '../csv';
import { eachRow } from './rows';

/** Mounts. */
export class ChitaGuardResourceCfgObj {
  static get ins() {
    return single(ChitaGuardResourceCfgObj);
  }

  private mounts: Map<number, number> | null = null;

  get map() {
    return CfgManager.getConfigMap('CHITAGUARDRESOURCE');
  }

  getCfg(mountId: number): CHITAGUARDRESOURCE | undefined {
    return this.map[mountId];
  }
  /** The mount that an item activates, -1 for none. */
  getHorseItemIdByActiveItemId(itemId: number): number {
    this.mounts ??= this.mountsByItem();
    return this.mounts.get(itemId) ?? -1;
  }

  private mountsByItem(): Map<number, number> {
    const mounts = new Map<number, number>();
    eachRow(this.map, ({ id, consume }) => {
      // A mount whose consume lists several items is entered under each of them; if two mounts
      // share an item, the one visited last stays.
      for (const { modelId } of TableWordIndex.ins.getParseRewardObjByDefs(consume)) mounts.set(modelId, id);
    });
    return mounts;
  }
}
