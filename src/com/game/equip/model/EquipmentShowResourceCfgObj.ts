import type { EQUIPMENTSHOWRESOURCE } from 'ResourceSystem/csv';
import { indexRows } from 'ResourceSystem/data/rows';
import { EquipType } from 'com/game/equip/EquipType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** How worn pieces look on the figure of a job. */
export class EquipmentShowResourceCfgObj {
  static get ins() {
    return single(EquipmentShowResourceCfgObj);
  }

  private readonly looks = indexRows(CfgManager.getConfigMap('EQUIPMENTSHOWRESOURCE'), (row) =>
    keyOf(row.jobId, EquipType.str2EquipType(row.equipmentType), row.equipmentIconId),
  );

  getData(job: number, slot: number, mark: number): EQUIPMENTSHOWRESOURCE | undefined {
    return this.looks.get(keyOf(job, slot, mark));
  }
  getEquipShowId(job: number, slot: number, mark: number): string {
    return this.getData(job, slot, mark)?.equipModel ?? '';
  }
}

function keyOf(job: number, slot: number, mark: number): string {
  return `${job}_${slot}_${mark}`;
}
