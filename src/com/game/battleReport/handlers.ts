import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_BattleReportBrief, SM_BattleReportSection } from 'com/zkProtocol/fight';
import type { SM_BattleReportBundleSignal } from 'com/zkProtocol/fightbundle';
import { BattleReportControl } from './control/BattleReportControl';
import type { SM_BattleReportLoadOveride } from './message/SM_BattleReportLoadOveride';

export class SM_BattleReportSectionHandler extends BaseHandler<SM_BattleReportSection> {
  override action() {
    const { reportVO } = this.message;
    if (reportVO) BattleReportControl.ins.model.OnBattleReport(reportVO);
  }
}

export class SM_BattleReportBriefHandler extends BaseHandler<SM_BattleReportBrief> {
  override action() {
    BattleReportControl.ins.model.initBattleReportBrief(this.message);
  }
}

export class SM_BattleReportLoadHandler extends BaseHandler<SM_BattleReportLoadOveride> {
  override action() {
    const { reportVO, isReplay, dungeonType, mapId, resultMsgByte, extraMsgByte } = this.message;
    const { model } = BattleReportControl.ins;
    if (reportVO) model.OnBattleReportRecord(reportVO, isReplay, dungeonType, mapId, resultMsgByte, extraMsgByte);
  }
}

export class SM_BattleReportBundleSignalHandler extends BaseHandler<SM_BattleReportBundleSignal> {
  override action() {
    BattleReportControl.ins.GetBattleReportBundle(this.message.dungeonType, this.message.bundleId);
  }
}
