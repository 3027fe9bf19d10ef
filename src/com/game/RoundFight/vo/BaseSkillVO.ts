/*
 * Holds what every kind of skill shares and decides whether it may be released. SetData looks up
 * the row of the skill, copies its release conditions and builds its buff triggers; CanRelease
 * later tests those conditions against the owner, which can use up random numbers. SetData must
 * therefore run first. An id without a row leaves type 0, no conditions and no triggers.
 */
import type { SKILLRESOURCE } from 'ResourceSystem/csv';
import { skillLabel, skillRow } from 'ResourceSystem/data/skillRows';
import { Purpose, SkillType } from '../constant/codes';
import { draw } from '../util/chance';
import { RoundFightCalcuUtil, skillValue } from '../util/RoundFightCalcuUtil';
import { RoundFightBuffLogicTriggerVO } from './RoundFightBuffLogicTriggerVO';
import type { RoundRoleVO } from './RoundRoleVO';
import { SkillReleaseConditionVO } from './SkillReleaseConditionVO';
import { TargetConditionVO } from './TargetConditionVO';

/** A skill that a fighter has. */
export class BaseSkillVO {
  skillId = 0;
  level = 0;
  /** Who gave it to its owner. */
  creator!: RoundRoleVO;
  owner!: RoundRoleVO;
  cfg?: SKILLRESOURCE;
  releaseConditionList: SkillReleaseConditionVO[] = [];
  triggerBuffList: RoundFightBuffLogicTriggerVO[] = [];

  get skillType(): number {
    return this.cfg?.type ?? 0;
  }
  get skillName(): string {
    return skillLabel(this.skillId);
  }

  SetData(skillId: number, level: number, creator: RoundRoleVO, owner: RoundRoleVO) {
    this.skillId = skillId;
    this.level = level;
    this.creator = creator;
    this.owner = owner;
    this.cfg = skillRow(skillId);
    // Copied one by one, so that a change to this skill's conditions does not reach the row.
    this.releaseConditionList = this.cfg?.releaseCondition.map(copyCondition) ?? [];
    this.triggerBuffList = this.cfg ? readTriggerBuffs(this.cfg) : [];
  }

  /** All conditions must hold. */
  CanRelease(): boolean {
    // Stops at the first condition that fails, so a chance listed behind it draws no number. The
    // order in the row thus affects later draws. An empty list holds.
    return this.releaseConditionList.every((condition) => this.holds(condition));
  }

  IsNormalAttack() {
    return this.skillType === SkillType.NORMAL_ATTACK;
  }
  IsActive() {
    return this.skillType === SkillType.ACTIVE;
  }
  IsPassive() {
    return this.skillType === SkillType.PASSIVE;
  }
  IsFake() {
    return this.skillType === SkillType.GROUP;
  }
  IsDelegate() {
    return this.skillType === SkillType.DELEGATE;
  }

  private holds({ type, key, order, value }: SkillReleaseConditionVO): boolean {
    if (type === 'ATTR')
      return RoundFightCalcuUtil.CheckRoleAttrCondition(this.owner, key ?? '', order ?? '', value ?? 0);
    // A condition of an unknown type counts as met.
    if (type !== 'PROBABILITY') return true;
    // The value may be a formula, and its result is rounded up: 2499.2 becomes 2500, so draws from
    // 0 to 2499 succeed. A number is drawn even when the outcome is certain.
    return draw(this.owner, Purpose.RELEASE) < Math.ceil(skillValue(this, String(value ?? '')));
  }
}

function copyCondition({
  type = null,
  key = null,
  order = null,
  value = null,
}: Partial<SkillReleaseConditionVO>): SkillReleaseConditionVO {
  const condition = new SkillReleaseConditionVO();
  condition.type = type;
  condition.key = key;
  condition.order = order;
  condition.value = value;
  return condition;
}

function readTriggerBuffs({ id, triggerBuff, triggerBuffCondition }: SKILLRESOURCE): RoundFightBuffLogicTriggerVO[] {
  // Buffs and target conditions are paired by index, so unequal lengths discard all triggers of
  // the skill. Surplus conditions without any buff pass and give an empty list.
  if (triggerBuff.length > 0 && triggerBuff.length !== triggerBuffCondition.length) {
    console.error(`技能${id}的buff触发和buff目标条件数量不一致，请检查`);
    return [];
  }
  return triggerBuff.map(({ buffId, triggerRate }, i) => {
    const trigger = new RoundFightBuffLogicTriggerVO();
    const condition = new TargetConditionVO(triggerBuffCondition[i]);
    // One cell can hold several values: '11_12' becomes ['11', '12'].
    trigger.SetData(String(buffId).split('_'), String(triggerRate).split('_'), condition);
    return trigger;
  });
}
