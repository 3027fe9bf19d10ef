/*
 * Looks up rows of three config tables that are fetched from CfgManager again at each access, so
 * no row is kept here. Lookups by id index a table directly and give undefined for an unknown id.
 * The search by grade and round walks the mission rows instead, and the id lookup builds on it.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { NINEEXAMINATIONBOXRESOURCE, NINEEXAMINATIONMAPRESOURCE, NINEEXAMINATIONRESOURCE } from '../csv';
import { findRow, rowsOf } from './rows';

/** The nine examinations: missions by grade and round, their maps and reward boxes. */
export class NineExaminationCfgObj {
  static get ins() {
    return single(NineExaminationCfgObj);
  }

  get missionMaps() {
    return CfgManager.getConfigMap('NINEEXAMINATIONRESOURCE');
  }
  get maps() {
    return CfgManager.getConfigMap('NINEEXAMINATIONMAPRESOURCE');
  }
  get boxMaps() {
    return CfgManager.getConfigMap('NINEEXAMINATIONBOXRESOURCE');
  }

  GetMissionCfg(missionId: number): NINEEXAMINATIONRESOURCE | undefined {
    return this.missionMaps[missionId];
  }
  GetMissionCfgByGradeIndex(grade: number, round: number): NINEEXAMINATIONRESOURCE | undefined {
    return findRow(this.missionMaps, (row) => row.grade === grade && row.round === round);
  }
  /**
   * Gives 0 when no mission has this grade and round, so callers must treat 0 as nothing found.
   */
  GetMissionIdByGradeIndex(grade: number, round: number): number {
    return this.GetMissionCfgByGradeIndex(grade, round)?.id ?? 0;
  }

  GetAllMapCfgs(): NINEEXAMINATIONMAPRESOURCE[] {
    return rowsOf(this.maps);
  }
  GetMapCfg(id: number): NINEEXAMINATIONMAPRESOURCE | undefined {
    return this.maps[id];
  }
  GetAllBoxCfgs(): NINEEXAMINATIONBOXRESOURCE[] {
    return rowsOf(this.boxMaps);
  }
  GetBoxCfg(id: number): NINEEXAMINATIONBOXRESOURCE | undefined {
    return this.boxMaps[id];
  }
}
