import { BaseSkillVO } from './BaseSkillVO';
import type { RoundRoleVO } from './RoundRoleVO';
import { TargetConditionVO } from './TargetConditionVO';

/** A skill that is cast at targets: a normal attack, or an active skill, which costs anger. */
export class ActiveSkillVO extends BaseSkillVO {
  targetConditions: TargetConditionVO[] = [];

  override SetData(skillId: number, level: number, creator: RoundRoleVO, owner: RoundRoleVO) {
    super.SetData(skillId, level, creator, owner);
    this.targetConditions = TargetConditionVO.fromRows(this.cfg?.targetCondition ?? []);
  }

  override CanRelease(): boolean {
    return this.owner.anger >= (this.cfg?.angerCost ?? 0) && super.CanRelease();
  }
}

/** The skill in a delegate slot. */
export class DelegateSkillVO extends ActiveSkillVO {
  slotIndex = 0;
}
