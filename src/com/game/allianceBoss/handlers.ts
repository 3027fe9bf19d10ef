/*
 * Passes the server's messages about the alliance's boss on to the model, and for a fight's result
 * also opens the panel that shows it.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_AllianceBossBattleResult, SM_AllianceBossMainInfo } from 'com/zkProtocol/allianceboss';
import { AllianceBossControl } from './control/AllianceBossControl';
import { AllianceBossModel } from './model/AllianceBossModel';

export class SM_AllianceBossMainInfoHandler extends BaseHandler<SM_AllianceBossMainInfo> {
  override action() {
    AllianceBossModel.ins.AllianceBossMainInfo = this.message;
  }
}

export class SM_AllianceBossBattleResultHandler extends BaseHandler<SM_AllianceBossBattleResult> {
  override action() {
    // Has to come before the panel is opened, because the control takes no argument and reads the
    // result from the model.
    AllianceBossModel.ins.allianceBossBattleResult = this.message;
    AllianceBossControl.ins.OpenAllianceBossResultPanel();
  }
}
