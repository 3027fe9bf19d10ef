/*
 * Holds the last task info and two tables that are read from the configuration at first use and
 * then kept.
 */
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { SM_TalentDerivationTaskInfo } from 'com/zkProtocol/modeltask';
import { single } from 'engine';

const LOOP_COUNTS = 102801;
const BANNER_NAMES = 102802;

export class LoopPartyModel {
  static get ins() {
    return single(LoopPartyModel);
  }

  talentDerivationTaskInfo: SM_TalentDerivationTaskInfo | null = null;

  private bannerNames: Map<string, string> | null = null;
  private loopCounts: Map<string, string> | null = null;

  /** Empty for an id without a banner. */
  getBannerUrl(id: number | string): string {
    this.bannerNames ??= ConfigValueHelper.getTextPairs(BANNER_NAMES, ':');
    // The keys are text, so 3 and '3' find the same banner.
    const name = this.bannerNames.get(String(id));
    return name ? `art/res/loopParty/${name}.png` : '';
  }
  /**
   * Gives the count as text, or undefined for an unknown id.
   */
  getLoopTimes(id: number | string): string | undefined {
    this.loopCounts ??= ConfigValueHelper.getTextPairs(LOOP_COUNTS);
    return this.loopCounts.get(String(id));
  }
}
