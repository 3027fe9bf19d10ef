/*
 * Answers what the skin, head and title tables say about an entry, and joins this with what the
 * player owns, read through `control.model`. Attributes and skills go through `rowAtLevel`, which
 * picks the entry's own row or the one for its level; sums and texts build on that. Pictures and
 * figures go through the column for a martial soul. Lists derived from whole tables are built at
 * first use and kept.
 */
import type { ATTRSHOWRESOURCE, DISGUISELEVELRESOURCE, DISGUISERESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { filterRows, groupRows, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { AttrVO } from 'com/game/attr/AttrVO';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { UserObj } from 'com/game/model/UserObj';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { evaluate, shortened, withFactor } from 'com/game/skill/model/formulas';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { atNextLevel, attributesText, nextAttributesText } from './attributeTexts';
import { DisguiseType, OWN_PICTURE_AREA, USUAL_HEAD } from './codes';
import type { DisguiseControl } from './DisguiseControl';
import { DisguiseSkillObj } from './DisguiseSkillObj';

const TAB_NAMES = 200001;
const AREA_NAMES = 200002;
const NO_SUCH_SKILL = 13584;
/**
 * The lazy group stops at the first "}%", so two formulas in one text stay apart; the s flag lets
 * a formula span lines.
 */
const FORMULA = /@\{(.*?)\}%/gs;

/** A skin on a martial soul: its portrait, and its figures elsewhere and in the main scene. */
export interface Look {
  /**
   * A bare file name; `pictureIn` adds the folder and the ending.
   */
  icon: string;
  spine: number;
  mainSpine: number;
}

/** The tables of skins, heads and titles: what is listed, how it looks and what it gives. */
export class DisguiseCfgObj {
  /**
   * These four are filled at first use and not rebuilt, so callers must not change the arrays they
   * are given.
   */
  private types?: number[];
  private levels?: Map<number, DISGUISELEVELRESOURCE[]>;
  private withLevels?: DISGUISERESOURCE[];
  private levelSkins?: { level: number; id: number }[];

  constructor(private readonly control: DisguiseControl) {}

  getCfgMap() {
    return CfgManager.getConfigMap('DISGUISERESOURCE');
  }
  getCfgById(id: number): DISGUISERESOURCE | undefined {
    return this.getCfgMap()[id];
  }

  // Types, their tabs and the areas of these.

  getListByType(): number[] {
    this.types ??= [...new Set(rowsOf(this.getCfgMap()).map(({ type }) => type))];
    return this.types;
  }
  getTabsByType(type: number): number[] {
    return distinctAboveZero(this.getEntries(type).map(({ subtype }) => subtype));
  }
  getAreaByType(type: number, subtype: number): number[] {
    return distinctAboveZero(this.getEntries(type, subtype).map(({ subtypeArea }) => subtypeArea));
  }
  getNumByType(type: number): number {
    // Counts entries that the screens hide as well.
    return this.getEntries(type).length;
  }
  getSubTabName(type: number, subtype: number): string | undefined {
    return configuredName(TAB_NAMES, `${type}_${subtype}`);
  }
  getSubtypeAreaName(type: number, subtype: number, area: number): string | undefined {
    return configuredName(AREA_NAMES, `${type}_${subtype}_${area}`);
  }
  /** Listed or not, by rising id. */
  getEntries(type: number, subtype?: number): DISGUISERESOURCE[] {
    // Without a subtype the row is compared with itself, so the type alone decides. A subtype of 0
    // still filters.
    return filterRows(this.getCfgMap(), (row) => row.type === type && row.subtype === (subtype ?? row.subtype));
  }
  /** What an area lists: first what the player has, then the newest. */
  getItemByType(type: number, subtype: number, area: number): DISGUISERESOURCE[] {
    const listed = filterRows(this.getEntries(type, subtype), (row) => row.subtypeArea === area && this.isListed(row));
    // Smaller keys come first, and the negated id puts the highest one in front. With 5 owned and
    // 7 and 9 not, the order is 5, 9, 7.
    return sortRows(
      listed,
      ({ id }) => (this.control.model.isAct(id) ? 0 : 1),
      ({ id }) => -id,
    );
  }

  // Pictures and figures.

  /** Null for the player's own picture, and for a title that is an effect. */
  getResByCfg(row: DISGUISERESOURCE, dezarType = PlayerModel.ins.dezarId): string | null {
    const { id, type, icon } = row;
    if (type === DisguiseType.SKIN) return pictureIn('head', this.formatSpineData(id, dezarType)?.icon);
    if (type === DisguiseType.TITLE) return pictureIn('title', icon);
    if (type !== DisguiseType.HEAD || row.subtypeArea === OWN_PICTURE_AREA) return null;
    // An empty icon falls back to the picture for the martial soul.
    return pictureIn('head', icon || this.getResByDezar(id, dezarType));
  }
  formatRes(row: DISGUISERESOURCE): string | null {
    // `getResByCfg` gives null for several reasons; only in the area of own pictures does the
    // account's picture, or the usual head, take its place.
    return this.getResByCfg(row) ?? (row.subtypeArea === OWN_PICTURE_AREA ? UserObj.ins.headUrl || USUAL_HEAD : null);
  }
  formatIconBg({ type, quality }: DISGUISERESOURCE): string {
    // Only one of the two prefixes ends in an underscore: quality 3 gives "disguise_quality3.png"
    // or "skins_quality-box_3.png".
    return `skins/${type === DisguiseType.HEAD ? 'disguise_quality' : 'skins_quality-box_'}${quality}.png`;
  }
  getResByDezar(id: number, dezarType: number): string | undefined {
    // Each martial soul has its own column, so type 3 reads `spineId3`. The cast only satisfies
    // the compiler. For a skin the cell holds JSON, for a head a picture name.
    return this.getCfgById(id)?.[`spineId${dezarType}` as 'spineId1'];
  }
  formatSpineData(id: number, dezarType: number): Look | null {
    const look = this.getResByDezar(id, dezarType);
    return look ? ToolKit.decodeJsonObject(look) : null;
  }
  /** The skin that a player's figures in the scene wear at his level; 0 for their own look. */
  getSpineId(playerLevel: number): number {
    this.levelSkins ??= this.findLevelSkins();
    // Relies on the rising order of levels. With skins at 1, 50 and 100, a player at level 60 gets
    // the one for 50.
    const skin = this.levelSkins.findLast(({ level }) => level <= playerLevel);
    if (!skin) console.error('getSpineId');
    return skin?.id ?? 0;
  }

  // Levels.

  getCanLevelCfgArr(): DISGUISERESOURCE[] {
    this.withLevels ??= filterRows(this.getCfgMap(), hasLevels);
    return this.withLevels;
  }
  getLevelCfgsByMainId(id: number): DISGUISELEVELRESOURCE[] {
    this.levels ??= groupRows(CfgManager.getConfigMap('DISGUISELEVELRESOURCE'), ({ disguiseId }) => disguiseId);
    return this.levels.get(id) ?? [];
  }
  getLevelCfgByMainIdAndLevel(id: number, level: number): DISGUISELEVELRESOURCE | undefined {
    return this.getLevelCfgsByMainId(id).find((row) => row.level === level);
  }
  getMaxLevelCfgById(id: number): DISGUISELEVELRESOURCE | undefined {
    return this.getLevelCfgsByMainId(id).find(({ max }) => max);
  }
  checkIsMaxLevel(id: number, level: number): boolean {
    return this.getLevelCfgByMainIdAndLevel(id, level)?.max === 1;
  }

  // Attributes.

  getAttrArrByCfgAndLevel(row: DISGUISERESOURCE, level = 0): readonly ConfigAttr[] {
    // An entry with levels has no attributes at a level that the table lacks.
    return this.rowAtLevel(row, level)?.attr ?? [];
  }
  getAttrStr(
    row: DISGUISERESOURCE,
    level = 0,
    hasPrefix = true,
    hasBreaks = false,
    isColoured = false,
    isSpaced = false,
  ): string {
    return attributesText(this.getAttrArrByCfgAndLevel(row, level), { hasPrefix, hasBreaks, isColoured, isSpaced });
  }
  getNextAttrStr(row: DISGUISERESOURCE, level: number): string {
    // Past the last level there is no row, so the text is made from an empty list.
    return nextAttributesText(this.getAttrArrByCfgAndLevel(row, level + 1));
  }
  /** What all owned entries give together. */
  getHasAttr(): Map<string, number> {
    const sums = new Map<string, number>();
    // Before the server has sent the owned entries the list is null, and the sums stay empty.
    for (const { id, level } of this.control.model.skinList?.values() ?? []) {
      const row = this.getCfgById(id);
      if (row) this.mergeAttr(this.getAttrArrByCfgAndLevel(row, level), sums);
    }
    return sums;
  }
  mergeAttr(attrs: readonly ConfigAttr[], sums: Map<string, number>) {
    // A value may be a string, and adding it without Number would join digits: 70 and "30" must
    // give 100, not "7030".
    for (const { type, value } of attrs) sums.set(type, (sums.get(type) ?? 0) + Number(value));
  }
  getConfigAttr(): ATTRSHOWRESOURCE[] {
    return sortRows([...AttrShowCfgObj.ins.getTypeMap().values()].flat(), ({ sort }) => sort);
  }
  getAttrShow(): AttrVO[] {
    const sums = this.getHasAttr();
    // Every configured attribute gets a line, with 0 where nothing gives it. A sum without a
    // configured attribute is not shown.
    return this.getConfigAttr().map(({ attr }) => AttrVO.Generate(attr, sums.get(attr) ?? 0));
  }

  // Skills.

  getDisguiseSkillById(id: number, level: number): DisguiseSkillObj | undefined {
    const row = this.getCfgById(id);
    const skill = row && this.rowAtLevel(row, level)?.skillId;
    if (!skill) return undefined;
    // The cell reads "id_level": "500_3" is skill 500 at level 3.
    const [skillId, skillLevel] = skill.split('_');
    return new DisguiseSkillObj(skillId, wholeNumber(skillLevel));
  }
  GetSkilDesc(skillId: number | string, level: number, levelStep = 0): string {
    const row = SkillCfgObj.ins.GetSkillCfgById(skillId);
    return row ? this.ReplaceSkillDesc(row.designerDesc, level, levelStep) : Lan.getLan(NO_SUCH_SKILL, [skillId]);
  }
  /** Puts its value in the place of each "@{formula}%". With a step, the value of that higher level follows. */
  ReplaceSkillDesc(text: string, level: number, levelStep = 0): string {
    return text.replace(FORMULA, (_, formula: string) => {
      // The pattern also takes the percent sign, so it is put back here. "@{skillLevel*5}%" at
      // level 2 with a step of 1 gives 10%, followed by 15% as the next level's value.
      const percentAt = (at: number) => `${shortened(evaluate(withFactor(formula, 'skillLevel', at)))}%`;
      return percentAt(level) + (levelStep > 0 ? atNextLevel(percentAt(level + levelStep)) : '');
    });
  }
  TryReplaceFormulaFactor(formula: string, factor: string, value: number): string {
    return withFactor(formula, factor, value);
  }

  /** The row that holds an entry's attributes and skill. */
  private rowAtLevel(row: DISGUISERESOURCE, level: number) {
    return hasLevels(row) ? this.getLevelCfgByMainIdAndLevel(row.id, level) : row;
  }

  /**
   * All conditions must hold: the server is old enough, the martial soul fits, another entry has
   * the asked level, and a hidden entry is owned, worn or has a badge.
   */
  private isListed({ id, openDay, dezarId, headShow, initialHide }: DISGUISERESOURCE): boolean {
    const { model } = this.control;
    if (openDay > TimeLimit.openServerDay) return false;
    if (dezarId.length > 0 && !dezarId.map(Number).includes(PlayerModel.ins.dezarId)) return false;
    const [otherId, otherLevel] = headShow.map(Number);
    // The level must match exactly: with ["12", "3"] the entry shows only while entry 12 is at
    // level 3, not at 2 or 4. An entry that is not owned counts as level 1.
    if (headShow.length > 0 && (model.getSkinInfo(otherId)?.level ?? 1) !== otherLevel) return false;
    return !initialHide || model.isAct(id) || this.control.hasRed(id);
  }

  private findLevelSkins() {
    // Only the first condition of a skin is looked at.
    const rows = filterRows(this.getEntries(DisguiseType.SKIN), ({ condition }) => condition[0]?.type === 'Level');
    const skins = rows.map(({ id, condition }) => ({ id, level: wholeNumber(condition[0].value) }));
    return sortRows(skins, ({ level }) => level);
  }
}

export function hasLevels({ islevelUp }: DISGUISERESOURCE): boolean {
  return islevelUp === 1;
}

function distinctAboveZero(numbers: readonly number[]): number[] {
  return [...new Set(numbers)].filter((number) => number > 0);
}

/** The value lists "key:name". */
function configuredName(valueId: number, key: string): string | undefined {
  const names: readonly string[] = ConfigCfgObj.ins.getArray(valueId);
  // The colon belongs to the prefix, so "1_1" does not match "1_12:…". "1_2:Heroes" gives
  // "Heroes", and the last of several equal keys wins.
  return names.findLast((name) => name.startsWith(`${key}:`))?.slice(key.length + 1);
}

function pictureIn(folder: string, name: string | undefined): string | null {
  return name ? `art/res/${folder}/${name}.png` : null;
}
