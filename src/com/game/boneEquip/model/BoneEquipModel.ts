/*
 * Holds the bones and scores of each position as the server sends them, and answers what is
 * active, what can be raised and what a guard gains in total. A message replaces all bones, those
 * of one position or a single one; then the red dot is set and "UPDATE_BONE_INFO" goes out.
 * Queries by place fill gaps with fresh records that are not active, so callers get a full row
 * without null checks. Whether a step is possible is decided by the limits and prices of
 * BoneEquipCfgObj and the counts in the bag.
 */
import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { BagModel } from 'com/game/bag/model/BagModel';
import { POSITIONS } from 'com/game/guard/constants';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import {
  BoneVo,
  type SM_BoneInfo,
  type SM_BoneReset,
  type SM_BoneScore,
  type SM_BoneSingleInfo,
  type SM_BoneUp,
} from 'com/zkProtocol/bone';
import type { Guard } from 'com/zkProtocol/item';
import { EventDispatcher, single } from 'engine';
import { BONE_ID_BASE, BONES_FUNCTION, BoneUpType, EXTRA_BONE, ORDINARY_BONES } from '../constants';
import { BoneEquipControl } from '../control/BoneEquipControl';
import { type BoneCost, BoneEquipCfgObj } from './BoneEquipCfgObj';
import { boostedIndex, boostText, breakSpecials, partsOf, shareOf, starSpecials } from './specialAttrs';
import { type Attr, sumAttrs } from './sumAttrs';

const RESET_TEXT = 13801;
const LEVELLED_TEXT = 13802;
const ALL_BONES = [...ORDINARY_BONES, EXTRA_BONE];
/**
 * Places count from 1, so this cannot be taken for one.
 */
const NO_PLACE = -1;

/** By battle position. */
export type BoneMap = ReadonlyMap<number, readonly BoneVo[]>;

/**
 * The soul bones of the three battle positions. Queries with `isOther` read the map that they are given, which is
 * another player's. "UPDATE_BONE_ITEM" comes with the material whose count has changed.
 */
export class BoneEquipModel extends EventDispatcher<'UPDATE_BONE_INFO' | 'UPDATE_BONE_ITEM' | 'UPDATE_BONE_SCORE'> {
  static get ins() {
    return single(BoneEquipModel);
  }

  /** Places may be missing. */
  boneMap: Map<number, BoneVo[]> | null = null;
  boneScoreMap: Map<number, number> | null = null;

