/*
 * Answers from the tables what a step of a bone costs, what the bones of a position give and what
 * a reset returns. Level and refine rows are found by a key made of bone and step, and refunds add
 * up the prices of a range of steps. Sums over a position take their bones from BoneEquipModel,
 * which asks here for prices and limits. The two modules import each other, so each may use the
 * other only inside methods, not while it loads.
 */
import type { BONELEVELRESOURCE, BONEREFINERESOURCE, BONERESOURCE, BONESTARRESOURCE } from 'ResourceSystem/csv';
import { sortRows } from 'ResourceSystem/data/rows';
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { AttrData } from 'com/utils/AttrData';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { type Definition, TableWordIndex } from 'com/utils/TableWordIndex';
import { single } from 'engine';
import { BoneUpType, EXTRA_BONE } from '../constants';
import { BoneEquipModel, type BoneMap } from './BoneEquipModel';
import { type Attr, sumAttrs } from './sumAttrs';

const MAX_LEVEL = 201701;
const MAX_REFINE = 201702;
const MAX_STAR = 201703;
const QUALITY_LIMIT = 201704;
const MATERIAL_LISTS = [201705, 201706];
const LEVEL_ITEM = 201707;
/** Rows are keyed by so many times the bone's id, plus the step. */
const STEPS_OF_BONE = 10_000;

const positionGroups = ['firstPosAttrs', 'secondPosAttrs', 'thirdPosAttrs'] as const;
const soulGroups = ['soulAttrs01', 'soulAttrs02', 'soulAttrs03', 'soulAttrs04', 'soulAttrs05'] as const;

export type BoneCost = [itemId: number, count: number];

export interface Refund {
  itemId: number;
  itemNum: number;
}

/** The tables of the soul bones: what a step costs, what bones give and what a reset returns. */
export class BoneEquipCfgObj {
  static get ins() {
    return single(BoneEquipCfgObj);
  }

  /**
   * The limits are read once, when the instance is built, so the config values have to be there
   * before the first use.
   */
  readonly maxLv = ConfigValueHelper.getInteger(MAX_LEVEL);
  readonly maxBreak = ConfigValueHelper.getInteger(MAX_REFINE);
  readonly maxStar = ConfigValueHelper.getInteger(MAX_STAR);
  readonly extraGuardQualityLimit = ConfigValueHelper.getInteger(QUALITY_LIMIT);

  getLimit(): number {
    return this.extraGuardQualityLimit;
  }
  getLevelItemId(): number {
    return ConfigValueHelper.getInteger(LEVEL_ITEM);
  }
  isBoneEquipItem(itemId: number): boolean {
    // The model asks this at each bag change and ignores the items that no bone needs.
    return MATERIAL_LISTS.some((list) => ConfigValueHelper.getArray(list).includes(itemId));
  }
  isMaxLevel(level: number): boolean {
    return level >= this.maxLv;
  }
  isMaxBreak(quality: number): boolean {
    return quality >= this.maxBreak;
  }
  isMaxStar(star: number): boolean {
    return star >= this.maxStar;
  }

  /**
   * Bone 101 at level 5 has the key 1010005, and the keys of bone 102 begin at 1020000. Steps must
   * stay below 10000, or the keys of two bones would meet.
   */
  getLevelId(boneId: number, level: number): number {
    return STEPS_OF_BONE * boneId + level;
  }
  getBreakId(boneId: number, quality: number): number {
    return STEPS_OF_BONE * boneId + quality;
  }
  /** For the screens; the table itself goes by the star alone. */
  getStarId(boneId: number, star: number): number {
    return STEPS_OF_BONE * boneId + star + 1;
  }

  getCfg(boneId: number): BONERESOURCE | undefined {
    return CfgManager.getConfigMap('BONERESOURCE')[boneId];
  }
  getLevelCfg(boneId: number, level: number): BONELEVELRESOURCE | undefined {
    return CfgManager.getConfigMap('BONELEVELRESOURCE')[this.getLevelId(boneId, level)];
  }
  getBreakCfg(boneId: number, quality: number): BONEREFINERESOURCE | undefined {
    return CfgManager.getConfigMap('BONEREFINERESOURCE')[this.getBreakId(boneId, quality)];
  }
  /** Only one bone has stars. */
  getStarCfg(_boneId: number, star: number): BONESTARRESOURCE | undefined {
    return CfgManager.getConfigMap('BONESTARRESOURCE')[star];
  }
  /**
   * Gives 0 for a bone without a row.
   */
  getItemIdByPosId(boneId: number): number {
    return this.getCfg(boneId)?.itemId ?? 0;
  }
  getItemCfgByPosId(boneId: number) {
    return BagCfgObj.ins.getItemById(this.getItemIdByPosId(boneId));
  }

  // A row holds the price of the step that leaves it.

  getActiveItemCfg(boneId: number): BoneCost | null {
    return this.getLevelUpItemCfg(boneId, 0);
  }
  getLevelUpItemCfg(boneId: number, level: number): BoneCost | null {
    return costOf(this.getLevelCfg(boneId, level));
  }
  getBreakUpItemCfg(boneId: number, quality: number): BoneCost | null {
    return costOf(this.getBreakCfg(boneId, quality));
  }
  getStarUpItemCfg(boneId: number, star: number): BoneCost | null {
    return costOf(this.getStarCfg(boneId, star));
  }
  /** `kind` is the level, refine or star of `BoneUpType`. */
  getCostByType(boneId: number, step: number, kind: number): BoneCost | null {
    if (kind === BoneUpType.LEVEL) return this.getLevelUpItemCfg(boneId, step);
    if (kind === BoneUpType.REFINE) return this.getBreakUpItemCfg(boneId, step);
    // Activation and unknown kinds have no price here and give null.
    return kind === BoneUpType.STAR ? this.getStarUpItemCfg(boneId, step) : null;
  }

