/*
 * Looks up battle armour in three tables: the pieces, their quality stages, and what suits give.
 * An item id is first resolved to its piece, whose id leads to the stage row and from there to the
 * icon and effect paths. The type of a piece orders it within its suit, whereas the type of a suit
 * row is the key by which suit rows are selected. The suit names are cached; the other lookups go
 * to the tables on each call.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';
import type { FIGHTARMORPROGRESSRESOURCE, FIGHTARMORRESOURCE, FIGHTARMORSUITRESOURCE } from '../csv';
import { filterRows, findRow, groupRows, sortRows } from './rows';

/** Battle armour: its pieces, the quality stages of each, and what suits give at a quality. */
export class FightArmorCfgObj {
  static get ins() {
    return single(FightArmorCfgObj);
  }

  /**
   * Filled when suitTypeMap is first read and then kept, so later changes to the table do not
   * reach it.
   */
  private suitNames: Map<number, string> | null = null;

  get map() {
    return CfgManager.getConfigMap('FIGHTARMORRESOURCE');
  }
  get qualityMap() {
    return CfgManager.getConfigMap('FIGHTARMORPROGRESSRESOURCE');
  }
  get suitMap() {
    return CfgManager.getConfigMap('FIGHTARMORSUITRESOURCE');
  }
  /** Suit → its name, which its first piece has. */
  get suitTypeMap(): ReadonlyMap<number, string> {
    // A function, because the grouping should run just while the cache is empty; ??= skips its
    // right side once the field is set.
    const names = () =>
      groupRows(
        this.map,
        (row) => row.group,
        (row) => row.suiteName,
      );
    this.suitNames ??= new Map(Array.from(names(), ([group, [name]]) => [group, name]));
    return this.suitNames;
  }

  GetFightArmorCfg(armorId: number): FIGHTARMORRESOURCE | undefined {
    return this.map[armorId];
  }
  GetFightArmorCfgByItemId(itemId: number): FIGHTARMORRESOURCE | undefined {
    return findRow(this.map, (row) => row.itemId === itemId);
  }
  GetArmorCfgsBySuit(group: number): FIGHTARMORRESOURCE[] {
    const pieces = filterRows(this.map, (row) => row.group === group);
    // Sorted by type, so the order of the pieces does not depend on the order of the table.
    return sortRows(pieces, (row) => row.type);
  }
  GetSuitName(group: number): string {
    return this.suitTypeMap.get(group) ?? '';
  }

  GetQualityCfgsById(armorId: number): FIGHTARMORPROGRESSRESOURCE[] {
    return filterRows(this.qualityMap, (row) => row.fightId === armorId);
  }
  GetMaxQualityByArmor(armorId: number): number {
    // The 0 is the answer for a piece without stages, where Math.max of nothing would give
    // -Infinity.
    return Math.max(0, ...this.GetQualityCfgsById(armorId).map((row) => row.level));
  }
  GetQualityCfgByIdAndQuality(armorId: number, level: number): FIGHTARMORPROGRESSRESOURCE | undefined {
    return findRow(this.qualityMap, (row) => row.fightId === armorId && row.level === level);
  }
  GetQualityCfgByItemIdAndQuality(itemId: number, level: number): FIGHTARMORPROGRESSRESOURCE | undefined {
    const armor = this.GetFightArmorCfgByItemId(itemId);
    // An unknown item ends here as undefined, before its missing id could be read.
    return armor && this.GetQualityCfgByIdAndQuality(armor.id, level);
  }
  GetIconUrlByItemId(itemId: number, level: number): string {
    const icon = this.GetQualityCfgByItemIdAndQuality(itemId, level)?.iconImg;
    // An unknown item, a missing stage and an empty icon name all give an empty path.
    return icon ? `art/res/fightAmorIcon/${icon}.png` : '';
  }
  GetEffUrlByItemId(itemId: number, level: number): string {
    const effect = this.GetQualityCfgByItemIdAndQuality(itemId, level)?.iconEff;
    return effect ? `art/res/fightArmorEffect/${effect}.json` : '';
  }

  GetSuitCfg(type: number, quality: number): FIGHTARMORSUITRESOURCE | undefined {
    // The quality has to match exactly; one that lies between two rows does not fall back to the
    // lower row.
    return findRow(this.suitMap, (row) => row.type === type && row.suitQualityCondition === quality);
  }
  /**
   * Another name for GetSuitCfg, so a change there applies here too.
   */
  GetFightArmorSuitCfg(type: number, quality: number): FIGHTARMORSUITRESOURCE | undefined {
    return this.GetSuitCfg(type, quality);
  }
  GetSuitCfgsBySuit(type: number): FIGHTARMORSUITRESOURCE[] {
    return filterRows(this.suitMap, (row) => row.type === type);
  }
  GetAllSuitQualityCfgs(type: number): FIGHTARMORSUITRESOURCE[] {
    return this.GetSuitCfgsBySuit(type);
  }
  GetMinQualityBySuit(type: number): number {
    // Relies on the rising order of qualitiesOf: the first is the least. A suit without rows gives
    // 0.
    return this.qualitiesOf(type)[0] ?? 0;
  }
  GetMaxQualityBySuit(type: number): number {
    return this.qualitiesOf(type).at(-1) ?? 0;
  }

  /** Rising. */
  private qualitiesOf(type: number): number[] {
    const qualities = this.GetSuitCfgsBySuit(type).map((row) => row.suitQualityCondition);
    // map has made a new array, so sorting in place leaves the table alone. Without the
    // comparison, sort would compare texts and put 10 before 9.
    return qualities.sort((a, b) => a - b);
  }
}
