import type { long } from 'com/common/connect/utils/long';
import type { PlayerHeadVO } from 'com/zkProtocol/disguise';

/** A fighter's row on the end screen. */
export class KFLadderReportVo {
  sex = 0;
  id: long | null = null;
  /** One of `LadderCamp`. */
  camp = 0;
  name: string | null = null;
  skinId = 0;
  serverId = 0;
  winNum = 0;
  headVo: PlayerHeadVO | null = null;
}
