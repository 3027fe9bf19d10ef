/*
 * Works out what a cast does to its target and its caster, and fills the placeholders of formulas.
 * For a target, the formulas of the skill's row give a ratio and an extra amount; these become
 * real damage directly, or pass through CalcuDamage, which multiplies them by factors kept within
 * the bounds of Settings. Damage is negative in a result and healing positive. Rolls raise the
 * block and critical counts of the fighters, so working out a hit twice is not without effect. The
 * caster's result reads damageInTurn, which must hold the damage of the cast by then.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { single } from 'engine';
import { Purpose, SkillType, WHOLE } from '../constant/codes';
import { DamageType } from '../constant/DamageType';
import { RoundFightConst } from '../constant/RoundFightConst';
import { RoundRoleConst } from '../constant/RoundRoleConst';
import type { BaseSkillVO } from '../vo/BaseSkillVO';
import type { RoundRoleVO } from '../vo/RoundRoleVO';
import { SkillResultVO } from '../vo/SkillResultVO';
import { happens, happensByDraw } from './chance';
import { evaluate } from './formulas';
import { clamp, cutAndRoundUp } from './numbers';

/** The defence that halves a hit is the first, and the second more for each level of the defender. */
const DEFENSE_BASE = 400;
const DEFENSE_PER_LEVEL = 85;

/**
 * Worth of one point in attack: 1200 MAXHP count as 100, and 20 DEFENSE also as 100. Names not
 * listed count 1 to 1.
 */
const ATTACK_CORRECTIONS: Record<string, number> = { MAXHP: 1 / 12, DEFENSE: 5 };
const COMPOUND_INCREASE = 1;
const COMPOUND_DECREASE = 2;

/** Such as "A.ATK" or "B.CRI_DAMAGE". */
const ROLE_ATTRIBUTE = /([AB])\.([A-Z]+(?:_[A-Z]+)*)/g;

/** The configured bounds and factors of a hit. A missing bound bounds nothing, a missing factor is 1. */
class Settings {
  readonly DAMAGE_REDUCE_RATE = decimal(99612, Infinity);
  /**
   * The table holds this bound as a fraction, while chances are counted out of WHOLE: 0.5 becomes
   * 5000. A missing bound stays infinite.
   */
  readonly FACTOR_BLOCK_RATE_TOP = decimal(99613, Infinity) * WHOLE;
  readonly FACTOR_DAMAGE_BY_BLOCK = decimal(99614, 1);
  readonly FACTOR_CRITICAL_RATE_TOP = decimal(99615, Infinity) * WHOLE;
  readonly FACTOR_DAMAGE_SCALE_CRITICAL_BASE = decimal(99616, 1);
  readonly FACTOR_DAMAGE_SCALE_ATTR_BOTTOM = decimal(99617, -Infinity);
  readonly FACTOR_DAMAGE_SCALE_ATTR_TOP = decimal(99618, Infinity);
  readonly FACTOR_DAMAGE_SCALE_VIP_BOTTOM = decimal(99619, -Infinity);
  readonly FACTOR_DAMAGE_SCALE_VIP_TOP = decimal(99620, Infinity);
  readonly FACTOR_DAMAGE_SCALE_SKILL_BOTTOM = decimal(99621, -Infinity);
  readonly FACTOR_DAMAGE_SCALE_SKILL_TOP = decimal(99622, Infinity);
  readonly FACTOR_DAMAGE_SCALE_STATE_BOTTOM = decimal(99623, -Infinity);
  readonly FACTOR_DAMAGE_SCALE_STATE_TOP = decimal(99624, Infinity);
  readonly FACTOR_DAMAGE_BY_COUNTER = ConfigCfgObj.ins.getContenIntById(99606) / WHOLE;
}

function decimal(id: number, missing: number): number {
  const value = Number.parseFloat(ConfigCfgObj.ins.getContenById(id));
  // Tests for NaN instead of a falsy value, so that a configured 0 counts as a value and not as
  // missing.
  return Number.isNaN(value) ? missing : value;
}

/** The calculator of fights: what a cast does to whom, and the placeholders in the formulas of the tables. */
export class RoundFightCalcuUtil {
  static get settings() {
    return single(Settings);
  }

