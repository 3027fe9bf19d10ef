/*
 * Gathers the guards, power and further display data of one opposing team in a single object,
 * which `TugWarModel` can hold as `watchTeamVO`.
 */
import type { BoneVo } from 'com/zkProtocol/bone';
import type { HunheVO } from 'com/zkProtocol/hunhe';
import type { TugOfWarGuardVO } from 'com/zkProtocol/packet';

/** One team of an opponent, with all that a screen needs to show it. */
export class TugWarChallengeTeamVO {
  static GenerateVO(
    teamIndex: number,
    power: number,
    teamMap: Map<number, TugOfWarGuardVO>,
    playerDezarType: number,
    boneInfoMap: Map<number, BoneVo[]>,
    hunheVOList: HunheVO[],
  ): TugWarChallengeTeamVO {
    const team = new TugWarChallengeTeamVO();
    team.teamIndex = teamIndex;
    team.power = power;
    // The maps and the list are taken over without copying, so later changes to them show here
    // too.
    team.teamMap = teamMap;
    team.playerDezarType = playerDezarType;
    team.boneInfoMap = boneInfoMap;
    team.hunheVOList = hunheVOList;
    return team;
  }

  teamIndex = 0;
  power = 0;
  /** By slot. */
  teamMap = new Map<number, TugOfWarGuardVO>();
  playerDezarType = 0;
  boneInfoMap = new Map<number, BoneVo[]>();
  hunheVOList: HunheVO[] = [];
}
