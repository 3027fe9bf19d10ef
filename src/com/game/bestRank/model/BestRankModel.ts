import type { BestRankVo, SM_BestRankInfo } from 'com/zkProtocol/bestrank';
import { EventDispatcher, single } from 'engine';
import { BestRankCfg } from './BestRankCfg';
import { BestRankRed } from './BestRankRed';

/** The best player of each of several rankings, and which of these entries the player has liked. */
export class BestRankModel extends EventDispatcher<'UPDATE_INFO' | 'UPDATE_LAST'> {
  static get ins() {
    return single(BestRankModel);
  }

  bestRankVos: BestRankVo[] = [];
  clickRanks: number[] = [];

  initInfo({ bestRankVos, clickRanks }: SM_BestRankInfo) {
    this.bestRankVos = bestRankVos ?? [];
    this.clickRanks = clickRanks ?? [];
    BestRankRed.ins.updateRed();
    this.event('UPDATE_INFO');
  }

  getInfoByType(configId: number): BestRankVo | undefined {
    return this.bestRankVos.find((entry) => entry.configId === configId);
  }
  isClickRanks(configId: number): boolean {
    return this.clickRanks.includes(configId);
  }
  /** The likes that are left. */
  hasClickCons(): number {
    return BestRankCfg.ins.getMaxCons() - this.clickRanks.length;
  }
  canClick(): boolean {
    return this.hasClickCons() > 0;
  }
}
