import { UIManager } from 'com/f1/ui/UIManager';
import { PeakMatchControl } from 'com/game/peakMatch/control/PeakMatchControl';
import { EventDispatcher, single } from 'engine';
import { RankType } from '../constant/RankType';
import { RankProtocol } from '../protocol/RankProtocol';

export class RankControl extends EventDispatcher {
  static get ins() {
    return single(RankControl);
  }

  readonly protocol = new RankProtocol();

  OpenRank(rankType: number) {
    UIManager.ins.openModuleByName('sub.rank.view.CommonRankPanel', '', rankType);
  }

  /** Asks for the ranks from `begin` to `end`. The peak match has a request of its own. */
  ReqRankData(rankType: number, begin: number, end: number) {
    if (rankType === RankType.PEAK_MATCH) PeakMatchControl.ins.GetProtocol().ReqRank(begin, end);
    else this.protocol.reqPlayerRank(rankType, begin, end);
  }
}
