import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_LotteryDraw, CM_LotteryDrawSelfPick } from 'com/zkProtocol/lotterydraw';
import { single } from 'engine';

export class LotteryProtocol extends BaseProtocol {
  static get ins() {
    return single(LotteryProtocol);
  }

  sendCM_LotteryDraw(functionId: number, multi: boolean) {
    this.request(CM_LotteryDraw, { functionId, multi });
  }
  sendCM_LotteryDrawSelfPick(functionId: number, chooseRewardId: number) {
    this.request(CM_LotteryDrawSelfPick, { functionId, chooseRewardId });
  }
}
