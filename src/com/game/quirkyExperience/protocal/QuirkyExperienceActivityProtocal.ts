/*
 * Sends the two evil monster requests through one shared instance. Both methods only fill in the
 * message and pass it on; no answer is handled or stored here.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_EvilMonsterDispel, CM_EvilMonsterRefresh } from 'com/zkProtocol/evilmonsterdispel';
import { single } from 'engine';

export class QuirkyExperienceActivityProtocal extends BaseProtocol {
  static get ins() {
    return single(QuirkyExperienceActivityProtocal);
  }

  ReqEvilMonsterRefresh() {
    this.request(CM_EvilMonsterRefresh, {});
  }
  ReqEvilMonsterDispel(index: number, eliteMonsterList: number[]) {
    this.request(CM_EvilMonsterDispel, { index, eliteMonsterList });
  }
}
