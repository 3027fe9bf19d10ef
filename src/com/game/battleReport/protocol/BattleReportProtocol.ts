import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import {
  CM_BattleReport,
  CM_BattleReportBrief,
  CM_BattleReportFinish,
  CM_BattleReportShare,
} from 'com/zkProtocol/fight';
import { CM_BattleReportBundle } from 'com/zkProtocol/fightbundle';

export class BattleReportProtocol extends BaseProtocol {
  Req(dungeonType: number, id: long) {
    this.request(CM_BattleReport, { dungeonType, id });
  }
  ReqBattleReportBrief(id: long) {
    this.request(CM_BattleReportBrief, { id });
  }
  ReqBattleReportFinish(id: long) {
    this.request(CM_BattleReportFinish, { id });
  }
  ReqShareBattleReport(dungeonType: number, idList: long[], channelId: number) {
    this.request(CM_BattleReportShare, { dungeonType, idList, channelIds: [channelId] });
  }
  ReqBattleReportBundle(dungeonType: number, bundleId: long) {
    this.request(CM_BattleReportBundle, { dungeonType, bundleId });
  }
}
