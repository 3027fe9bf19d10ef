/*
 * Sends the two thumbs requests; one carries the target's id as a `long`, the other is sent
 * without fields.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_LoadThumbsTargetInfo, CM_ThumbsUp } from 'com/zkProtocol/thumbs';

export class ThumbsProtocol extends BaseProtocol {
  cmThumbsUp(targetId: long) {
    this.request(CM_ThumbsUp, { targetId });
  }

  cmLoadThumbsTargetInfo() {
    this.request(CM_LoadThumbsTargetInfo);
  }
}
