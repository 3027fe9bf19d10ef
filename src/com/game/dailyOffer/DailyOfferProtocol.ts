import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_GainDailyDeal } from 'com/zkProtocol/dailydeal';
import { single } from 'engine';

export class DailyOfferProtocol extends BaseProtocol {
  static get ins() {
    return single(DailyOfferProtocol);
  }

  reqGainMall(mallId: number) {
    this.request(CM_GainDailyDeal, { gainAll: false, mallId });
  }
  reqGainAll() {
    this.request(CM_GainDailyDeal, { gainAll: true, mallId: 0 });
  }
}
