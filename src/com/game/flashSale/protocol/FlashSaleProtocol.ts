/*
 * Sends the sale's requests with the values as given, without checking them here or touching the
 * model. Buying names just a position, while claims and rankings also say which turn they mean.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_FlashSaleBuy, CM_FlashSaleLoad, CM_FlashSaleRank, CM_FlashSaleVieReward } from 'com/zkProtocol/flashsale';

export class FlashSaleProtocol extends BaseProtocol {
  cmFlashSaleBuy(position: number) {
    this.request(CM_FlashSaleBuy, { position });
  }
  /** Claims the prize of that type. */
  cmFlashSaleVieReward(turn: number, type: number) {
    this.request(CM_FlashSaleVieReward, { turn, type });
  }
  cmFlashSaleRank(turn: number) {
    this.request(CM_FlashSaleRank, { turn });
  }
  cmFlashSaleLoad() {
    this.request(CM_FlashSaleLoad);
  }
}
