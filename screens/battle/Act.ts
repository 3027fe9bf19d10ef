import type { SKILLRESOURCE } from 'ResourceSystem/csv';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { AttackType, Camp, SkillType, TimerType } from 'com/game/battleVision/constant/codes';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { BattleMapModel } from 'com/game/battleVision/model/BattleMapModel';
import { Anime, type BattleUnitBaseView, UnitState } from 'com/game/battleVision/view/BattleUnitBaseView';
import { playEffect } from 'com/game/battleVision/view/effects';
import { FlyNumber } from 'com/game/battleVision/view/FlyNumber';
import type {
  RoundFightBuffVisionEffectVO,
  RoundFightBuffVisionExistVO,
  RoundFightPassiveSkillVO,
  SkillResultVisionVO,
} from 'com/game/battleVision/vo/actionParts';
import type { BattleUnitVO } from 'com/game/battleVision/vo/BattleUnitVO';
import { ballOf } from 'com/game/battleVision/vo/ballFlight';
import { RoundFightActionVisionVO } from 'com/game/battleVision/vo/RoundFightActionVisionVO';
import { DamageType } from 'com/game/RoundFight/constant/DamageType';
import { RoundFightConst } from 'com/game/RoundFight/constant/RoundFightConst';
import { Handler, Tween } from 'engine';
import type { Field } from './Field';

/** How far before its target a near attacker stops. */
const REACH = 95;
/** Banners keep to the middle of the map, where they fit, and clear of the bars. */
const BANNER = { left: 170, right: 406, rise: 95 };
const MIDDLE = { x: 288, y: 690 };

/** Something to show, and the milliseconds until the next step. */
export type Step = [show: () => void, time: number];

/** One action as it is seen on the field. */
export class Act {
  private readonly actor: BattleUnitVO | null;
  /** None where nobody is seen to act. */
  private readonly view: BattleUnitBaseView | null;

  constructor(
    private readonly action: RoundFightActionVisionVO,
    private readonly field: Field,
  ) {
    this.actor = unitAt(action.sourceRoleCamp, action.sourceRoleStation);
    this.view = action.skillCfg && field.viewOf(this.actor);
  }

  /** Their times add up to the action's duration. None waits for an animation, which may be missing or refused. */
  get steps(): Step[] {
    const { action } = this;
    const early = () =>
      this.changeBuffs(action.earlyPassiveSkill, action.earlyAddBuff, action.earlyEffectBuff, action.earlyRemoveBuff);
    const late = () =>
      this.changeBuffs(action.endPassiveSkill, action.endAddBuff, action.endEffectBuff, action.endRemoveBuff);
    return [
      [early, action.earlyTime],
      [() => this.walkUp(), action.walkTime],
      [() => this.strike(), action.skillCfg?.hurtDelay ?? 0],
      [() => this.throwBalls(), action.flightTime],
      [() => this.hit(), RoundFightConst.ROUND_GAP_MIN],
      [late, action.endTime],
      [() => this.walkBack(), action.walkTime + RoundFightActionVisionVO.REST_TIME],
      [() => this.end(), 0],
    ];
  }

  /** The actor's own entry is not among them when it only brings anger and stolen life. */
  private get hits(): SkillResultVisionVO[] {
    const isHit = (result: SkillResultVisionVO) =>
      targetOf(result) !== this.actor || (result.hurt !== 0 && !result.hurtType?.includes(DamageType.CURE_SUCK_BLOOD));
    return this.action.skillResultList?.filter(isHit) ?? [];
  }

  private changeBuffs(
    passives: RoundFightPassiveSkillVO[] | null,
    added: RoundFightBuffVisionExistVO[] | null,
    effects: RoundFightBuffVisionEffectVO[] | null,
    removed: RoundFightBuffVisionExistVO[] | null,
  ) {
    for (const { sourceCamp, sourceStation, skillId } of passives ?? []) {
      this.announce(unitAt(sourceCamp, sourceStation), SkillCfgObj.ins.GetSkillCfgById(skillId));
    }
    for (const buff of added ?? []) bearerOf(buff)?.AddBuff(buff);
    for (const effect of effects ?? []) bearerOf(effect)?.SyncBuffResult(effect);
    for (const buff of removed ?? []) bearerOf(buff)?.RemoveBuff(buff.buffId, buff.uniqueId);
  }

  private walkUp() {
    const { view, actor, action } = this;
    const [target] = this.hits.map(targetOf);
    if (!view || !actor?.IsAlive()) return;
    view.SetState(UnitState.BUSY);
    if (!target || action.walkTime === 0) return;
    const { x, y } = this.field.homeOf(target);
    view.zOrder = y + 1;
    view.PlayAnime(Anime.MOVE);
    view.TweenPos(x - REACH * sideOf(actor), y, action.walkTime);
  }

