import type { CONVERTCAREERRESOURCE } from 'ResourceSystem/csv';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The rebirth stages. Each spans the player's levels up to its limit. */
export class ConvertResourceCfgObj {
  static get ins() {
    return single(ConvertResourceCfgObj);
  }

  private readonly byLimit = sortRows(
    rowsOf(this.map),
    (row) => row.limit,
    (row) => row.id,
  );

  get map() {
    return CfgManager.getConfigMap('CONVERTCAREERRESOURCE');
  }

  GetInfoById(rebirthLevel: number): CONVERTCAREERRESOURCE | undefined {
    return this.map[rebirthLevel];
  }
  getNameArr(): string[] {
    return rowsOf(this.map).map((row) => row.name);
  }

  /** The stage in which a level lies; the last one for levels above all limits. */
  GetCfgByLevel(level: number): CONVERTCAREERRESOURCE | undefined {
    return this.byLimit.find((row) => row.limit >= level) ?? rowsOf(this.map).at(-1);
  }
  GetCareerIdByLevel(level: number): number {
    return this.GetCfgByLevel(level)?.id ?? 0;
  }
  GetTitleByLevel(level: number): string {
    return this.GetCfgByLevel(level)?.name ?? '';
  }
  GetShortTitleByLevel(level: number): string {
    return this.GetCfgByLevel(level)?.showName ?? '';
  }
}
