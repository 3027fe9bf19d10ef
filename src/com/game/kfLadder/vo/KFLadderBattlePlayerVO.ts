import type { long } from 'com/common/connect/utils/long';
import type { PlayerHeadVO } from 'com/zkProtocol/disguise';
import type { CrossLadderMatchVO } from 'com/zkProtocol/ladder';

/** A fighter of the running match. */
export class KFLadderBattlePlayerVO {
  /** One of `LadderCamp`. */
  camp = 0;
  /** His place in his team. */
  index = 0;
  /** One of `FighterState`. */
  state = 0;
  id: long | null = null;
  name = '';
  headVo: PlayerHeadVO | null = null;
  battleScore = 0;

  static GenerateFromServerData(member: CrossLadderMatchVO, camp: number, index: number, state: number) {
    const fighter = new KFLadderBattlePlayerVO();
    fighter.camp = camp;
    fighter.index = index;
    fighter.state = state;
    fighter.id = member.id;
    fighter.name = member.name;
    fighter.headVo = member.playerHeadVO;
    fighter.battleScore = member.battleScore.toNumber();
    return fighter;
  }
}
