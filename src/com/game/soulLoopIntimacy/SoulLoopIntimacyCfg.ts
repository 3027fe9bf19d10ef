import type { SOULLOOPINTIMACYRESOURCE } from 'ResourceSystem/csv';
import { eachRow, filterRows, findRow, groupRows, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { single } from 'engine';

const BREAK = '<br>';

/** The levels of intimacy of each equipment slot. */
export class SoulLoopIntimacyCfg {
  static get ins() {
    return single(SoulLoopIntimacyCfg);
  }

  private readonly table = CfgManager.getConfigMap('SOULLOOPINTIMACYRESOURCE');
  private readonly slots = groupRows(this.table, ({ equipmentType }) => equipmentType);

  getCfgById(id: number): SOULLOOPINTIMACYRESOURCE | undefined {
    return this.table[id];
  }
  getCfgByTypeAndLv(slot: number, level: number): SOULLOOPINTIMACYRESOURCE | null {
    return findRow(this.levelsOf(slot), (row) => row.level === level) ?? null;
  }
  getMaxLevelCfg(slot: number): SOULLOOPINTIMACYRESOURCE | undefined {
    return sortRows(this.levelsOf(slot), ({ level }) => -level)[0];
  }
  getTypes(): number[] {
    return [...new Set(rowsOf(this.table).map(({ equipmentType }) => equipmentType))];
  }
  /** Item → the slot that it pays for; of several the last. */
  getConsIds(): Map<number, number> {
    const slots = new Map<number, number>();
    eachRow(this.table, ({ consume, equipmentType }) => {
      for (const { modelId } of TableWordIndex.ins.getParseRewardObjByDefs(consume)) slots.set(modelId, equipmentType);
    });
    return slots;
  }

  /** What the levels of a slot give, those that are reached in green; null for level 0. */
  getAttrStr(slot: number, level: number): string | null {
    if (level === 0) return null;
    const linesOf = (row: SOULLOOPINTIMACYRESOURCE) => {
      const lines = NoticeControl.ins.replaceInfos(row.effectShow, ['']).split(BREAK);
      return row.level <= level ? lines.map((line) => `<font color='#5EF553'>${line}</font>`) : lines;
    };
    return filterRows(this.levelsOf(slot), ({ effectShow }) => effectShow !== '')
      .flatMap(linesOf)
      .join(BREAK);
  }
  /** "skill_level" of the skill that a level gives; null for none. */
  getSkillStr(slot: number, level: number): string | null {
    return (level > 0 && this.getCfgByTypeAndLv(slot, level)?.skillId) || null;
  }

  private levelsOf(slot: number): readonly SOULLOOPINTIMACYRESOURCE[] {
    return this.slots.get(slot) ?? [];
  }
}
