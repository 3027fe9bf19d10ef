import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ElementUseItem } from 'com/zkProtocol/element';
import { single } from 'engine';

export class ElementProtocol extends BaseProtocol {
  static get ins() {
    return single(ElementProtocol);
  }

  /** Feeds the spirits. */
  sendElementUseItem(num: number) {
    this.request(CM_ElementUseItem, { num });
  }
}
