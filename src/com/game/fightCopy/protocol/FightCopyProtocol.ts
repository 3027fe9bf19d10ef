/*
 * Turns each call into one request message for the server and keeps no state between calls. The
 * methods return nothing, so a caller cannot learn from the call itself whether the server agreed.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_EndViewBattleReport, CM_GiveBackRuleItem } from 'com/zkProtocol/bloodtown';
import { CM_EvilSquareSettleCurrRound } from 'com/zkProtocol/evilsquare';
import { CM_EndPKInMap, CM_SweepMap } from 'com/zkProtocol/world';
import { single } from 'engine';

export class FightCopyProtocol extends BaseProtocol {
  static get ins() {
    return single(FightCopyProtocol);
  }

  endBloodTownReport(reportId: long) {
    this.request(CM_EndViewBattleReport, { reportId });
  }
  /**
   * Goes out without any fields, unlike the other requests here.
   */
  giveBackRuleItem() {
    this.request(CM_GiveBackRuleItem);
  }
  endEvilSquareReport(reportId: long) {
    this.request(CM_EvilSquareSettleCurrRound, { reportId });
  }
  sweepMap(mapId: number) {
    this.request(CM_SweepMap, { mapId });
  }
  monsterDead(objectId: long, killMonster: boolean) {
    this.request(CM_EndPKInMap, { objectId, killMonster });
  }
}
