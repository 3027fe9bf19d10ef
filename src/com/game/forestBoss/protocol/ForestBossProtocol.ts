import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_NeutralBossPanel } from 'com/zkProtocol/neutral';
import { single } from 'engine';

export class ForestBossProtocol extends BaseProtocol {
  static get ins() {
    return single(ForestBossProtocol);
  }

  /** Asks for the bosses of a line. */
  getNeutralBossInfos(lineId: number) {
    this.request(CM_NeutralBossPanel, { lineId });
  }
}
