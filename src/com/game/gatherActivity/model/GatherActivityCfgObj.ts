/*
 * Sorts the rows of the hub's table by their `order` when the instance is made, then serves the
 * button ids in that order or one row by its button id.
 */
import type { KELDERCOLLEGEACTIVITY } from 'ResourceSystem/csv';
import { indexRows, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The entries of the hub. */
export class GatherActivityCfgObj {
  static get ins() {
    return single(GatherActivityCfgObj);
  }

  private readonly rows = sortRows(rowsOf(CfgManager.getConfigMap('KELDERCOLLEGEACTIVITY')), ({ order }) => order);
  /**
   * Must stay below `rows`, because class fields are initialized from top to bottom.
   */
  private readonly byButton = indexRows(this.rows, ({ buttonId }) => buttonId);

  getKelderActivityIds(): number[] {
    return this.rows.map(({ buttonId }) => buttonId);
  }
  getCfgById(functionId: number): KELDERCOLLEGEACTIVITY | undefined {
    return this.byButton.get(functionId);
  }
}
