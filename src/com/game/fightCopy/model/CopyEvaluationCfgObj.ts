/*
 * Turns the result of a run into a grade and a grade into letters. The rows of a type are grouped
 * once, when the shared object is made, and must run from the lowest grade for the search to work.
 */
import type { COPYEVALUATIONRESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** By grade. */
const LETTERS = ['A', 'A', 'A', 'A', 'S', 'SS', 'SSS', 'SSS'];

/** Whether a value earns a row's grade, by what is measured. */
const earns: Record<string, (row: COPYEVALUATIONRESOURCE, value: number) => boolean> = {
  // Less time is better, so this limit is an upper one; the other two are lower ones.
  passtime: (row, value) => value <= row.passtime,
  killnum: (row, value) => value >= row.killnum,
  floor: (row, value) => value >= row.floor,
};

/** How the pass of a copy is graded. */
export class CopyEvaluationCfgObj {
  static get ins() {
    return single(CopyEvaluationCfgObj);
  }

  private readonly types = groupRows(CfgManager.getConfigMap('COPYEVALUATIONRESOURCE'), (row) => row.type);

  /** From the lowest grade. */
  getEvaluationByType(type: number): COPYEVALUATIONRESOURCE[] {
    return this.types.get(type) ?? [];
  }

  getLevelByTime(type: number, measure: string, value: number): number {
    const rows = this.getEvaluationByType(type);
    if (rows.length === 0) return 0;
    // A measure that is not listed gives one more than the top grade: 4 for rows of 1 to 3.
    if (!Object.hasOwn(earns, measure)) return rows.at(-1)!.passlevel + 1;
    const isEarned = (row: COPYEVALUATIONRESOURCE) => earns[measure](row, value);
    // With limits of 300, 200 and 100 seconds for grades 1 to 3, a time of 150 gives 2 and one of
    // 350 gives 0.
    return isEarned(rows[0]) ? rows.findLast(isEarned)!.passlevel : rows[0].passlevel - 1;
  }

  getLevelByEvaluation(grade: number): string {
    return LETTERS[grade] ?? '';
  }
}
