/*
 * Carries a skill cast from its chosen targets to damage, buffs, reactions and repetitions. The
 * functions are tied together by position: result and reaction `i` belong to target `i`, and the
 * caster's own entry, if there is one, follows the last target. The same target list therefore has
 * to be passed from step to step. Damage is held as negative numbers. Several steps draw chances,
 * so the order of the loops is part of the outcome.
 */
import { Purpose, Timing } from '../constant/codes';
import { DamageType } from '../constant/DamageType';
import { fightModel } from '../control/RoundFightControl';
import { happens, happensByDraw } from '../util/chance';
import { RoundFightCalcuUtil } from '../util/RoundFightCalcuUtil';
import { RoundFightUtil } from '../util/RoundFightUtil';
import type { ActiveSkillVO } from '../vo/ActiveSkillVO';
import { RoleSyncReactionVO as Reaction } from '../vo/RoleSyncReactionVO';
import type { RoundFightBuffLogicSkillComboVO } from '../vo/RoundFightBuffLogicExistVO';
import type { RoundRoleVO as Role } from '../vo/RoundRoleVO';
import type { SkillResultVO } from '../vo/SkillResultVO';

// The steps of one cast. `RoundFightModel.TurnActorSkillHandler` puts them in order.

const STUN_BUFF = 7000001;

/** Of the chosen targets, who really takes the attack once each has had its chance to resist it or pass it on. */
export function meetDefences(chosen: readonly Role[], { skillType }: ActiveSkillVO): Role[] {
  // Resistance is settled for the whole list before a reaction is raised, and passing on comes
  // last. The reaction therefore goes to the fighter who was chosen, even if another one takes the
  // attack.
  const targets = chosen.filter((target) => !target.TryResistAttack(skillType));
  for (const target of targets) Reaction.raise(target, { beforBeAttackType: skillType });
  return targets.map((target) => target.TryTransAttack(skillType));
}

/** One result for each target, then the caster's own. */
export function workOutResults(skill: ActiveSkillVO, targets: readonly Role[], ratio: number, isCombo: boolean) {
  const caster = skill.owner;
  let counterHurt = 0;
  const results = targets.map((target) => {
    const result = RoundFightCalcuUtil.GetSkillResultForDefender(caster, target, skill, ratio);
    // Damage is negative, so subtracting it raises the total: a hurt of -60 with no real hurt adds
    // 60.
    if (result.hurt < 0) caster.damageInTurn -= result.hurt + result.realHurt;
    if (result.counterBackHurt < 0) counterHurt += result.counterBackHurt;
    return result;
  });
  // A second pass, because the recovery may draw a chance too and its draws come after those of
  // the hits.
  results.forEach((result, i) => {
    result.subCure = RoundFightCalcuUtil.CalcuKeepRecoverValue(
      targets[i],
      result.hurt < 0 ? result.hurt : result.realHurt,
    );
  });
  // A delegate skill gets no caster entry, so the list is then exactly as long as `targets`.
  if (!skill.IsDelegate())
    results.push(RoundFightCalcuUtil.GetSkillResultForCreater(caster, skill, counterHurt, isCombo));
  return results;
}

export function applyResults(caster: Role, targets: readonly Role[], results: readonly SkillResultVO[]): Reaction[] {
  const reactions = results.map((result, i) => (targets[i] ?? caster).SyncSkillResult(result, caster));
  // Undefined for a delegate skill. Otherwise one critical hit among the results marks the
  // caster's reaction.
  const own = reactions.at(targets.length);
  if (own) own.doCritical = results.some(({ hurtType }) => hurtType?.includes(DamageType.CRITICAL));
  for (const { desc } of reactions) if (desc) RoundFightUtil.Print(desc);
  return reactions;
}

export function handOutBuffs(skill: ActiveSkillVO, targets: readonly Role[]) {
  const { owner: caster, level } = skill;
  const ring = fightModel().curRing;
  for (const trigger of skill.triggerBuffList) {
    const condition = trigger.targetCondition;
    // `targets` is the list after the defences.
    const takers = condition.side === 'ATKTARGET' ? targets : condition.GetTarget(caster);
    trigger.handOut(skill, caster, takers, Timing.MID, ring);
  }
  // Only the first target can be stunned, and the chance is not consulted if there is none or it
  // is dead.
  const canStun = skill.IsNormalAttack() && targets[0]?.IsAlive();
  if (canStun && happens(caster.GetProperty('STUN_RATE'), caster, Purpose.STUN)) {
    targets[0].AddBuff(Timing.MID, ring, caster, caster, STUN_BUFF, level);
  }
}

/** Fighter by fighter, the caster last. */
export function fireReactions(caster: Role, targets: readonly Role[], reactions: readonly Reaction[]) {
  for (const role of [...targets, caster]) for (const reaction of reactions) reaction.TriggerDynamicPoint(role);
  // Each reaction is shown to one fighter after another, so recovery waits until the last has been
  // served.
  for (const reaction of reactions) reaction.Recover();
}

/** The damage ratios of the repetitions that the caster's combo buffs grant. */
export function combosByBuffs(skill: ActiveSkillVO): number[] {
  const { owner: caster, skillType } = skill;
  if (skill.IsActive() && caster.isSilence) return [];
  const buffs = caster.GetBuffByType('SKILL_COMBO') as RoundFightBuffLogicSkillComboVO[];
  // The type is compared first, so a buff for another skill type uses no draw. Two times at ratio
  // 0.5 give [0.5, 0.5].
  return buffs
    .filter((buff) => buff.comboSkillType === skillType && happensByDraw(buff.probability, caster, Purpose.COMBO))
    .flatMap(({ comboTimes, damageRatio }) => Array.from({ length: comboTimes }, () => damageRatio));
}

/** Mastery may repeat an active skill once, at full strength. */
export function combosByMastery(skill: ActiveSkillVO): number[] {
  const caster = skill.owner;
  const canRepeat = skill.IsActive() && !caster.isSilence;
  return canRepeat && happensByDraw(caster.GetProperty('JING_TONG'), caster, Purpose.MASTERY) ? [1] : [];
}
