import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { decodeJsonStr, wholeNumber } from 'com/utils/toolkit/cells';
import { Point, Purpose, WHOLE } from '../constant/codes';
import { fightModel, triggerModel } from '../control/RoundFightControl';
import type { PointArgs } from '../model/DynamicTriggerModel';
import { draw } from '../util/chance';
import { evaluate } from '../util/formulas';
import { RoundFightCalcuUtil } from '../util/RoundFightCalcuUtil';
import { TriggerUtil } from '../util/TriggerUtil';
import { makeEffect } from './buffEffects';
import { RolePropertyContainer } from './RolePropertyContainer';
import { RoundFightBuffLogicBaseVO } from './RoundFightBuffLogicBaseVO';
import { RoundFightBuffLogicEffectVO } from './RoundFightBuffLogicEffectVO';
import type { RoundRoleVO } from './RoundRoleVO';
import { TargetConditionVO } from './TargetConditionVO';

/** The `overlay` of a row whose repetition adds to triggers and rings. The values below it start both again. */
const OVERLAY_ADD = 2;

/** A buff that lies on a fighter. */
export class RoundFightBuffLogicExistVO extends RoundFightBuffLogicBaseVO {
  isActive = false;
  /** Everlasting since the fight began: it outlives its bearer's death. */
  startEverlast = false;
  triggerParam = '';
  triggerTimingList?: readonly number[];
  isTriggering = false;
  /** Infinite when there is no limit. */
  leftTriggerTime = 0;
  /** The ring at whose end it is removed, when above 0. */
  deactiveBigTurn = 0;
  attrContainer?: RolePropertyContainer;

  static GenerateVO(source: RoundRoleVO, originSource: RoundRoleVO, bearer: RoundRoleVO, buffId: number, level = 1) {
    const Class = CLASS_OF_KIND[BuffCfgObj.ins.getBuffCfg(buffId)?.defType ?? ''] ?? RoundFightBuffLogicExistVO;
    const buff = new Class();
    buff.SetData(source, originSource, bearer, buffId, level);
    return buff;
  }

  /** How many triggers one application gives. */
  protected get triggerTime(): number {
    const count = Number.parseInt(this.buffCfg.triggerTime, 10);
    return Number.isNaN(count) ? Infinity : count;
  }

  protected override OnSetData() {
    this.leftTriggerTime = 0;
    this.triggerParam = this.buffCfg.triggerParam;
    this.triggerTimingList = TriggerUtil.GetBuffTriggerTiming(this.buffCfg.triggerPoint);
  }

  /** Runs when it is applied, and again whenever the same source applies it anew. */
  Active(timing: number, ring: number) {
    const isFirst = this.layer === 0;
    this.isActive = true;
    if (isFirst) {
      this.layer = 1;
      fightModel().AddToActionVisionVO(timing, this);
      this.effectRole.OnBuffAdd(this);
    } else if (this.CanMerge()) {
      const { mergeTime } = this.buffCfg;
      this.layer = Math.min(this.layer + 1, mergeTime > 0 ? mergeTime : Infinity);
      this.effectRole.OnBuffOverLayer(this);
    }
    this.ResetOrAddTimeParam(ring, isFirst);
    // A reaction to its arrival may have ended it, and nothing would take its effect back.
    if (this.isActive && this.InstanceEffect()) this.DoTrigger(timing);
  }

  ResetOrAddTimeParam(ring: number, isFirst = false) {
    const { overlay } = this.buffCfg;
    if (overlay < 0 || overlay > OVERLAY_ADD) return;
    const { duration } = this;
    const adds = overlay === OVERLAY_ADD && !isFirst;
    this.leftTriggerTime = (adds ? this.leftTriggerTime : 0) + this.triggerTime;
    this.deactiveBigTurn = duration > 0 ? (adds ? this.deactiveBigTurn : ring) + duration - 1 : duration;
  }

  DeActive(timing: number) {
    if (!this.isActive) return;
    this.isActive = false;
    this.takeBackAttributes(timing);
    if (this.IsTaunt()) this.effectRole.SetTauntTarget(0);
    fightModel().AddToActionVisionVO(timing, undefined, undefined, this);
    this.effectRole.RemoveBuff(this);
  }

