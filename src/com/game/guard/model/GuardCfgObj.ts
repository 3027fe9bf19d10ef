/*
 * Answers questions about the config tables of guards, their talents, dispatch maps and draws. The
 * tables are fetched through getters, and a lookup that finds no row gives undefined, null, an
 * empty list or a plain default. Attributes and level skills are worked out on first demand and
 * cached by kind, while the cell prices and the talent lines are prepared when the singleton is
 * built. The config must therefore be loaded before `ins` is first read.
 */
import type {
  GUARDBASICRESOURCE,
  GUARDBREAKRESOURCE,
  GUARDDISPATCHRESOURCE,
  GUARDDISPATCHTYPERESOURCE,
  GUARDTALENTRESOURCE,
  GUARDTALENTTYPERESOURCE,
  LOTTERYREWARDRESOURCE,
  LOTTERYSELFPICKREWARDRESOURCE,
} from 'ResourceSystem/csv';
import { filterRows, findRow, groupRows, inRange, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { AttributeType, type ConfigAttr } from 'com/game/attribute/AttributeType';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { Definition } from 'com/utils/TableWordIndex';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { Guard } from 'com/zkProtocol/item';
import { single } from 'engine';

/**
 * Config value with the id of the item that levels cost.
 */
const LEVEL_ITEM = 101018;
/**
 * Config value with the prices of further cells, divided by "|".
 */
const CELL_PRICES = 101023;
const MAX_LEVEL = 101024;
const REWARD_RATE_NAMES = 102313;
/** The income type of a dispatch map without a row. */
const USUAL_INCOME_TYPE = 1001;

/**
 * Both parts stay text, as cut from the cell. ['0', '0'] stands for no skill.
 */
type Skill = [skillId: string, skillLevel: string];

/** A skill, and the guard level from which it holds. */
interface SkillEntry {
  /**
   * The entry holds until the level at which the next one begins.
   */
  from: number;
  skill: Skill;
}

/** The tables of the guards, and the reward tables that all draws share. A guard's kind is the id of its item. */
export class GuardCfgObj {
  static get ins() {
    return single(GuardCfgObj);
  }

  /**
   * A value read once at construction, not a method, despite its name.
   */
  readonly getMaxLevel = ConfigValueHelper.getInteger(MAX_LEVEL);

  private readonly _unlockConsumeArr = ConfigValueHelper.getString(CELL_PRICES).split('|');
  /**
   * Sorted before grouping, so that each group lists its lines in order. This relies on groupRows
   * keeping the order of its input.
   */
  private readonly talentsTypeObj = groupRows(
    sortRows(rowsOf(CfgManager.getConfigMap('GUARDTALENTTYPERESOURCE')), (row) => row.line),
    (row) => row.talentType,
  );
  /** By "kind_level_star". */
  private readonly attrObj = new Map<string, ConfigAttr[]>();
  /**
   * By kind; filled by skillsOf.
   */
  private readonly skillObj = new Map<number, SkillEntry[]>();
  private rewardRateDesc?: string[];

  get basicMap() {
    return CfgManager.getConfigMap('GUARDBASICRESOURCE');
  }
  get breakMap() {
    return CfgManager.getConfigMap('GUARDBREAKRESOURCE');
  }
  get parkMap() {
    return CfgManager.getConfigMap('GUARDPARKRESOURCE');
  }
  get guardRefreshMap() {
    return this.parkMap;
  }
  get specialAttr() {
    return CfgManager.getConfigMap('GUARDSPECIALATTRRESOURCE');
  }
  get trammelsMap() {
    return CfgManager.getConfigMap('GUARDTRAMMELSRESOURCE');
  }
  get talentsObj() {
    return CfgManager.getConfigMap('GUARDTALENTRESOURCE');
  }
  get GuardDispatchTypeResource() {
    return CfgManager.getConfigMap('GUARDDISPATCHTYPERESOURCE');
  }
  get GuardDispatchResource() {
    return CfgManager.getConfigMap('GUARDDISPATCHRESOURCE');
  }
  get LotteryRewardResource() {
    return CfgManager.getConfigMap('LOTTERYREWARDRESOURCE');
  }
  get LotterySelfRewResource() {
    return CfgManager.getConfigMap('LOTTERYSELFPICKREWARDRESOURCE');
  }

  getGuardBaseObj(kind: number): GUARDBASICRESOURCE | undefined {
    return this.basicMap[kind];
  }
  getBasicCfg(kind: number): GUARDBASICRESOURCE | undefined {
    return this.basicMap[kind];
  }
  GetGuardSpineId(kind: number): number {
    return this.basicMap[kind]?.spineId ?? 0;
  }
  getGuardBreakCfg(kind: number): GUARDBREAKRESOURCE | undefined {
    return this.breakMap[kind];
  }
  /** The cap that counts is `GuardModel.getGuardMaxStar`. */
  getGuardMaxStart(_kind: number): number {
    return 0;
  }
  /** [x, y] of a cell with one or two numbers. */
  getBattleEffOffset(kind: number): [number, number] | undefined {
    // Takes the numbers out of the text whatever stands between them: "-12.5,30" gives [-12.5, 30]
    // and "40" gives [40, 0]. Text without digits, or with three or more numbers, gives undefined.
    const numbers = this.basicMap[kind]?.battleEffOffset?.match(/-?\d+(\.\d+)?/g)?.map(Number);
    return numbers && numbers.length <= 2 ? [numbers[0], numbers[1] ?? 0] : undefined;
  }
  getUnlockConsumeArr(index: number): string | undefined {
    return this._unlockConsumeArr[index];
  }

  /** A record of level 0 for each kind that is not owned. */
  getNotOwnGuard(owned: ReadonlyMap<number, unknown>, type: number) {
    // The keys of `owned` must be kinds, not object ids. Guards of other types are kept and merely
    // marked by isCurType.
    return filterRows(this.basicMap, ({ id }) => !owned.has(id)).map((row) => {
      const guard = new Guard();
      guard.itemModelId = row.id;
      guard.level = 0;
      return { guard, isCurType: row.type === type, inStation: 1 };
    });
  }

  /** The price of the level after this one. */
  getComsumeByIdLv(kind: number, level: number): Definition[] {
    // The price grows with the level: at 20 per level, a guard of level 5 pays 100. A kind without
    // a row costs 0.
    const count = level * (this.basicMap[kind]?.updateConsume ?? 0);
    return [{ type: 'Item', value: `${ConfigValueHelper.getString(LEVEL_ITEM)}:${count}` }];
  }

  getAttrByIdLvStar(kind: number, level: number, star: number): ConfigAttr[] {
    const row = this.basicMap[kind];
    if (!row) return [];
    const key = `${kind}_${level}_${star}`;
    let attrs = this.attrObj.get(key);
    if (!attrs) {
      // Taken off AttributeType, these run without a receiver, so they must not depend on `this`.
      const { attrScale, combineConfigAttrs } = AttributeType;
      // The row's own attributes are those of level 1 without stars, hence level - 1. A guard of
      // level 4 with 2 stars gets three times updateAttr and twice starAttr on top.
      const growth = [...attrScale(row.updateAttr, level - 1), ...attrScale(row.starAttr, star)];
      attrs = combineConfigAttrs(row.attr, growth);
      this.attrObj.set(key, attrs);
    }
    // This is the cached array itself. A caller that changed it would change every later answer
    // for the same kind, level and star.
    return attrs;
  }

  getSkillByIdLv(kind: number, level: number): Skill {
    return skillAt(this.skillsOf(kind), level);
  }
  /** The same for the skill that its bones give. */
  getSkillByIdBoneLv(kind: number, level: number): Skill {
    // Parsed anew at each call, since skillObj has one entry per kind and that belongs to skillId.
    return skillAt(parseSkills(this.basicMap[kind]?.boneSkill), level);
  }
  /** The skill that begins at exactly this level. */
  getSkillInfo(kind: number, level: number): { skillId: number; skillLevel: number } | null {
    // With entries from levels 1 and 20, level 20 finds the second and level 21 finds nothing,
    // which lets a caller tell whether a level brings a new skill.
    const skill = this.skillsOf(kind).find(({ from }) => from === level)?.skill;
    return skill ? { skillId: wholeNumber(skill[0]), skillLevel: wholeNumber(skill[1]) } : null;
  }

  getGuardTalentResById(id: number): GUARDTALENTRESOURCE | undefined {
    return this.talentsObj[id];
  }
  /** The lines of a talent type, from the first. */
  getGuardTalentTypeArrByType(type: number): GUARDTALENTTYPERESOURCE[] {
    return this.talentsTypeObj.get(type) ?? [];
  }

  /** The ids of the dispatch maps. */
  getGuardDispatchType(): number[] {
    return rowsOf(this.GuardDispatchTypeResource).map(({ id }) => id);
  }
  getGuardDispatchTypeCfg(mapId: number): GUARDDISPATCHTYPERESOURCE | undefined {
    return this.GuardDispatchTypeResource[mapId];
  }
  getPostsByMapId(mapId: number): number[] {
    const posts = this.getGuardDispatchTypeCfg(mapId)?.holeId;
    // "11|12|13" gives [11, 12, 13]; a missing map or an empty cell gives no posts.
    return posts ? posts.split('|').map(wholeNumber) : [];
  }
  getMapCfgByPos(post: number): GUARDDISPATCHTYPERESOURCE | null {
    // Searches the post lists of the maps in turn; the first map that names the post wins.
    return findRow(this.GuardDispatchTypeResource, ({ id }) => this.getPostsByMapId(id).includes(post)) ?? null;
  }
  getGuardTypeName(incomeType: number): string {
    // Several maps could share an income type; the name is that of the first.
    return findRow(this.GuardDispatchTypeResource, (row) => row.incomeType === incomeType)?.name ?? '';
  }
  getGuardTypeByMapId(mapId: number): number {
    return this.getGuardDispatchTypeCfg(mapId)?.incomeType ?? USUAL_INCOME_TYPE;
  }
  getGuardDispatchResource(id: number): GUARDDISPATCHRESOURCE | undefined {
    return this.GuardDispatchResource[id];
  }
  /** The dispatch points of a guard with that many stars. */
  getIntegralByStar(id: number, star: number): number {
    const entries = this.getGuardDispatchResource(id)?.integral ?? [];
    // An entry reads "from_to_points". With "1_3_10", a guard of 2 stars earns 10; a star count
    // outside all the ranges earns 0.
    return entries.map((entry) => entry.split('_').map(Number)).find((range) => inRange(range, star))?.[2] ?? 0;
  }
  getRewardRateDesc(index: number): string | undefined {
    // Read at the first request and kept from then on.
    this.rewardRateDesc ??= ConfigValueHelper.getArray(REWARD_RATE_NAMES) as string[];
    return this.rewardRateDesc[index];
  }

  LotteryRewardResourceById(id: number): LOTTERYREWARDRESOURCE | undefined {
    return this.LotteryRewardResource[id];
  }
  getLotteryRewardTypeCfg(lotteryId: number): LOTTERYREWARDRESOURCE[] {
    return filterRows(this.LotteryRewardResource, (row) => row.lotteryId === lotteryId);
  }
  getLotterySelfRewInfoById(lotteryId: number): LOTTERYSELFPICKREWARDRESOURCE | null {
    return findRow(this.LotterySelfRewResource, (row) => row.lotteryId === lotteryId) ?? null;
  }

  private skillsOf(kind: number): SkillEntry[] {
    let skills = this.skillObj.get(kind);
    // A kind without skills is cached too, as an empty list, so its cell is not parsed again.
    if (!skills) this.skillObj.set(kind, (skills = parseSkills(this.basicMap[kind]?.skillId)));
    return skills;
  }
}

/** "level_skill_level|..", rising. */
function parseSkills(text: string | undefined): SkillEntry[] {
  if (!text) return [];
  return text.split('|').map((entry) => {
    // "1_500_1|20_500_2" gives skill 500 at level 1 from guard level 1, and at level 2 from guard
    // level 20. Missing parts become '0'. Nothing is sorted here, so the table must list the
    // levels in rising order.
    const [from, skillId = '0', skillLevel = '0'] = entry.split('_');
    return { from: Number(from), skill: [skillId, skillLevel] };
  });
}

/** Below all levels the first entry counts. */
function skillAt(entries: readonly SkillEntry[], level: number): Skill {
  // The last entry already reached wins, which is right only for rising entries. With entries from
  // 5 and 20, level 19 gets the first, level 25 the second, and level 3 falls back to the first.
  return (entries.findLast(({ from }) => from <= level) ?? entries.at(0))?.skill ?? ['0', '0'];
}
