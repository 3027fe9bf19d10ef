/*
 * Decides when a passive skill fires and then hands out its buffs. There are two ways in:
 * CanTriggerByConstantPoint for the fixed timings of a turn and CanTriggerByDynamicPoint for
 * events. Both refuse a skill without uses left and end up asking for the release conditions, but
 * neither spends a use. That happens in Trigger, which then picks targets for each buff trigger
 * and passes them to DoTrigger.
 */
import { SkillConst } from 'com/game/skill/SkillConst';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { Point } from '../constant/codes';
import { fightModel, triggerModel } from '../control/RoundFightControl';
import { isMultiple, type PointArgs } from '../model/DynamicTriggerModel';
import { logPassive } from '../util/fightLog';
import { RoundFightUtil } from '../util/RoundFightUtil';
import { TriggerUtil } from '../util/TriggerUtil';
import { BaseSkillVO } from './BaseSkillVO';
import type { RoundFightBuffLogicTriggerVO } from './RoundFightBuffLogicTriggerVO';
import type { RoundRoleVO } from './RoundRoleVO';

/**
 * Below zero, so the `=== 0` tests do not take it for used up and ReduceUseTime, which asks for `>
 * 0`, leaves it alone.
 */
const UNLIMITED = -1;

/** The event behind these points may itself have killed the owner. */
const POINTS_OF_THE_DEAD: readonly number[] = [
  Point.HIT_BY_NORMAL,
  Point.HIT_BY_ACTIVE,
  Point.HIT,
  Point.ATTACKED_NORMAL,
  Point.ATTACKED_ACTIVE,
  Point.ATTACKED,
  Point.HP_BELOW,
  Point.DEATH,
];

/** A skill that hands out its buffs by itself, at its trigger point. */
export class PassiveSkillVO extends BaseSkillVO {
  triggerPoint = 0;
  triggerTimingList?: readonly number[];
  triggerParam = '';
  leftUseTime = 0;
  _isPublicSkill = false;
  canTriggerSelfDead = false;

  override SetData(skillId: number, level: number, creator: RoundRoleVO, owner: RoundRoleVO) {
    super.SetData(skillId, level, creator, owner);
    // On a new skill without a row `leftUseTime` stays 0, so both checks refuse it.
    if (!this.cfg) return;
    const { triggerPoint, triggerParam, useTime, isPublicSkill } = this.cfg;
    this.triggerPoint = triggerPoint;
    this.triggerTimingList = TriggerUtil.GetPassiveSkillTriggerTiming(triggerPoint);
    this.triggerParam = triggerParam;
    // A missing use time means unlimited, not none.
    this.leftUseTime = useTime ? wholeNumber(useTime) : UNLIMITED;
    this._isPublicSkill = isPublicSkill === 1;
    this.canTriggerSelfDead = POINTS_OF_THE_DEAD.includes(triggerPoint);
  }

  ContainTriggerTiming(timing: number): boolean {
    return this.triggerTimingList?.includes(timing) ?? false;
  }

  /** A chance among the release conditions is drawn before it is asked whose turn it is. */
  CanTriggerByConstantPoint(timing: number): boolean {
    // Tested before CanRelease, so a used-up skill or a wrong timing costs no random number.
    if (this.leftUseTime === 0 || !this.ContainTriggerTiming(timing)) return false;
    return !SkillConst.IsDynamicTriggerPointForPassive(this.triggerPoint) && this.CanRelease() && this.isItsMoment();
  }

  CanTriggerByDynamicPoint(point: number, args: PointArgs): boolean {
    if (this.leftUseTime === 0) return false;
    const { triggerPoint, owner, triggerParam } = this;
    // The point must match first; an event that does not concern this skill then draws nothing.
    return triggerModel().CanTriggerByDynamicPoint(triggerPoint, point, owner, triggerParam, args) && this.CanRelease();
  }

  Trigger(timing: number, ring: number, isForced = false) {
    // A dead owner fires only when forced or when the point is one that his own death can
    // accompany.
    if (!isForced && !this.owner.IsAlive() && !this.canTriggerSelfDead) return;
    fightModel().reactionLimit.run('技能', this.skillId, () => {
      if (RoundFightUtil.showPrint) logPassive(this);
      // Spent before the buffs go out: with one use left, a check made during the hand-out already
      // finds 0 and refuses, so the skill cannot fire again from its own effects.
      this.ReduceUseTime();
      for (const trigger of this.triggerBuffList) {
        // Targets are chosen afresh for each trigger, after the one before has been handed out.
        this.DoTrigger(timing, ring, trigger, trigger.targetCondition.GetTarget(this.owner));
      }
    });
  }

  DoTrigger(timing: number, ring: number, trigger: RoundFightBuffLogicTriggerVO, targets?: readonly RoundRoleVO[]) {
    // The use has been spent by now, even if buffs are disabled.
    if (!RoundFightUtil.buffEnable) return;
    // Only undefined leads to the warning; an empty list is truthy and is handed on.
    if (targets) trigger.handOut(this, this.creator, targets, timing, ring);
    else console.warn(`${this.owner.GetDesc()}的被动技能${this.skillName}触发buff时目标为空，请检查`);
  }

  ReduceUseTime() {
    if (this.leftUseTime > 0) this.leftUseTime--;
  }
  AddUseTime() {
    // Gives a used-up skill a use again, from 0 to 1. Raising the unlimited -1 would make it 0 and
    // so disable the skill.
    if (this.leftUseTime !== UNLIMITED) this.leftUseTime++;
  }

  private isItsMoment(): boolean {
    const model = fightModel();
    switch (this.triggerPoint) {
      case Point.FIGHT_BEGIN:
        return true;
      case Point.NTH_RING:
        // The ring test holds for the whole ring, so the turn test is needed to fire only in its
        // first turn.
        return isMultiple(model.curRing, this.triggerParam) && model.curTurnInCurRing === 1;
      case Point.OWN_TURN_EARLY:
      case Point.OWN_TURN_END:
        return model.IsTurnActor(this.owner);
      case Point.FRIEND_CAST_ACTIVE:
        // Compares camps only, so the owner's own cast counts as well.
        return model.turnActorVO?.camp === this.owner.camp && !!model.curActionVO?.IsMidTurnActiveSkill();
      default:
        // Points such as HIT have a timing in the table but no case here, so this path never fires
        // them.
        return false;
    }
  }
}