  GetDeactiveBigTurn(): number {
    return this.deactiveBigTurn;
  }

  CanTriggerByConstantPoint(timing: number): boolean {
    if (!this.triggerTimingList?.includes(timing)) return false;
    const point = this.buffCfg.triggerPoint;
    const followsSource = point === Point.SOURCE_TURN_EARLY || point === Point.SOURCE_TURN_END;
    return fightModel().IsTurnActor(followsSource ? this.sourceRole : this.effectRole);
  }

  CanTriggerByDynamicPoint(point: number, args: PointArgs): boolean {
    const { triggerPoint, triggerParam } = this.buffCfg;
    return triggerModel().CanTriggerByDynamicPoint(triggerPoint, point, this.effectRole, triggerParam, args);
  }

  TryDeactiveByDynamicPoint(timing: number, point: number, [role]: PointArgs) {
    const endsHere = point === Point.LOST_SHIELD && point === this.buffCfg.deactiveTriggerPoint;
    if (endsHere && role === this.effectRole) this.DeActive(timing);
  }

  /** One effect, with all that it sets off. What it sets off cannot trigger this buff again. */
  DoTrigger(timing: number, args: PointArgs = []) {
    if (this.isTriggering) return;
    this.isTriggering = true;
    const model = fightModel();
    const { sourceRole, originSourceRole, effectRole } = this;
    const effect = this.makeEffect(timing, args);
    const reactions = effect.effectRole.SyncBuffEffect(effect);
    model.AddToActionVisionVO(timing, undefined, effect);
    if (effect.usePassiveSkill) sourceRole.TriggerPassiveSkill(timing, model.curRing, ...effect.usePassiveSkill);
    if (effect.addBuff) effectRole.AddBuff(timing, model.curRing, sourceRole, originSourceRole, ...effect.addBuff);
    this.spendTrigger(timing);
    for (const reaction of reactions) reaction.fire();
    this.isTriggering = false;
  }

  /** Has all its remaining effects now, and ends. */
  Settle(timing: number) {
    const isCounted = this.leftTriggerTime > 0 && this.leftTriggerTime < Infinity;
    const ringsLeft = this.deactiveBigTurn > 0 ? this.deactiveBigTurn - fightModel().curRing + 1 : 0;
    let left = isCounted ? this.leftTriggerTime : ringsLeft;
    for (; left > 0 && this.isActive && this.effectRole.IsAlive(); left--) this.DoTrigger(timing);
    this.DeActive(timing);
  }

  /** A formula, or the row's `value`, with the source as A and the bearer as B; rounded up. */
  GetEffectValue(formula?: string): number {
    return Math.ceil(this.evaluate(formula || this.buffCfg.value));
  }

  /** Sets its layer of attributes anew, so that a formula follows the stack. */
  ReCalcuAttrContainer(): Record<string, number> {
    this.attrContainer ??= new RolePropertyContainer(this.effectRole);
    const values: Record<string, number> = {};
    for (const key of this.buffCfg.effectKey.split(',')) {
      values[key] = this.GetEffectValue();
      this.attrContainer.AddOrSetAttr(key, values[key]);
    }
    return values;
  }

  protected makeEffect(timing: number, args: PointArgs): RoundFightBuffLogicEffectVO {
    return makeEffect(this, timing, args);
  }

  protected evaluate(formula: string, b = this.effectRole): number {
    const layered = RoundFightCalcuUtil.ReplaceLayerFactor(formula, this.layer);
    const levelled = RoundFightCalcuUtil.ReplaceLevelFactor(layered, this.level);
    const filled = RoundFightCalcuUtil.TryReplaceRoleAttrFactor(levelled, this.sourceRole, b);
    return evaluate(filled, 'buff', this.buffId);
  }

  /** The `value` of a kind that holds a JSON record there. */
  protected readValue(): Record<string, string | number | undefined> {
    return decodeJsonStr(this.buffCfg.value);
  }

