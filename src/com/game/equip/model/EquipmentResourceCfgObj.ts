import type { EQUIPMENTRESOURCE } from 'ResourceSystem/csv';
import { indexRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { UserObj } from 'com/game/model/UserObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const bestPieces = 100140;

/** The pieces of equipment. */
export class EquipmentResourceCfgObj {
  static get ins() {
    return single(EquipmentResourceCfgObj);
  }

  /** By "item_job"; pieces for all jobs have none there. Of several jobs only the first counts. */
  private readonly pieces = indexRows(this.map, (row) => `${row.itemId}_${row.jobLimit[0] ?? ''}`);
  private maxStarItemIds: number[] | null = null;

  get map() {
    return CfgManager.getConfigMap('EQUIPMENTRESOURCE');
  }

  /** The piece for all jobs, else that of the player's job. */
  getDataByItemId(itemId: number): EQUIPMENTRESOURCE | undefined {
    return this.pieces.get(`${itemId}_`) ?? this.pieces.get(`${itemId}_${UserObj.ins.playerInfo.job}`);
  }
  /** The best piece of a slot. */
  getMaxStarItemId(slot: number): number {
    this.maxStarItemIds ??= ConfigValueHelper.getArray(bestPieces) as number[];
    return Number(this.maxStarItemIds[slot - 1] ?? 0);
  }
}
