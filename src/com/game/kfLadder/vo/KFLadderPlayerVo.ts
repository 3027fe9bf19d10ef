import type { LADDERTOURNAMENTRESOURCE } from 'ResourceSystem/csv';
import type { long } from 'com/common/connect/utils/long';
import type { PlayerHeadVO } from 'com/zkProtocol/disguise';
import { SlotState } from '../constant/codes';
import { KFLadderModel } from '../model/KFLadderModel';

/** One of the six places of two teams. A new one is empty. */
export class KFLadderPlayerVo {
  state: number = SlotState.WAITING;
  sex = 0;
  score = 0;
  name: string | null = null;
  id: long | null = null;
  serverid = 0;
  fightstate = 0;
  camp = 0;
  teamName = '';
  headVo: PlayerHeadVO | null = null;
  battleScore = 0;

  constructor(public index = 0) {}

  /** The tier of its score. */
  get cfg(): LADDERTOURNAMENTRESOURCE | undefined {
    return KFLadderModel.ins.getDanCfgByScore(this.score);
  }
}
