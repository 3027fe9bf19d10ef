import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_LotteryDraw, SM_LotteryDrawInfo } from 'com/zkProtocol/lotterydraw';
import { LotteryModel } from './model/LotteryModel';

export class SM_LotteryDrawInfoHandler extends BaseHandler<SM_LotteryDrawInfo> {
  override action() {
    LotteryModel.ins.updateLotteryInfo(this.message);
  }
}

export class SM_LotteryDrawHandler extends BaseHandler<SM_LotteryDraw> {
  override action() {
    LotteryModel.ins.respLotteryDraw(this.message);
  }
}
