import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_ElementAddExp,
  CM_ElementChallenge,
  CM_ElementDraw,
  CM_ElementOpenPanel,
  CM_ElementUnlock,
  CM_ElementUseItem,
} from 'com/zkProtocol/element';
import { single } from 'engine';

export class ElementProtocol extends BaseProtocol {
  static get ins() {
    return single(ElementProtocol);
  }

  sendElementOpenPanel() {
    this.request(CM_ElementOpenPanel);
  }
  sendElementChallenge(id: number, chapterId: number) {
    this.request(CM_ElementChallenge, { id, chapterId });
  }
  sendElementDraw(isTen: boolean) {
    this.request(CM_ElementDraw, { isTen });
  }
  sendElementUnlock(id: number) {
    this.request(CM_ElementUnlock, { id });
  }
  /** Feeds a spirit. */
  sendElementAddExp(id: number, itemId: number, num: number) {
    this.request(CM_ElementAddExp, { id, itemId, num });
  }
  /** Uses the item that gives energy. */
  sendElementUseItem(num: number) {
    this.request(CM_ElementUseItem, { num });
  }
}
