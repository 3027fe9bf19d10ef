import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_EliteMonsterLevelUp,
  CM_EliteMonsterSuiteLevelUp,
  CM_EliteMonsterSwitchSquad,
  CM_EliteMonsterTakeIn,
} from 'com/zkProtocol/elitemonster';
import { CM_EliteSpecialEffectActivate } from 'com/zkProtocol/elitespecial';
import { single } from 'engine';

export class EliteMonsterProtocol extends BaseProtocol {
  static get ins() {
    return single(EliteMonsterProtocol);
  }

  /** Activates an elite, or raises it by one level. */
  sendCM_EliteMonsterLevelUp(id: number) {
    this.request(CM_EliteMonsterLevelUp, { id });
  }
  sendCM_EliteMonsterSwitchSquad(squadId: number) {
    this.request(CM_EliteMonsterSwitchSquad, { squadId });
  }
  /** `squadMap` names the elite of each slot. */
  sendCM_EliteMonsterTakeIn(squadId: number, squadMap: Map<number, number>) {
    this.request(CM_EliteMonsterTakeIn, { squadId, squadMap });
  }
  sendCM_EliteMonsterSuiteLevelUp(suiteId: number) {
    this.request(CM_EliteMonsterSuiteLevelUp, { suiteId });
  }
  sendCM_EliteSpecialEffectActivate() {
    this.request(CM_EliteSpecialEffectActivate);
  }
}