  getPosBreakAttrByPos(row: BONEREFINERESOURCE | undefined, position: number): readonly ConfigAttr[] {
    // Positions count from 1 and the groups from 0. A missing row or a position outside 1 to 3
    // gives an empty list.
    return row?.[positionGroups[position - 1]] ?? [];
  }
  getBreakAttrByDezarType(row: BONEREFINERESOURCE | undefined, dezarType: number): readonly ConfigAttr[] {
    // Souls count from 1 too, so the default 0 of getAttrShow looks up index -1 and adds nothing.
    return row?.[soulGroups[dezarType - 1]] ?? [];
  }

  /** What the seven bones of a position give: the player's, or with `isOther` those of that map and martial soul. */
  getAttrShow(
    position: number,
    isOther = false,
    others: BoneMap | null = null,
    withPositionGroup = false,
    dezarType = 0,
  ): Attr[] {
    // For the own player the argument dezarType is ignored and the current soul counts.
    const soul = isOther ? dezarType : PlayerModel.ins.dezarId;
    // A place that is not held comes as a record of quality 0 with one star, and what the rows of
    // those steps list is counted like the rest.
    const bones = BoneEquipModel.ins.getBoneArr(position, true, true, isOther, others);
    // An ordinary bone gives by its level, its refinement and the soul; the extra bone gives by
    // its star row alone. The boosts of the position join only on request, because getTotalSpAttr
    // in the model works them out itself.
    const attrs = bones.flatMap(({ boneId, level, quality, star }): readonly ConfigAttr[] => {
      if (boneId === EXTRA_BONE) return this.getStarCfg(boneId, star)?.generalAttrs ?? [];
      const refined = this.getBreakCfg(boneId, quality);
      return [
        ...(this.getLevelCfg(boneId, level)?.generalAttrs ?? []),
        ...(refined?.generalAttrs ?? []),
        ...this.getBreakAttrByDezarType(refined, soul),
        ...(withPositionGroup ? this.getPosBreakAttrByPos(refined, position) : []),
      ];
    });
    // An attribute without a row in the display table is sorted as 0.
    return sortRows(sumAttrs(attrs), ({ type }) => AttrShowCfgObj.ins.getCfgByName(type)?.boneAttr ?? 0);
  }
  /** The values are by attribute number. */
  getAttrsAry(values: ReadonlyMap<number | string, number>): AttrData[] {
    return [...values].map(([id, value]) => AttrData.Init(id, value));
  }

  /** What the steps from `start` up to `end` have cost. */
  calCostItem(boneId: number, end: number, start: number, kind: number): Refund[] {
    // The end itself is left out, as a row prices the step that leaves it: from 0 to 3 the rows 0,
    // 1 and 2 are added. An end equal to the start gives an empty list.
    const steps = Array.from({ length: end - start }, (_, i) => this.getCostByType(boneId, start + i, kind));
    return sumRefunds(steps.flatMap((cost) => (cost ? { itemId: cost[0], itemNum: cost[1] } : [])));
  }
  calCostLevelItem(boneId: number, level: number): Refund[] {
    return this.calCostItem(boneId, level, 0, BoneUpType.LEVEL);
  }
  calCostBreakItem(boneId: number, quality: number): Refund[] {
    // Counts from quality 0, so the price of the activating refinement is returned too.
    return this.calCostItem(boneId, quality, 0, BoneUpType.REFINE);
  }
  calCostStarItem(boneId: number, star: number): Refund[] {
    // A bone begins with one star that cost nothing, so the count starts at 1: three stars return
    // the rows 1 and 2.
    return this.calCostItem(boneId, star, 1, BoneUpType.STAR);
  }
  calCostPosItem(position: number): Refund[] {
    const bones = BoneEquipModel.ins.getBoneArr(position);
    // The order decides how a preview reads, since sumRefunds keeps items in the order in which
    // they first appear: refining, levels, then stars. The extra bone is added apart because
    // getBoneArr leaves it out by default.
    return sumRefunds([
      ...bones.flatMap(({ boneId, quality }) => this.calCostBreakItem(boneId, quality)),
      ...bones.flatMap(({ boneId, level }) => this.calCostLevelItem(boneId, level)),
      ...this.calCostPosExtraItem(position),
    ]);
  }
  calCostPosExtraItem(position: number): Refund[] {
    // With no extra bone held, getBone gives one star and the list is empty.
    return this.calCostStarItem(EXTRA_BONE, BoneEquipModel.ins.getBone(position, EXTRA_BONE).star);
  }
}

function costOf(row: { consume: readonly Definition[] } | undefined): BoneCost | null {
  // Only the first entry is the price. A missing row or an empty list gives null, which the model
  // takes as a step that cannot be made.
  const first = row?.consume[0];
  return first ? (TableWordIndex.ins.parseItemIdAndNum(String(first.value)) as BoneCost) : null;
}

function sumRefunds(refunds: readonly Refund[]): Refund[] {
  // Adds up equal items, so 5 and 3 of one material become a single entry of 8. The map keeps the
  // order of first appearance.
  const sums = new Map<number, number>();
  for (const { itemId, itemNum } of refunds) sums.set(itemId, (sums.get(itemId) ?? 0) + itemNum);
  return [...sums].map(([itemId, itemNum]) => ({ itemId, itemNum }));
}
