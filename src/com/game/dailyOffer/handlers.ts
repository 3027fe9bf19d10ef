import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_DailyDealInfo } from 'com/zkProtocol/dailydeal';
import { DailyOfferModel } from './DailyOfferModel';

export class SM_DailyDealInfoHandler extends BaseHandler<SM_DailyDealInfo> {
  override action() {
    DailyOfferModel.ins.updateInfo(this.message);
  }
}
