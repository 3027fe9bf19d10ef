import type { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { EventDispatcher, single } from 'engine';

const MAXIMUM_HP = '30';

/** The player's way back to life outside of battles. */
export class ReliveModel extends EventDispatcher {
  static get ins() {
    return single(ReliveModel);
  }

  reliveTime = 0;
  mapId = 0;
  monsterName = '';
  ifNeedExitCity = false;
  /** Seconds of the countdown; with 0 there is none. */
  readonly maxTime = 0;

  reliveAllMyPlayer(fillsHp = false) {
    const { playerInfo } = UserObj.ins;
    if (!playerInfo.isAlive()) this.relivePlayer();
    else if (fillsHp) playerInfo.HP = playerInfo.getFinalAttriute(MAXIMUM_HP);
  }

  reliveById(personId: long) {
    if (UserObj.ins.playerInfo.personId?.equal(personId)) this.relivePlayer();
  }

  /** No message asks for it. */
  relivePlayer() {}
}
