import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_Sell, CM_UseItem } from 'com/zkProtocol/item';
import type { SellMesg } from 'com/zkProtocol/packet';

export class BagProtocol extends BaseProtocol {
  sellGood(sells: SellMesg[]) {
    this.request(CM_Sell, { sells });
  }
  useGoods(playerId: long, guid: long, num: number, params: Map<string, string>) {
    this.request(CM_UseItem, { playerId, guid, num, params });
  }
}