  /**
   * The combo ratio scales the skill's own ratio, but neither the added strength nor the extra
   * amount. A ratio of 10000 repeated at 0.5 with a strength of 1000 gives 6000, so 100 attack
   * deals 60 before the other factors.
   */
  static GetSkillResultForDefender(
    attacker: RoundRoleVO,
    defender: RoundRoleVO,
    skill: BaseSkillVO,
    comboRatio = 1,
  ): SkillResultVO {
    const { skillId, skillType, cfg } = skill;
    const result = newResult(skillId, attacker, defender);
    const attribute = cfg?.damageType || 'ATK';
    const strength = attacker.GetSkillAddRatio(skillId, defender);
    const ratio = skillValue(skill, cfg?.damageBaseAddtionRatio) * comboRatio + strength;
    const extra = skillValue(skill, cfg?.damageExtra);
    // The result and CalcuDamage share this list, so what is pushed during the calculation shows
    // in the result. Real damage leaves it empty.
    const hurtType: number[] = [];
    result.hurtType = hurtType;
    if (cfg?.isRealDamage) {
      const { maxDamageType, maxDamageRatio } = cfg;
      // Real damage passes by defence, block and critical hits, but can be capped by an attribute
      // of the attacker, not of the target: 2000 MAXHP at a ratio of 500 allow at most 100.
      const cap = maxDamageType ? Math.ceil((attacker.GetProperty(maxDamageType) * maxDamageRatio) / WHOLE) : Infinity;
      result.realHurt -= clamp(Math.ceil((attacker.GetProperty(attribute) * ratio) / WHOLE + extra), 1, cap);
    } else {
      const [damage, counter, isBlocked] = RoundFightCalcuUtil.CalcuDamage(
        attacker,
        defender,
        skillId,
        skillType,
        ratio / WHOLE,
        extra,
        hurtType,
        attribute,
      );
      result.hurt -= damage;
      result.counterBackHurt -= counter;
      result.block = isBlocked;
    }
    result.anger = RoundRoleConst.ANGER_BY_HITTED + defender.GetProperty('ANGER_RECOVER');
    return result;
  }

  /** What a cast does to its caster: anger and life steal. */
  static GetSkillResultForCreater(
    caster: RoundRoleVO,
    skill: BaseSkillVO,
    counterHurt: number,
    isCombo = false,
  ): SkillResultVO {
    // A normal attack earns anger and an active skill pays its cost, except in a repeat, where the
    // first cast has paid. The steals are rounded up one by one: 101 damage at rates of 1000 and
    // 500 heals 11 + 6 = 17, where a single sum would give 16.
    const result = newResult(skill.skillId, caster, caster);
    result.realHurt = counterHurt;
    if (skill.IsNormalAttack()) {
      result.anger = RoundRoleConst.ANGER_BY_NORMAL_ATTACK + caster.GetProperty('ANGER_RECOVER');
    } else if (skill.IsActive() && !isCombo) result.anger -= skill.cfg?.angerCost ?? 0;

    result.hurt = stolen(caster, skill.cfg?.suckBloodRatio ?? 0) + stolen(caster, caster.suckBloodAll);
    if (skill.IsNormalAttack()) result.hurt += stolen(caster, caster.suckBloodPhysic);
    if (skill.IsActive()) result.hurt += stolen(caster, caster.suckBloodWizard);
    if (result.hurt > 0) result.hurtType = [DamageType.CURE_SUCK_BLOOD];
    return result;
  }

  /** One hit. Adds to `hurtType` whether it is critical. Nothing rolls a counter-attack, so that damage is 0. */
  static CalcuDamage(
    attacker: RoundRoleVO,
    defender: RoundRoleVO,
    skillId: number,
    skillType: number,
    ratio: number,
    extra: number,
    hurtType: number[],
    attribute = 'ATK',
  ): [damage: number, counterDamage: number, isBlocked: boolean] {
    // Just direct hits can be blocked or critical and feel the VIP factor. Delegates, besides,
    // neither ignore defence nor get the state factor.
    const isDirect = skillType === SkillType.ACTIVE || skillType === SkillType.NORMAL_ATTACK;
    const isDelegate = skillType === SkillType.DELEGATE;
    const defense = defenseFactor(defender, isDelegate ? 0 : attacker.ignorDef);
    // Block and critical are rolled apart, so one hit can be both, and then both factors apply.
    const isBlocked = isDirect && rollBlock(attacker, defender);
    const isCritical = isDirect && rollCritical(attacker, defender);
    hurtType.push(isCritical ? DamageType.CRITICAL : DamageType.NORMAL);

    const attributes = attributeFactor(attacker, defender, skillId, hurtType);
    const skill = skillType === SkillType.ACTIVE ? skillFactor(attacker, defender) : 1;
    const state = isDelegate ? 1 : stateFactor(attacker, defender, hurtType);
    // The extra amount joins before the factors and is scaled too: 200 attack at 1.5 plus 50 is
    // 350, and with a defence factor of 0.5 and an attribute factor of 1.2 it comes to 210.
    // However small the product, a hit deals at least 1.
    let damage = (attacker.GetProperty(attribute) * ratio + extra) * (defense * attributes * skill * state);
    if (isDirect) {
      const block = isBlocked ? single(Settings).FACTOR_DAMAGE_BY_BLOCK : 1;
      damage *= block * (isCritical ? criticalFactor(attacker, defender) : 1) * vipFactor(attacker, defender);
    }
    return [Math.max(1, cutAndRoundUp(damage)), 0, isBlocked];
  }

