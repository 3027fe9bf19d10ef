/*
 * Sends the requests of the alliance training, one message class per method, through the request
 * that BaseProtocol provides. No method returns anything, so callers cannot wait on them for an
 * answer.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_AllianceTrainingAchieveReward,
  CM_AllianceTrainingAddBuff,
  CM_AllianceTrainingChallenge,
  CM_AllianceTrainingChallengeReward,
  CM_AllianceTrainingInfo,
  CM_AllianceTrainingRank,
} from 'com/zkProtocol/alliancetraining';
import { single } from 'engine';

export class AllianceExerciseProtocol extends BaseProtocol {
  static get ins() {
    return single(AllianceExerciseProtocol);
  }

  cmAllianceTrainingInfo() {
    this.request(CM_AllianceTrainingInfo);
  }
  /**
   * Passes both bounds on as given, without a check. The ranking screen asks for places 1 to 100.
   */
  cmAllianceTrainingRank(begin: number, end: number) {
    this.request(CM_AllianceTrainingRank, { begin, end });
  }
  /** Claims all that the damage has reached. */
  cmAllianceTrainingAchieveReward() {
    this.request(CM_AllianceTrainingAchieveReward);
  }
  /** Claims what the fights have brought. */
  cmAllianceTrainingChallengeReward() {
    this.request(CM_AllianceTrainingChallengeReward);
  }
  tosAllianceTrainingAddBuff() {
    this.request(CM_AllianceTrainingAddBuff);
  }
  tosAllianceTrainingChallenge() {
    this.request(CM_AllianceTrainingChallenge);
  }
}