  private spendTrigger(timing: number) {
    // The end of such a buff takes its effect back, so an everlasting one must not end by having given it.
    const takesEffectBack = this.IsAttrTypeBuff() || this.IsTaunt();
    const isCounted = !this.IsEverlastEffect() || (this.triggerTime > 0 && !takesEffectBack);
    if (isCounted && this.leftTriggerTime > 0) this.leftTriggerTime--;
    if (this.IsOnceEffect() || (isCounted && this.leftTriggerTime === 0)) this.DeActive(timing);
  }

  private takeBackAttributes(timing: number) {
    const { attrContainer, effectRole: bearer } = this;
    if (!attrContainer || !bearer.ContainTempAttrContainer(attrContainer)) return;
    const oldMax = bearer.hpMax;
    bearer.RemoveTempAttrContainer(attrContainer);
    attrContainer.Clear();
    bearer.hp = Math.min(bearer.hp, bearer.hpMax);
    if (bearer.hpMax === oldMax) return;

    // The playback has to learn the new values. Without a buff id it shows nothing else.
    const effect = RoundFightBuffLogicEffectVO.of(this);
    effect.buffId = 0;
    effect.hpMax = bearer.hpMax;
    effect.hp = bearer.hp;
    fightModel().AddToActionVisionVO(timing, undefined, effect);
  }
}

/** Fires a passive skill for each share of its hp that the source has lost. The value reads "share_skill". */
abstract class LostHpBuff extends RoundFightBuffLogicExistVO {
  lostHpPercent = 0;
  passiveSkillId = 0;
  /** The shares answered so far. */
  useTimes = 0;

  protected override OnSetData() {
    super.OnSetData();
    const [share, skillId] = this.buffCfg.value.split('_').map(wholeNumber);
    this.lostHpPercent = share / WHOLE;
    this.passiveSkillId = skillId;
  }

  /** How many shares have been lost since it last asked. */
  protected takeNewShares(): number {
    const { hpMaxStart, hpLostTotal } = this.sourceRole;
    const share = Math.ceil(hpMaxStart * this.lostHpPercent);
    if (share <= 0 || this.isTriggering) return 0;
    const count = Math.max(0, Math.floor(hpLostTotal / share) - this.useTimes);
    this.useTimes += count;
    return count;
  }

  protected override makeEffect(timing: number, args: PointArgs) {
    const effect = super.makeEffect(timing, args);
    effect.usePassiveSkill = args as [skillId: number, level: number];
    return effect;
  }
}

/** Once for each share. */
export class RoundFightBuffLogicAttrSkillByLostHpVO extends LostHpBuff {
  override DoTrigger(timing: number) {
    for (let left = this.takeNewShares(); left > 0; left--) super.DoTrigger(timing, [this.passiveSkillId, this.level]);
  }
}

/** Once, with the number of shares as the skill's level. */
export class RoundFightBuffLogicDamageSkillByLostHpVO extends LostHpBuff {
  override DoTrigger(timing: number) {
    const count = this.takeNewShares();
    if (count > 0) super.DoTrigger(timing, [this.passiveSkillId, count]);
  }
}

/** Takes a number of attacks off its bearer. */
export class RoundFightBuffLogicResistVO extends RoundFightBuffLogicExistVO {
  resistType = 0;
  resistTime = 0;

  protected override get triggerTime() {
    return this.resistTime;
  }

  protected override OnSetData() {
    super.OnSetData();
    const { resistType, time } = this.readValue();
    this.resistType = wholeNumber(resistType);
    this.resistTime = wholeNumber(time);
  }

  override IsEverlastEffect() {
    return false;
  }

  protected override makeEffect(timing: number, args: PointArgs) {
    const effect = super.makeEffect(timing, args);
    effect.resistType = this.resistType;
    return effect;
  }
}

/** Passes a number of attacks on to another fighter. */
export class RoundFightBuffLogicTransSufferVO extends RoundFightBuffLogicExistVO {
  transSufferType = 0;
  transSufferTime = 0;
  targetCondition!: TargetConditionVO;

  protected override get triggerTime() {
    return this.transSufferTime;
  }

