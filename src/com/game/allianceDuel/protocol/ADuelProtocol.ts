/*
 * Sends the player's requests in the alliance duel: to sign up, to see the pairing and to
 * challenge a member by id.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { long } from 'com/common/connect/utils/long';
import { CM_BrawlingFight, CM_BrawlingSingup, CM_BrawlingView } from 'com/zkProtocol/alliancebrawling';

export class ADuelProtocol extends BaseProtocol {
  cmBrawlingFight(targetId: long) {
    this.request(CM_BrawlingFight, { targetId });
  }
  cmBrawlingSingup() {
    this.request(CM_BrawlingSingup);
  }
  /** Asks for the pairing. */
  cmBrawlingView() {
    this.request(CM_BrawlingView);
  }
}
