import { UIManager } from 'com/f1/ui/UIManager';
import { RechargeActivityProtocol } from 'com/game/rechargeactivity/protocol/RechargeActivityProtocol';
import { single } from 'engine';

const SCREEN = 'sub.rechargeactivity.RechargeActivityPanel';

export class RechargeActivityControl {
  static get ins() {
    return single(RechargeActivityControl);
  }

  get protocol() {
    return single(RechargeActivityProtocol);
  }

  openRechargeActivityPanel() {
    UIManager.ins.openModuleByName(SCREEN);
  }
  refreshRechargeActivityPanel() {
    if (UIManager.ins.getModuleIsOpen(SCREEN)) UIManager.ins.getModuleByName(SCREEN).refreshView();
  }
  sendGainFreeReward(activityId: number) {
    this.protocol.sendGainFreeReward(activityId);
  }
}
