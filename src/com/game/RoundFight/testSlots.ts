import { Camp } from './constant/codes';
import { fightModel } from './control/RoundFightControl';
import { DelegateSkillVO } from './vo/ActiveSkillVO';
import { DelegateSkillSlotVO } from './vo/DelegateSkillContainer';
import { RoundDelegateRoleVO } from './vo/roles';
import { TargetConditionVO } from './vo/TargetConditionVO';

/** Gives the own side a delegate slot for each skill, bound to its first fighter, in place of those it had. */
export function useDelegates(...skillIds: number[]): DelegateSkillSlotVO[] {
  const container = fightModel().selfDelegateContainer;
  container.delegateSkillSlots.length = 0;
  return skillIds.map((skillId, i) => {
    const slot = new DelegateSkillSlotVO();
    const role = new RoundDelegateRoleVO();
    role.camp = Camp.DELEGATE;
    role.stationId = slot.slotIndex = i + 1;
    slot.delegateRole = role;
    slot.skillVO = new DelegateSkillVO();
    slot.skillVO.SetData(skillId, 1, role, role);
    slot.skillUserCondition = new TargetConditionVO({ side: 'FRIEND' });
    slot.UpdateSlotInfo(true);
    container.AddDelegateSlotVOs(slot);
    return slot;
  });
}