  private strike() {
    const { view, actor } = this;
    const skill = this.action.skillCfg;
    if (!view || !actor || !skill) return;
    if (skill.type !== SkillType.NORMAL_ATTACK) view.PlayActiveSkill();
    else if (actor.atkType === AttackType.NEAR) view.PlayNearNormalAttack();
    else view.PlayFarNormalAttack();
    this.announce(actor, skill);
    const side = sideOf(actor);
    for (const id of skill.selfEffect) playEffect(id, view.GetBoxEffFront(), { side });
    for (const id of skill.selfGroundEffect) playEffect(id, view.GetBoxEffBack(), { side });
    for (const id of skill.sceneEffect) playEffect(id, this.field.effects, { side })?.pos(MIDDLE.x, MIDDLE.y);
  }

  /** All arrive with the one that the action is timed by. */
  private throwBalls() {
    const { skillCfg, sourceRoleCamp, sourceRoleStation, flightTime } = this.action;
    const look = ballOf(skillCfg);
    if (!look || flightTime === 0) return;
    for (const { effectRoleCamp, effectRoleStationId } of this.hits) {
      const [start, end] = BattleMapModel.ins.GetBallFlyData(
        sourceRoleCamp,
        sourceRoleStation,
        effectRoleCamp,
        effectRoleStationId,
        look.ballSpeed,
      );
      const ball = playEffect(look.id, this.field.effects, { loop: true, side: sourceRoleCamp === Camp.OWN ? 1 : -1 });
      if (!ball) return;
      ball.pos(start.x, start.y);
      const landed = Handler.create(ball, ball.recover);
      Tween.to(ball, { x: end.x, y: end.y }, flightTime, null, landed, 0, true, true, TimerType.DUNGEON);
    }
  }

  private hit() {
    const { skillCfg, skillResultList, actionType } = this.action;
    const label = DamageType.GetPrefixByActionType(actionType);
    for (const result of this.hits) {
      if (label && result.hurtType?.includes(label) === false) result.hurtType.push(label);
      if (skillCfg) this.showImpact(this.field.viewOf(targetOf(result)), skillCfg);
    }
    for (const result of skillResultList ?? []) {
      const target = targetOf(result);
      target?.SyncSkillResult(result, this.actor);
      if (result.hurt < 0 || result.realHurt < 0) target?.event(BattleVisionEvent.ROLE_SUFFER_REAL_DAMAGE);
    }
  }

  private showImpact(view: BattleUnitBaseView | null, skill: SKILLRESOURCE) {
    if (!view) return;
    for (const id of skill.targetEffect) playEffect(id, view.GetBoxEffFront());
    for (const id of skill.targetGroundEffect.slice(ballOf(skill) ? 1 : 0)) playEffect(id, view.GetBoxEffBack());
  }

  private walkBack() {
    const { view, actor, action } = this;
    if (!view || !actor || action.walkTime === 0) return;
    const { x, y } = this.field.homeOf(actor);
    view.zOrder = y;
    view.TweenPos(x, y, action.walkTime);
  }

  /** A unit that stayed busy would never fall. */
  private end() {
    if (this.view?.GetState() === UnitState.BUSY) this.view.AttackBehaviorFinish();
  }

  private announce(unit: BattleUnitVO | null, skill: SKILLRESOURCE | undefined) {
    const view = this.field.viewOf(unit);
    if (!unit || !view || !skill?.nameFlyId) return;
    const x = Math.max(BANNER.left, Math.min(view.x, BANNER.right));
    const y = view.y - view.roleHeight - BANNER.rise;
    FlyNumber.PlayFlyNameEffect(unit, skill.nameFlyId, this.field.toGlobal({ x, y }));
  }
}

export function unitAt(camp: number, station: number): BattleUnitVO | null {
  return BattleVisionControl.ins.GetModel().GetRole(camp, station);
}

function targetOf(result: SkillResultVisionVO): BattleUnitVO | null {
  return unitAt(result.effectRoleCamp, result.effectRoleStationId);
}

function bearerOf(buff: RoundFightBuffVisionExistVO | RoundFightBuffVisionEffectVO): BattleUnitVO | null {
  return unitAt(buff.effectCamp, buff.effectStation);
}

/** 1 for those who face right. */
function sideOf(unit: BattleUnitVO): number {
  return unit.isSelf ? 1 : -1;
}
