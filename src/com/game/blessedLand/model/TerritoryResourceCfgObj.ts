/*
 * Looks up resource spots in their table, either one row by its id or the rows whose range of days
 * holds the current openServerDay. The day is tested afresh at each call, so the lists follow it
 * without being reset; getCfg skips that test and finds a row on any day.
 */
import type { TERRITORYRESOURCE } from 'ResourceSystem/csv';
import { filterRows, inRange } from 'ResourceSystem/data/rows';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const WORKER_ANIMATION = 102721;

/** The spots that a land can have. */
export class TerritoryResourceCfgObj {
  static get ins() {
    return single(TerritoryResourceCfgObj);
  }

  private workerEffect: { name: string; scale: number } | undefined;

  private get map() {
    return CfgManager.getConfigMap('TERRITORYRESOURCE');
  }

  getCfg(id: number): TERRITORYRESOURCE | undefined {
    return this.map[id];
  }
  /** The kinds of resource that there are today. */
  getTerritoryList(): string[] {
    // Several rows may share a kind; the set keeps the first of each, in row order.
    return [...new Set(this.rowsOfToday().map(({ item }) => item))];
  }
  /** The dispatch settings name a kind by its number. */
  getTerritoryListByItem(kind: string | number): TERRITORYRESOURCE[] {
    return this.rowsOfToday().filter(({ item }) => item === String(kind));
  }

  getWorkerEffectConfig() {
    // Parsed once and then shared by all callers. A text such as "walk:0.5" gives the name "walk"
    // and the scale 0.5.
    if (!this.workerEffect) {
      const [name, scale] = ConfigValueHelper.getString(WORKER_ANIMATION).split(':');
      this.workerEffect = { name, scale: Number(scale) };
    }
    return this.workerEffect;
  }

  private rowsOfToday(): TERRITORYRESOURCE[] {
    return filterRows(this.map, ({ openServerDay }) => inRange(openServerDay, TimeLimit.openServerDay));
  }
}
