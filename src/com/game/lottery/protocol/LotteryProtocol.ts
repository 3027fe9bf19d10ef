import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_LotteryDraw, CM_LotteryDrawSelfPick } from 'com/zkProtocol/lotterydraw';
import { single } from 'engine';
import { LotteryModel } from '../model/LotteryModel';

export class LotteryProtocol extends BaseProtocol {
  static get ins() {
    return single(LotteryProtocol);
  }

  sendCM_LotteryDraw(functionId: number, multi: boolean) {
    const isFree = !multi && LotteryModel.ins.getParam(functionId, 'LEFT_DAILY_FREE_TIMES') > 0;
    LotteryModel.ins.event('REQ_LOTTERY_DRAW', functionId);
    this.request(CM_LotteryDraw, { functionId, multi }, isFree);
  }
  sendCM_LotteryDrawSelfPick(functionId: number, chooseRewardId: number) {
    this.request(CM_LotteryDrawSelfPick, { functionId, chooseRewardId });
  }
}