  /**
   * The fighters have no influence here. Rounding goes up, so a negative value moves towards zero:
   * -3.5 becomes -3.
   */
  static GetDamageNormalization(_attacker: RoundRoleVO, _defender: RoundRoleVO, value: number): number {
    return Math.ceil(value);
  }

  /** What a fighter gets back at once of the damage `hurt`, which is negative. */
  static CalcuKeepRecoverValue(role: RoundRoleVO, hurt: number): number {
    // The sign is tested first, so healing or a hit of 0 never gets as far as a draw.
    const recovers = hurt < 0 && happensByDraw(role.GetProperty('KEEP_RECOVER'), role, Purpose.KEEP_RECOVER);
    return recovers ? Math.ceil(-hurt * RoundFightConst.KEEP_RECOVER_RATE) : 0;
  }

  /**
   * A plain text replacement: "9999+LV" at level 1 becomes "9999+1", and LV inside a longer name
   * is replaced as well.
   */
  static ReplaceLevelFactor(formula: string, level: number): string {
    return formula.replaceAll('LV', String(level));
  }
  static ReplaceLayerFactor(formula: string, layer: number): string {
    return formula.replaceAll('LAYER', String(layer));
  }
  /** The brackets let a negative value follow a minus. */
  static TryReplaceRoleAttrFactor(formula: string, a: RoundRoleVO, b: RoundRoleVO): string {
    // With an ATK of 100 and a DEFENSE of -20, "A.ATK-B.DEFENSE" becomes "(100)-(-20)".
    return formula.replace(ROLE_ATTRIBUTE, (_, side, name) => `(${(side === 'A' ? a : b).GetProperty(name)})`);
  }

  static CheckRoleAttrCondition(role: RoundRoleVO, key: string, order: string, value: string | number): boolean {
    // Both inequalities are strict, so a value right at the limit meets neither. An unknown order
    // is never met.
    const difference = role.GetProperty(key) - wholeNumber(value);
    if (order === 'HIGH_THAN') return difference > 0;
    if (order === 'LOW_THAN') return difference < 0;
    return order === 'EQUAL' && difference === 0;
  }

  /** Fractions applied one after the other: with mode 1 as increases, with mode 2 as reductions. */
  static GetTotalValue([first, ...rest]: readonly number[], mode: number): number {
    // From 0.5 and 0.2, increases give 1.5 * 1.2 - 1 = 0.8 and reductions 1 - 0.5 * 0.8 = 0.6. The
    // first value starts the sum, so the list needs at least one; under another mode the rest is
    // ignored.
    if (mode === COMPOUND_INCREASE) return rest.reduce((total, rate) => (1 + total) * (1 + rate) - 1, first);
    if (mode === COMPOUND_DECREASE) return rest.reduce((total, rate) => 1 - (1 - total) * (1 - rate), first);
    return first;
  }

  /** What a point of an attribute is worth in attack. */
  static GetAttackCorrectRatio(key: string): number {
    return ATTACK_CORRECTIONS[key] ?? 1;
  }

  /** Levels change neither attack nor defence. */
  static GetLevelParameterAttack(..._levels: unknown[]): number {
    return 0;
  }
  static GetLevelParameterDefense(..._levels: unknown[]): number {
    return 0;
  }
}

/** A formula of a skill's row at the skill's level. */
export function skillValue({ skillId, level }: BaseSkillVO, formula = ''): number {
  return evaluate(RoundFightCalcuUtil.ReplaceLevelFactor(formula, level), '技能', skillId);
}

/**
 * Any positive rate on any damage returns at least 1, because of the rounding up.
 */
const stolen = ({ damageInTurn }: RoundRoleVO, rate: number) =>
  rate > 0 ? Math.ceil((damageInTurn * rate) / WHOLE) : 0;

function newResult(skillId: number, source: RoundRoleVO, target: RoundRoleVO): SkillResultVO {
  const result = new SkillResultVO();
  result.skillId = skillId;
  result.sourceRoleCamp = source.camp;
  result.sourceRoleStationId = source.stationId;
  result.effectRoleCamp = target.camp;
  result.effectRoleStationId = target.stationId;
  return result;
}

