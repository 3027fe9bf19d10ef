import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceExerciseProtocol } from 'com/game/arenaExercise/protocol/AllianceExerciseProtocol';
import { single } from 'engine';

const ACHIEVEMENTS = 'sub.allianceExercise.AllianceExerciseReachRewardPanel';
const LAST_RANK = 100;

/** The screens of the training boss. */
export class AllianceExerciseControl {
  static get ins() {
    return single(AllianceExerciseControl);
  }

  reqRank() {
    AllianceExerciseProtocol.ins.cmAllianceTrainingRank(1, LAST_RANK);
  }
  openRankPanel() {
    this.reqRank();
    UIManager.ins.openModuleByName('sub.allianceExercise.AllianceExerciseRankPanel');
  }
  openAchieveRewardPanel() {
    UIManager.ins.openModuleByName(ACHIEVEMENTS);
  }
  closeAchieveRewardPanel() {
    UIManager.ins.closeModuleByName(ACHIEVEMENTS);
  }
  openBuffMemberPanel() {
    UIManager.ins.openModuleByName('sub.allianceExercise.AllianceExerciseEmbattlePanel');
  }
}
