/*
 * Sends the request to open boxes; the count goes out unchecked, so callers limit it.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';

export class TreasureBoxProtocol extends BaseProtocol {
  /** Opens boxes, `count` at once. */
  OpenMainBox(count: number) {
    this.request(CM_OpenMainBox, { count });
  }
}