  constructor() {
    super();
    // The counts in the bag decide what can be raised, so the dot has to follow them as well as
    // the bones.
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemUpdate);
  }

  updateBoneInfo({ boneInfoMap }: SM_BoneInfo) {
    // The map of the message is kept as it is, and later answers change it in place.
    this.boneMap = boneInfoMap;
    this.tellChange();
  }
  upSingleBuardInfo({ guardIndex, boneVoList }: SM_BoneSingleInfo) {
    this.setBones(guardIndex, boneVoList);
    this.tellChange();
  }
  upBoneInfo({ guardIndex, upType, boneVo }: SM_BoneUp) {
    // A held bone is exchanged where it stands, a new one is added at the end. This comes before
    // the success screens open, so that they find the new state. Without a bone in the message the
    // notice and the event still follow.
    if (boneVo && !this.replace(guardIndex, boneVo)) this.setBones(guardIndex, [...this.heldOn(guardIndex), boneVo]);
    if (upType === BoneUpType.ACTIVATE) BoneEquipControl.ins.openActiveSuccessPanel();
    else if (upType === BoneUpType.LEVEL) NoticeControl.ins.addToGeneral(Lan.getLan(LEVELLED_TEXT));
    else if (upType === BoneUpType.REFINE) BoneEquipControl.ins.openBreakSuccessPanel();
    else if (upType === BoneUpType.STAR) BoneEquipControl.ins.openStarSuccessPanel();
    this.tellChange();
  }
  resetBoneInfo({ guardIndex, boneVo }: SM_BoneReset) {
    NoticeControl.ins.addToGeneral(Lan.getLan(RESET_TEXT));
    // Unlike upBoneInfo, this does not add a bone that the position does not hold.
    if (boneVo) this.replace(guardIndex, boneVo);
    this.tellChange();
  }
  setBoneScoreInfo({ scoreMap }: SM_BoneScore) {
    this.boneScoreMap = scoreMap;
    this.event('UPDATE_BONE_SCORE');
  }

  getBoneIdByPosType(place: number): number {
    return BONE_ID_BASE + place;
  }
  createNotActiveVo(boneId: number): BoneVo {
    const bone = new BoneVo();
    bone.boneId = boneId;
    // One star is the start, not none. The tests for more than one star and the star refund, which
    // counts from 1, rest on this.
    bone.star = 1;
    return bone;
  }
  getBoneVoByGuardIndex(position: number, boneId: number, isOther = false, others: BoneMap | null = null) {
    // Null tells a missing bone from one that is held but not active; getBone hides that
    // difference.
    return this.heldOn(position, isOther, others).find((bone) => bone.boneId === boneId) ?? null;
  }
  /** The held record, or one that is not active. */
  getBone(position: number, boneId: number, isOther = false, others: BoneMap | null = null): BoneVo {
    return this.getBoneVoByGuardIndex(position, boneId, isOther, others) ?? this.createNotActiveVo(boneId);
  }
  /** A record for each place. */
  getBoneArr(position: number, withExtra = false, _unused = true, isOther = false, others: BoneMap | null = null) {
    // The order is that of the ids, whatever order the server sent, so index 0 is bone 101 and the
    // extra bone comes last.
    return (withExtra ? ALL_BONES : ORDINARY_BONES).map((boneId) => this.getBone(position, boneId, isOther, others));
  }
  getExtraBoneVo(position: number, isOther = false, others: BoneMap | null = null): BoneVo | null {
    return this.getBoneVoByGuardIndex(position, EXTRA_BONE, isOther, others);
  }
  getBoneScoreByPos(position: number): number {
    return this.boneScoreMap?.get(position) ?? 0;
  }

  hasExtraItem(position: number): boolean {
    // An extra bone counts here with its first star already, whereas hasBoneActive asks for more
    // than one.
    return this.getExtraBoneVo(position) !== null;
  }
  /** With `withStars` an extra bone that has gained a star counts too. */
  hasBoneActive(position: number, withStars = false, isOther = false, others: BoneMap | null = null): boolean {
    if (this.getBoneArr(position, false, true, isOther, others).some(isActive)) return true;
    // Even a missing extra bone reads as one star, so only a second one proves a gain.
    return withStars && this.getBone(position, EXTRA_BONE, isOther, others).star > 1;
  }
  hasGuardBoneUp({ battleOn, battlePos }: Guard): boolean {
    return battleOn && this.hasBoneActive(battlePos, true);
  }
  isPosAllMaxLevel(position: number): boolean {
    return this.getBoneArr(position).every(({ level }) => BoneEquipCfgObj.ins.isMaxLevel(level));
  }
  isExistReset(position: number): boolean {
    return this.heldOn(position).some((bone) => isActive(bone) || (bone.boneId === EXTRA_BONE && bone.star > 1));
  }
  /** Whether the extra bone has stars that a guard of so low a quality cannot use. */
  hasExtraReturn({ itemModelId }: Guard, position: number): boolean {
    const row = GuardCfgObj.ins.getGuardBaseObj(itemModelId);
    // A guard without a row in the table answers false.
    return !!row && row.quality < BoneEquipCfgObj.ins.getLimit() && this.getBone(position, EXTRA_BONE).star > 1;
  }

  canLevelUp(bone: BoneVo): boolean {
    const tables = BoneEquipCfgObj.ins;
    // The extra bone has no levels, and a bone has to be activated before it can gain any.
    if (bone.boneId === EXTRA_BONE || !isActive(bone) || tables.isMaxLevel(bone.level)) return false;
    return isInBag(tables.getLevelUpItemCfg(bone.boneId, bone.level));
  }
  /** The first refinement activates it. */
  canBreakUp({ boneId, quality }: BoneVo): boolean {
    const tables = BoneEquipCfgObj.ins;
    return boneId !== EXTRA_BONE && !tables.isMaxBreak(quality) && isInBag(tables.getBreakUpItemCfg(boneId, quality));
  }
  canStarUp({ boneId, star }: BoneVo): boolean {
    const tables = BoneEquipCfgObj.ins;
    return boneId === EXTRA_BONE && !tables.isMaxStar(star) && isInBag(tables.getStarUpItemCfg(boneId, star));
  }

  /** The place of the first bone that can be refined; -1 for none. */
  existBreakUp(position: number): number {
    return this.firstPlace(position, (bone) => this.canBreakUp(bone));
  }
  /** The place of the first of the lowest bones that can gain a level, unless that is the last one; -1 for none. */
  existLevelUp(position: number): number {
    const { maxLv } = BoneEquipCfgObj.ins;
    const active = this.getBoneArr(position).filter(isActive);
    // Putting maxLv among the values keeps the minimum finite when no bone is active; the next
    // line then answers -1.
    const lowest = Math.min(maxLv, ...active.map(({ level }) => level));
    // With a maximum of 10, a lowest level of 9 already gives -1, because the next step would be
    // the last.
    if (lowest + 1 >= maxLv) return NO_PLACE;
    // Only bones on the lowest level are tried. If the material does not suffice for them, the
    // answer is -1 even when another bone could be raised. An inactive bone on the same level is
    // refused by canLevelUp.
    return this.firstPlace(position, (bone) => bone.level === lowest && this.canLevelUp(bone));
  }

  getItemRed(position: number, boneId: number, isForStar = false): boolean {
    const bone = this.getBone(position, boneId);
    // Refining and levelling both refuse the extra bone, so its dot shows only when isForStar is
    // set.
    return isOpen() && (isForStar ? this.canStarUp(bone) : this.canBreakUp(bone) || this.canLevelUp(bone));
  }
  checkLevelRed(position: number): boolean {
    return this.firstPlace(position, (bone) => this.canLevelUp(bone)) !== NO_PLACE;
  }
  checkBreakRed(position: number): boolean {
    return this.existBreakUp(position) !== NO_PLACE;
  }
  checkStarRed(position: number): boolean {
    // The test for a held bone has to come first: getBone would give a missing one a single star,
    // and canStarUp might then find that it can be raised.
    return this.hasExtraItem(position) && this.getItemRed(position, EXTRA_BONE, true);
  }
  checkGuardPosRed(position: number, hasGuard: boolean): boolean {
    // Before the first bones have come, each place would read as not active and might seem ready
    // for its first refinement, so the dot waits for the map.
    if (!hasGuard || !this.boneMap) return false;
    return this.checkLevelRed(position) || this.checkBreakRed(position) || this.checkStarRed(position);
  }
  checkTotalRed(): boolean {
    return POSITIONS.some((position) => this.checkGuardPosRed(position, GuardModel.ins.isGuardPosHasGuard(position)));
  }

  /** In 1/10000. */
  getGuardEffectPercent(guard: Guard): number {
    return shareOf(guard);
  }
  getSpAttrIndex(key: string): number {
    return boostedIndex(key);
  }
  /** What a boost of so many 1/10000 adds to the special attributes that its key names. */
  getGuardSpAttrArray(guard: Guard, key: string, boost: number): Attr[] {
    // Boost and share multiply: 201 with a boost of 5000 is 100.5, and with a share of 5000 it
    // becomes 50.25. Fractions are kept.
    return partsOf(partsOf(starSpecials(guard, boostedIndex(key)), boost), shareOf(guard));
  }
  /** The boosted special attributes of the guard whose bones are shown, as markup. */
  getGuardSpAttr(key: string, bonus: number): string {
    // Rests on the selection in BoneEquipControl, which has to be set first.
    const guard = BoneEquipControl.ins.curGuardObj;
    return guard ? boostText(guard, key, bonus) : '';
  }
  /** All that a guard with these attributes of its own brings on its position, bones included. */
  getTotalSpAttr(guard: Guard, dezarType: number, attrs: readonly ConfigAttr[], bones: BoneMap | null): Attr[] {
    const tables = BoneEquipCfgObj.ins;
    const position = guard.battlePos;
    // The tables may write a value as a text, and adding texts would join them instead of summing.
    const own = attrs.map(({ type, value }) => ({ type, value: Number(value) }));
    // Collects the boosts that the refined ordinary bones give on this position. They are read
    // from the given map, not from the player's own, and boosts of 0 or less are dropped.
    const boosts = this.heldOn(position, true, bones)
      .slice(0, ALL_BONES.length)
      .filter(({ boneId }) => boneId !== EXTRA_BONE)
      .flatMap(({ boneId, quality }) => tables.getPosBreakAttrByPos(tables.getBreakCfg(boneId, quality), position))
      .filter(({ value }) => Number(value) > 0);
    // The share of the position scales the guard's own, star and break attributes. The boosts stay
    // outside that call because getGuardSpAttrArray has applied the share already, and the bones'
    // own attributes count whole. With a share of one half, 41, 101 and 10 give 76, a full boost
    // of 101 adds 50.5, and 15 from the bones makes 141.5.
    return sumAttrs([
      ...partsOf([...own, ...starSpecials(guard), ...breakSpecials(guard)], shareOf(guard)),
      ...boosts.flatMap(({ type, value }) => this.getGuardSpAttrArray(guard, type, Number(value))),
      ...tables.getAttrShow(position, true, bones, false, dezarType),
    ]);
  }

  private heldOn(position: number, isOther = false, others: BoneMap | null = null): readonly BoneVo[] {
    // With isOther set and no map given the result is empty; it does not fall back to the player's
    // bones.
    return (isOther ? others : this.boneMap)?.get(position) ?? [];
  }
  private firstPlace(position: number, test: (bone: BoneVo) => boolean): number {
    // While the function is closed no place is found, so the queries built on this answer -1 and
    // light no dot. The extra bone is not among those searched.
    const bone = isOpen() && this.getBoneArr(position).find(test);
    return bone ? bone.boneId - BONE_ID_BASE : NO_PLACE;
  }
  private setBones(position: number, bones: BoneVo[]) {
    // An answer for one position may come before the full state, so the map is made here when it
    // is missing.
    this.boneMap ??= new Map();
    this.boneMap.set(position, bones);
  }
  /** False when the position does not hold that bone. */
  private replace(position: number, bone: BoneVo): boolean {
    // With no list for the position the index is -1 and nothing is written. Otherwise the held
    // list itself is changed, so whoever has a reference to it sees the new bone.
    const bones = this.boneMap?.get(position) ?? [];
    const index = bones.findIndex(({ boneId }) => boneId === bone.boneId);
    if (index >= 0) bones[index] = bone;
    return index >= 0;
  }

  private onItemUpdate(itemId: number) {
    if (!BoneEquipCfgObj.ins.isBoneEquipItem(itemId)) return;
    this.updateDot();
    this.event('UPDATE_BONE_ITEM', itemId);
  }
  private tellChange() {
    // The dot is set before the event, so listeners find it up to date.
    this.updateDot();
    this.event('UPDATE_BONE_INFO');
  }
  private updateDot() {
    ReddotControl.ins.SetValue(ReddotConst.Bone_Equip_Up, this.checkTotalRed());
  }
}

function isOpen(): boolean {
  return UIOperUtil.checkOpen(BONES_FUNCTION);
}

function isActive({ quality }: BoneVo): boolean {
  // Activation raises the quality from 0, so level and stars say nothing about it.
  return quality > 0;
}

function isInBag(cost: BoneCost | null): boolean {
  // A null cost means that no such step has a price, so it counts as not payable. A count equal to
  // the price is enough.
  return cost !== null && BagModel.ins.getItemNumByModelId(cost[0]) >= cost[1];
}
