export class ArenaEvent {
  static readonly UPDATA_BASE_INFO = 'UPDATA_BASE_INFO';
  static readonly UPDATA_RANKLIST = 'UPDATA_RANKLIST';
  static readonly UPDATA_CHALLENGE = 'UPDATA_CHALLENGE';
  /** With the season's type. */
  static readonly UPDATA_SEASON_TIME_INFO = 'UPDATA_SEASON_TIME_INFO';
}
