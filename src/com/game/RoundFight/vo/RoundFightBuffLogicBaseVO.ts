import { EFFECTRESOURCE } from 'ResourceSystem/csv';
import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { BuffConst } from '../constant/BuffConst';
import { DamageType } from '../constant/DamageType';
import type { RoundRoleVO } from './RoundRoleVO';

/** Durations that are no number of rings. */
const ONCE = 0;
const FOR_EVER = -1;

/** What a buff and the record of one of its effects share: who, from whom, and of which kind. */
export class RoundFightBuffLogicBaseVO {
  /** Who applied it. */
  sourceRole!: RoundRoleVO;
  /** Who gave the source the skill for it. */
  originSourceRole!: RoundRoleVO;
  /** The bearer. */
  effectRole!: RoundRoleVO;
  buffId = 0;
  /** The same on every bearer that has this buff from this source. */
  uniqueId = 0;
  buffCfg!: EFFECTRESOURCE;
  /** The row's `defType`. */
  kind = '';
  /** The level of the skill that applied it: "LV" in formulas. */
  level = 1;
  /** How often it is stacked: "LAYER" in formulas. */
  layer = 0;
  isSelfToSelf = false;

  /** In rings. */
  protected get duration(): number {
    return wholeNumber(this.buffCfg.duration);
  }

  SetData(source: RoundRoleVO, originSource: RoundRoleVO, bearer: RoundRoleVO, buffId: number, level = 1) {
    this.sourceRole = source;
    this.originSourceRole = originSource;
    this.effectRole = bearer;
    this.buffId = buffId;
    this.uniqueId = 1000 * buffId + 100 * source.camp + source.stationId;
    this.buffCfg = BuffCfgObj.ins.getBuffCfg(buffId) ?? new EFFECTRESOURCE();
    this.kind = this.buffCfg.defType;
    this.level = level;
    this.isSelfToSelf = source === bearer;
    this.OnSetData();
  }

  protected OnSetData() {}

  GetCfg() {
    return this.buffCfg;
  }
  IsSelfToSelf() {
    return this.isSelfToSelf;
  }
  GetDesc() {
    return `${this.buffCfg.qBuffName}(${this.buffId})+${this.layer}`;
  }

  IsOnceEffect() {
    return this.duration === ONCE;
  }
  IsEverlastEffect() {
    return this.duration === FOR_EVER;
  }
  CanMerge() {
    return this.buffCfg.mergeTime !== 0;
  }
  /** Takes effect whenever it is applied, and never at a phase of a turn. */
  InstanceEffect() {
    return this.IsOnceEffect() || this.IsAttrTypeBuff() || this.IsAddSheild() || this.IsTaunt();
  }

  IsAttrTypeBuff() {
    return this.IsAttrBuff() || this.IsStaticAttrBuff() || this.IsDynamicAttrBuff();
  }
  IsStateBuff() {
    return this.IsBleed() || this.IsBurn() || this.IsPoison() || this.IsDizzy() || this.IsFrozen() || this.IsSilence();
  }
  IsDotBuff() {
    return BuffConst.IsDotBuff(this.kind);
  }
  IsControlBuff() {
    return BuffConst.IsControlBuff(this.kind);
  }
  GetStateType() {
    return this.kind;
  }
  GetDotDamageType(): number {
    if (this.IsBleed()) return DamageType.BLEED;
    if (this.IsBurn()) return DamageType.BURN;
    return this.IsPoison() ? DamageType.POISON : DamageType.NORMAL;
  }

  IsAttrBuff() {
    return this.kind === 'ATTR_FACTOR';
  }
  IsStaticAttrBuff() {
    return this.kind === 'STATIC_ATTR_FACTOR';
  }
  IsDynamicAttrBuff() {
    return this.kind === 'DYNAMIC_ATTR_FACTOR';
  }
  IsBleed() {
    return this.kind === 'BLEED';
  }
  IsBurn() {
    return this.kind === 'BURN';
  }
  IsPoison() {
    return this.kind === 'POISON';
  }
  IsDizzy() {
    return this.kind === 'DIZZY';
  }
  IsFrozen() {
    return this.kind === 'FROZEN';
  }
  IsSilence() {
    return this.kind === 'SILENCE';
  }
  IsCure() {
    return this.kind === 'CURE';
  }
  IsRebirth() {
    return this.kind === 'REBIRTH';
  }
  IsDamage() {
    return this.kind === 'DAMAGE';
  }
  IsRealDamage() {
    return this.kind === 'REAL_DAMAGE';
  }
  IsAnger() {
    return this.kind === 'ANGER';
  }
  IsChangeSkill() {
    return this.kind === 'CHANGE_SKILL';
  }
  IsAddSkill() {
    return this.kind === 'ADD_SKILL';
  }
  IsStrengthSkillDamage() {
    return this.kind === 'STRENGTH_SKILL_DAMAGE';
  }
  IsStrengthSkillRatio() {
    return this.kind === 'STRENGTH_SKILL_RATIO';
  }
  IsSkillCombo() {
    return this.kind === 'SKILL_COMBO';
  }
  IsWeakenDamage() {
    return this.kind === 'WEAKEN_DAMAGE';
  }
  IsReduceDamageDot() {
    return this.kind === 'REDUCE_DAMAGE_DOT';
  }
  IsWeight() {
    return this.kind === 'WEIGHT';
  }
  IsDispelControl() {
    return this.kind === 'DISPEL_ALL_CONTROL';
  }
  IsAddSheild() {
    return this.kind === 'SHIELD';
  }
  IsDestroySheild() {
    return this.kind === 'DESTROY_SHIELD';
  }
  IsTaunt() {
    return this.kind === 'TAUNT';
  }
  IsDamageSkillByLostHp() {
    return this.kind === 'DAMAGE_SKILL_BY_LOST_HP';
  }
  IsAttrSkillByLostHp() {
    return this.kind === 'ATTR_SKILL_BY_LOST_HP';
  }
  IsExtraCure() {
    return this.kind === 'EXTRA_CURE';
  }
  IsSettleBuff() {
    return this.kind === 'SETTLE_BUFF';
  }
  IsRemoveBenefitBuff() {
    return this.kind === 'REMOVE_BENEFIT_BUFF';
  }
  IsResist() {
    return this.kind === 'RESIST';
  }
  IsTransSuffer() {
    return this.kind === 'TRANS_SUFFER';
  }
  IsSignBuff() {
    return this.kind === 'SIGN';
  }
  IsAttrCompareInMidturn() {
    return this.kind === 'ATTR_COMPARE_IN_MIDTURN';
  }
}
