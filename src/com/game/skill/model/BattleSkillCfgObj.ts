/*
 * Splits the battle skill table into two lookups by job when constructed. The default skill is
 * read from the table itself, as it alone has a fallback.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

const FIRST_JOB = 1;

/** The skills that each job fights with. */
export class BattleSkillCfgObj {
  static get ins() {
    return single(BattleSkillCfgObj);
  }

  readonly jobSkillList = new Map<number, readonly number[]>();
  readonly baseAoeSkill = new Map<number, readonly number[]>();
  private readonly map = CfgManager.getConfigMap('BATTLESKILLRESOURCE');

  constructor() {
    for (const row of Object.values(this.map)) {
      // A row without `skills` enters neither lookup, though its default skill can still be found.
      if (!row?.skills) continue;
      this.jobSkillList.set(row.id, row.skills);
      this.baseAoeSkill.set(row.id, row.baseAoeSkill);
    }
  }

  getConfigByJob(job: number): readonly number[] | undefined {
    return this.jobSkillList.get(job);
  }
  getDefaultSKill(job: number): number | undefined {
    // A job without a row takes the row of job 1; a job whose row exists never does.
    return (this.map[job] ?? this.map[FIRST_JOB])?.defaultSkill;
  }
  getBaseAoeSkill(job: number): readonly number[] | undefined {
    return this.baseAoeSkill.get(job);
  }
}
