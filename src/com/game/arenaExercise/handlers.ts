import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import type {
  SM_AllianceTrainingBuffInfo,
  SM_AllianceTrainingInfo,
  SM_AllianceTrainingRank,
  SM_AllianceTrainingResult,
} from 'com/zkProtocol/alliancetraining';
import { AllianceExerciseModel } from './model/AllianceExerciseModel';

export class SM_AllianceTrainingInfoHanlder extends BaseHandler<SM_AllianceTrainingInfo> {
  override action() {
    const { canRewardItems, trainingRewardInfoVoList } = this.message;
    AllianceExerciseModel.ins.updateReward(canRewardItems, trainingRewardInfoVoList);
    AllianceExerciseModel.ins.setInfo(this.message);
  }
}

export class SM_AllianceTrainingBuffInfoHandler extends BaseHandler<SM_AllianceTrainingBuffInfo> {
  override action() {
    AllianceExerciseModel.ins.setBuffInfo(this.message);
  }
}

export class SM_AllianceTrainingRankHanlder extends BaseHandler<SM_AllianceTrainingRank> {
  override action() {
    AllianceExerciseModel.ins.updateRankInfo(this.message);
  }
}

export class SM_AllianceTrainingResultHandler extends BaseHandler<SM_AllianceTrainingResult> {
  override action() {
    UIManager.ins.openModuleByName('sub.allianceExercise.AllianceWinPanel', '', this.message);
  }
}
