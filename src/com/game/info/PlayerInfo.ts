import type { long } from 'com/common/connect/utils/long';
import type { PlayerDetailInfo } from 'com/zkProtocol/player';
import { pending } from 'engine';

/** The own player. */
export class PlayerInfo {
  level = 1;
  exp = 0;
  gold = 0;
  coin = 0;
  personId: long | null = null;
  mapId = 0;
  equipPetId = 0;
  summonPetList: number[] = [];
  /** May use the developer commands of the server. */
  isOpenGm = false;

  /** Takes over what the server tells at login. */
  parseByDetailInfo(
    _detail: PlayerDetailInfo,
    _currencies: Map<number, number>,
    _allianceId: long,
    _allianceName: string,
    _alliancePosition: number | null,
    _haveTeamFlag: boolean,
    _nickName: string,
  ): void {
    return pending('PlayerInfo.parseByDetailInfo');
  }

  /** What the purse holds of a currency. */
  getCoinValueByType(_type: number): number {
    return pending('PlayerInfo.getCoinValueByType') ?? 0;
  }
}