  protected override OnSetData() {
    super.OnSetData();
    const { transSufferType, time } = this.readValue();
    this.transSufferType = wholeNumber(transSufferType);
    this.transSufferTime = wholeNumber(time);
    this.targetCondition = new TargetConditionVO(decodeJsonStr(this.buffCfg.targetCondition));
  }

  override IsEverlastEffect() {
    return false;
  }

  GetSufferRole(): RoundRoleVO | undefined {
    return this.targetCondition.GetTarget(this.effectRole)[0];
  }

  protected override makeEffect(timing: number, args: PointArgs) {
    const effect = super.makeEffect(timing, args);
    const [taker] = args;
    if (typeof taker === 'object') effect.transSufferData = [this.transSufferType, taker];
    return effect;
  }
}

/** Lets its bearer repeat skills of one type. */
export class RoundFightBuffLogicSkillComboVO extends RoundFightBuffLogicExistVO {
  comboSkillType = 0;
  probability = 0;
  comboTimes = 0;
  /** A fraction. */
  damageRatio = 0;

  protected override OnSetData() {
    const { comboSkillType, probability, comboTimes, value } = this.readValue();
    this.comboSkillType = wholeNumber(comboSkillType);
    this.probability = wholeNumber(probability);
    if (probability) this.comboTimes = wholeNumber(comboTimes);
    if (value) this.damageRatio = this.GetEffectValue(String(value)) / WHOLE;
  }
}

/** Raises the damage of one skill or of all, perhaps by chance or only against some targets. */
export class RoundFightBuffLogicStrengthSkillDamageVO extends RoundFightBuffLogicExistVO {
  /** 0 for every skill. */
  skillId = 0;
  formulaStr = '';
  probability = 0;
  attrName = '';
  orderType = '';
  attrValue = 0;

  protected override OnSetData() {
    const { skillId, value, probability, attr, order, attrValue } = this.readValue();
    this.skillId = wholeNumber(skillId);
    this.formulaStr = String(value || '');
    this.probability = wholeNumber(probability);
    this.attrName = String(attr || '');
    this.orderType = String(order || '');
    this.attrValue = wholeNumber(attrValue);
  }

  GetDamage(skillId: number, target: RoundRoleVO): number {
    const { probability, attrName, orderType, attrValue } = this;
    if (probability && draw(this.effectRole, Purpose.STRENGTH) >= probability) return 0;
    if (attrName && !RoundFightCalcuUtil.CheckRoleAttrCondition(target, attrName, orderType, attrValue)) return 0;
    return this.skillId === 0 || this.skillId === skillId ? Math.ceil(this.evaluate(this.formulaStr)) : 0;
  }
}

/** Raises the damage ratio of one skill. B in its formula is the skill's target. */
export class RoundFightBuffLogicStrengthSkillRatioVO extends RoundFightBuffLogicExistVO {
  skillId = 0;
  protoFormula = '';

  protected override OnSetData() {
    const { skillId, value } = this.readValue();
    this.skillId = wholeNumber(skillId);
    this.protoFormula = String(value ?? '');
  }

  GetRatio(skillId: number, target: RoundRoleVO): number {
    return skillId === this.skillId ? Math.ceil(this.evaluate(this.protoFormula, target)) : 0;
  }
}

const CLASS_OF_KIND: Record<string, (new () => RoundFightBuffLogicExistVO) | undefined> = {
  ATTR_SKILL_BY_LOST_HP: RoundFightBuffLogicAttrSkillByLostHpVO,
  DAMAGE_SKILL_BY_LOST_HP: RoundFightBuffLogicDamageSkillByLostHpVO,
  RESIST: RoundFightBuffLogicResistVO,
  TRANS_SUFFER: RoundFightBuffLogicTransSufferVO,
  SKILL_COMBO: RoundFightBuffLogicSkillComboVO,
  STRENGTH_SKILL_DAMAGE: RoundFightBuffLogicStrengthSkillDamageVO,
  STRENGTH_SKILL_RATIO: RoundFightBuffLogicStrengthSkillRatioVO,
};
