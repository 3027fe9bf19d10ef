import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_AllianceRankPanel,
  SM_LingBingChallengeResult,
  SM_LingBingFindPlayer,
  SM_LingBingLootResult,
  SM_LingBingSettleAlertWin,
  SM_LingBingStateChange,
  SM_OpenLingBingPanel,
  SM_PersonalRankPanel,
} from 'com/zkProtocol/lingbing';
import { LingBingControl } from './control/LingBingControl';
import { LingBingModel } from './model/LingBingModel';

export class SM_LingBingStateChangeHandler extends BaseHandler<SM_LingBingStateChange> {
  override action() {
    LingBingModel.ins.setStarData(this.message);
  }
}

export class SM_OpenLingBingPanelHandler extends BaseHandler<SM_OpenLingBingPanel> {
  override action() {
    LingBingModel.ins.updateInfo(this.message);
  }
}

export class SM_PersonalRankPanelHandler extends BaseHandler<SM_PersonalRankPanel> {
  override action() {
    if (this.message) LingBingModel.ins.updatePersonalRing(this.message);
  }
}

export class SM_AllianceRankPanelHandler extends BaseHandler<SM_AllianceRankPanel> {
  override action() {
    if (this.message) LingBingModel.ins.updateAllianceRing(this.message);
  }
}

export class SM_LingBingFindPlayerHandler extends BaseHandler<SM_LingBingFindPlayer> {
  override action() {
    LingBingModel.ins.updateFindPerson(this.message);
  }
}

export class SM_LingBingChallengeResultHandler extends BaseHandler<SM_LingBingChallengeResult> {
  override action() {
    if (this.message) LingBingControl.ins.openLingBingBossSuccessPanel(this.message);
  }
}

export class SM_LingBingLootResultHandler extends BaseHandler<SM_LingBingLootResult> {
  override action() {
    if (this.message) LingBingControl.ins.openLingBingSuccessPanel(this.message);
  }
}

export class SM_LingBingSettleAlertWinHandler extends BaseHandler<SM_LingBingSettleAlertWin> {
  override action() {
    LingBingControl.ins.openLingBingEndPanel(this.message);
  }
}
