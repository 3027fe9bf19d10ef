import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { single } from 'engine';
import { RoundFightConst } from '../constant/RoundFightConst';
import { RoundFightControl } from '../control/RoundFightControl';
import type { DelegateSkillVO } from './ActiveSkillVO';
import type { RoundDelegateRoleVO } from './roles';
import type { TargetConditionVO } from './TargetConditionVO';

const NOT_COOLING = -1;

class CommonCooldown {
  readonly length = ConfigCfgObj.ins.getContenIntById(200501);
}

/** A delegate skill with its caster and cooldowns. These count in steps of the caller's choosing. */
export class DelegateSkillSlotVO {
  /** Also the station of its delegate. */
  slotIndex = 0;
  delegateRole?: RoundDelegateRoleVO;
  hasSkill = false;
  skillVO?: DelegateSkillVO;
  /** Chooses the fighter whose numbers the delegate uses. */
  skillUserCondition?: TargetConditionVO;
  skillColdTime = 0;
  /** The length of the cooldown that began last. */
  totalColdTime = 0;
  /** The steps at which the two cooldowns began. */
  coldTimeStepSkill = NOT_COOLING;
  coldTimeStepCommon = NOT_COOLING;
  isColdTime = false;

  static get COMMON_COLDTIME(): number {
    return single(CommonCooldown).length;
  }

  get isReady(): boolean {
    return this.hasSkill && !this.isColdTime;
  }

  UpdateSlotInfo(hasSkill: boolean, ..._ignored: unknown[]) {
    this.hasSkill = hasSkill;
  }

  BindSkillUser() {
    const { delegateRole, skillUserCondition } = this;
    if (delegateRole && skillUserCondition) [delegateRole.delegateTarget] = skillUserCondition.GetTarget(delegateRole);
  }

  Reset() {
    this.coldTimeStepSkill = this.coldTimeStepCommon = NOT_COOLING;
    this.setCooling(false);
  }

  EnterSkillColdTime(step: number) {
    this.coldTimeStepSkill = step;
    this.totalColdTime = this.skillColdTime;
    this.setCooling(true);
  }

  EnterCommonColdTime(step: number) {
    this.coldTimeStepCommon = step;
    this.totalColdTime = DelegateSkillSlotVO.COMMON_COLDTIME;
    this.setCooling(true);
  }

  UpdateColdTime(step: number) {
    if (!this.isColdTime) return;
    for (const began of ['coldTimeStepSkill', 'coldTimeStepCommon'] as const) {
      if (this[began] === NOT_COOLING || this[began] + this.totalColdTime >= step) continue;
      this[began] = NOT_COOLING;
      this.isColdTime = false;
    }
  }

  GetDesc(): string {
    const { slotIndex, skillVO } = this;
    if (!this.hasSkill || !skillVO) return `${slotIndex}号技能槽，空`;
    const user = this.delegateRole?.delegateTarget?.GetDesc() ?? '无';
    return `${slotIndex}号技能槽，${skillVO.skillName}，${skillVO.level}级，绑定角色：${user}`;
  }

  private setCooling(isCooling: boolean) {
    this.isColdTime = isCooling;
    RoundFightControl.ins.event('SKILL_SLOT_ENTER_CD', this.slotIndex);
  }
}

/** The delegate slots of the own side. Whoever gives the fighters also fills these and advances their cooldowns. */
export class DelegateSkillContainer {
  readonly delegateSkillSlots: DelegateSkillSlotVO[] = [];
  hasActivedSkill = false;

  AddDelegateSlotVOs(slot: DelegateSkillSlotVO) {
    this.delegateSkillSlots.push(slot);
  }

  GetSlot(index: number): DelegateSkillSlotVO | undefined {
    return this.delegateSkillSlots.find((slot) => slot.slotIndex === index);
  }
  GetSkillSlotInfo(index: number) {
    return this.GetSlot(index);
  }
  GetDelegate(index: number) {
    return this.GetSlot(index)?.delegateRole;
  }
  HasActivedSkill(): boolean {
    return this.hasActivedSkill;
  }

  ResetCD() {
    for (const slot of this.delegateSkillSlots) slot.Reset();
  }
  ResetRandomIndex() {
    for (const slot of this.delegateSkillSlots) slot.delegateRole?.ResetRandomIndex();
  }
  BindSkillUser() {
    for (const slot of this.delegateSkillSlots) slot.BindSkillUser();
  }

  /** The slot that casts now, if one is ready. It starts its own cooldown, and the other ready ones the common one. */
  CasterDelegateSkill(): DelegateSkillSlotVO | undefined {
    const caster = this.delegateSkillSlots.find((slot) => slot.isReady);
    if (!caster) return undefined;
    caster.EnterSkillColdTime(0);
    this.SkillCommonCold(0);
    return caster;
  }

  SkillCommonCold(step: number) {
    for (const slot of this.delegateSkillSlots) if (slot.isReady) slot.EnterCommonColdTime(step);
  }
  UpdateColdTime(step: number) {
    for (const slot of this.delegateSkillSlots) if (slot.hasSkill) slot.UpdateColdTime(step);
  }

  GetDelegateSkillDesc(): string {
    const filled = this.delegateSkillSlots.filter((slot) => slot.hasSkill);
    return filled.map((slot) => `${RoundFightConst.STR_2GAP}${slot.GetDesc()}\n`).join('');
  }
}