/**
 * At level 10, a defence of 1250 gives 1250 / (400 + 1250 + 850) = 0.5; ignoring 2000 leaves 0.3,
 * so 0.7 of the hit passes. The rate is bounded before the ignored part comes off, so defence
 * beyond the top does not make up for it. The second bound keeps ignored defence from raising a
 * hit above its full amount.
 */
function defenseFactor({ def, level, ignorDefResis }: RoundRoleVO, ignored: number): number {
  const top = single(Settings).DAMAGE_REDUCE_RATE;
  const rate = clamp(def / (DEFENSE_BASE + def + DEFENSE_PER_LEVEL * level), 0, top);
  return 1 - clamp(rate + ignorDefResis / WHOLE - ignored / WHOLE, 0, top);
}

function rollBlock(attacker: RoundRoleVO, defender: RoundRoleVO): boolean {
  if (defender.block <= 0) return false;
  // A block of 3000 against a resistance of 500 leaves 2500, or the top if that is lower. The
  // defender goes into the roll here, the attacker in rollCritical.
  const chance = Math.min(defender.block - attacker.blockResis, single(Settings).FACTOR_BLOCK_RATE_TOP);
  const isBlocked = happens(chance, defender, Purpose.BLOCK);
  if (isBlocked) defender.blockCount++;
  return isBlocked;
}

function rollCritical(attacker: RoundRoleVO, defender: RoundRoleVO): boolean {
  if (attacker.critical <= 0) return false;
  const chance = Math.min(attacker.critical - defender.criticalResis, single(Settings).FACTOR_CRITICAL_RATE_TOP);
  const isCritical = happens(chance, attacker, Purpose.CRITICAL);
  if (isCritical) attacker.criticalCount++;
  return isCritical;
}

function criticalFactor(attacker: RoundRoleVO, defender: RoundRoleVO): number {
  // Resistance can use up the bonus but not the base: with a base of 1.5, 3000 against 1000 gives
  // 1.7, and 1000 against 3000 stays at 1.5.
  const bonus = Math.max(0, (attacker.criticalDamage - defender.criticalDamageResis) / WHOLE);
  return single(Settings).FACTOR_DAMAGE_SCALE_CRITICAL_BASE + bonus;
}

/** A bonus against its reduction, as a factor. */
const balance = (added: number, reduced: number) => 1 + added / WHOLE - reduced / WHOLE;

function attributeFactor(attacker: RoundRoleVO, defender: RoundRoleVO, skillId: number, hurtType: number[]): number {
  const { FACTOR_DAMAGE_SCALE_ATTR_BOTTOM: bottom, FACTOR_DAMAGE_SCALE_ATTR_TOP: top } = single(Settings);
  // These bonuses add up instead of multiplying: 2000 added, 500 reduced and 1000 for the skill
  // make 1.25.
  const factor =
    balance(attacker.addDamage, defender.reduceDamage) +
    attacker.GetAddDamageByTargetWholeState(defender, hurtType) / WHOLE -
    defender.GetReduceDamageByTargetWholeState(attacker, hurtType) / WHOLE +
    attacker.GetSkillAddDamage(skillId, defender) / WHOLE;
  return clamp(factor, bottom, top);
}

function vipFactor(attacker: RoundRoleVO, defender: RoundRoleVO): number {
  const { FACTOR_DAMAGE_SCALE_VIP_BOTTOM: bottom, FACTOR_DAMAGE_SCALE_VIP_TOP: top } = single(Settings);
  return clamp(balance(attacker.addDamageVip, defender.reduceDamageVip), bottom, top);
}

function skillFactor(attacker: RoundRoleVO, defender: RoundRoleVO): number {
  const { FACTOR_DAMAGE_SCALE_SKILL_BOTTOM: bottom, FACTOR_DAMAGE_SCALE_SKILL_TOP: top } = single(Settings);
  return clamp(balance(attacker.addSkillDamage, defender.reduceSkillDamage), bottom, top);
}

function stateFactor(attacker: RoundRoleVO, defender: RoundRoleVO, hurtType: number[]): number {
  const { FACTOR_DAMAGE_SCALE_STATE_BOTTOM: bottom, FACTOR_DAMAGE_SCALE_STATE_TOP: top } = single(Settings);
  const states = balance(
    attacker.GetAddDamageByTargetState(defender, hurtType),
    defender.GetReduceDamageByTargetState(hurtType),
  );
  const professions = balance(
    attacker.GetAddDamageByTargetProfession(defender.profession),
    defender.GetReduceDamageByTargetProfession(attacker.profession),
  );
  // States and professions multiply, and the bounds hold for the product: 1.2 and 0.9 give 1.08.
  return clamp(states * professions, bottom, top);
}
