/*
 * Unpacks four examination messages and passes their fields to the control or its model. Main
 * info, guards and boxes go to the model, a fight result goes to the control, which opens a panel.
 * Only the main info is followed by an event raised here.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_NineExaminationFightResult,
  SM_NineExaminationGuardInfo,
  SM_NineExaminationInfo,
  SM_NineExaminationOpenBox,
} from 'com/zkProtocol/nineexamination';
import { NineExaminationControl } from './control/NineExaminationControl';

export class SM_NineExaminationInfoHandler extends BaseHandler<SM_NineExaminationInfo> {
  override action() {
    const { layerId, grade, rewardRoundList, battleOnGuardMap, battleGuardIdList, rewardBoxMap } = this.message;
    // A plain number holds whole values exactly up to 2^53 - 1.
    const time = this.message.lastUpdateTime.toNumber();
    const control = NineExaminationControl.ins;
    control
      .GetModel()
      .OnMainInfo(layerId, grade, rewardRoundList, battleOnGuardMap, battleGuardIdList, time, rewardBoxMap);
    // Raised after the model has taken the data, so listeners that read the model find the new
    // state.
    control.event('GET_MAIN_INFO');
  }
}

export class SM_NineExaminationFightResultHandler extends BaseHandler<SM_NineExaminationFightResult> {
  override action() {
    const { result, rewardItemList, showReward } = this.message;
    NineExaminationControl.ins.OnFightResult(result, rewardItemList, showReward);
  }
}

export class SM_NineExaminationGuardInfoHandler extends BaseHandler<SM_NineExaminationGuardInfo> {
  override action() {
    // The operation type goes along with the guards, and how to apply it is left to the model.
    NineExaminationControl.ins.GetModel().OnHeroInfo(this.message.battleGuardMap, this.message.operateType);
  }
}

export class SM_NineExaminationOpenBoxHandler extends BaseHandler<SM_NineExaminationOpenBox> {
  override action() {
    NineExaminationControl.ins.GetModel().OnOpenBox(this.message.boxId, this.message.openNum);
  }
}
