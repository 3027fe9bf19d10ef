import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_FishEnd, CM_FishUseAdditionItem } from 'com/zkProtocol/fish';

export class FishingProtocol extends BaseProtocol {
  /** The list names the kind of each fish. */
  tocFishEnd(activityId: number, catchFishList: number[]) {
    this.request(CM_FishEnd, { activityId, catchFishList });
  }
  tocFishUseAdditionItem(activityId: number, useNum: number) {
    this.request(CM_FishUseAdditionItem, { activityId, useNum });
  }
}
