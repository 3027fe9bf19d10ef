export class AllianceExerciseEvent {
  static readonly UPDATA_INFO = 'UPDATA_INFO';
  static readonly UPDATA_BUFF = 'UPDATA_BUFF';
  /** Raised on `AllianceControl`. */
  static readonly UPDATA_TOTAL_REWARD = 'UPDATA_TOTAL_REWARD';
}
