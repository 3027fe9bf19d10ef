/*
 * Feeds the server's messages about the alliance duel into `AllianceDuelModel`, except for the
 * result of a fight, which goes straight to a panel. Each of the model's changes made here also
 * runs `updateRed`, which refreshes the badge and raises the control's event for the screens.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type * as wire from 'com/zkProtocol/alliancebrawling';
import { AllianceDuelControl } from './control/AllianceDuelControl';
import { AllianceDuelModel } from './model/AllianceDuelModel';

export class SM_BrawlingTimeHandler extends BaseHandler<wire.SM_BrawlingTime> {
  override action() {
    // A message replaces the held schedule; the model's timer runs the same method to look at the
    // held one again.
    AllianceDuelModel.ins.updateTime(this.message);
  }
}

export class SM_BrawlingViewHandler extends BaseHandler<wire.SM_BrawlingView> {
  override action() {
    AllianceDuelModel.ins.updateInfo(this.message);
  }
}

export class SM_BrawlingSingupHandler extends BaseHandler<wire.SM_BrawlingSingup> {
  override action() {
    // A plain field that announces nothing by itself, hence the call of `updateRed` after it.
    AllianceDuelModel.ins.isAlreadySignUp = this.message.singup;
    AllianceDuelModel.ins.updateRed();
  }
}

export class SM_BrawlingCanSignupHandler extends BaseHandler<wire.SM_BrawlingCanSignup> {
  override action() {
    AllianceDuelModel.ins.updateCanSignUp(this.message.canSignup);
  }
}

export class SM_BrawlingCanFightHandler extends BaseHandler<wire.SM_BrawlingCanFight> {
  override action() {
    AllianceDuelModel.ins.updateCanFight(this.message.canFight);
  }
}

export class SM_BrawlingFightResultHandler extends BaseHandler<wire.SM_BrawlingFightResult> {
  override action() {
    // The result is not kept in the model; the panel receives it as its data.
    AllianceDuelControl.ins.openResultPanel(this.message);
  }
}
