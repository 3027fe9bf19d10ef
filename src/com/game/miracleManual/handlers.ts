/*
 * Pass the rebirth level from the server to the model, which refreshes the badges and raises its
 * event.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { MiracleManualModel } from 'com/game/miracleManual/model/MiracleManualModel';
import type { SM_MiracleHandbookInfo, SM_Rebirth } from 'com/zkProtocol/miraclehandbook';

export class SM_MiracleHandbookInfoHandler extends BaseHandler<SM_MiracleHandbookInfo> {
  override action() {
    MiracleManualModel.ins.SetReBirthLv(this.message.rebirthLv);
  }
}

export class SM_RebirthHandler extends BaseHandler<SM_Rebirth> {
  override action() {
    MiracleManualModel.ins.SetReBirthLv(this.message.rebirthLv);
    // Opened last, so that the model already holds the new level when the panel is asked for.
    MiracleManualControl.ins.OpenMiracleSuccessPanel();
  }
}
