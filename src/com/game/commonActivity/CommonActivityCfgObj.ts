import type { LOTTERYREWARDRESOURCE as Egg, WEEKENDBENEFITCAREERRESOURCE } from 'ResourceSystem/csv';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { filterRows, inRange } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { single } from 'engine';

export const EggQuality = { BRONZE: 1, SILVER: 2, GOLD: 3 } as const;

/** The eggs of an activity's draw, and the tiers of the weekend. */
export class CommonActivityCfgObj {
  static get ins() {
    return single(CommonActivityCfgObj);
  }

  static getBestEggLevel(eggs: readonly Egg[]): number {
    return Math.max(0, ...eggs.map(({ quality }) => quality));
  }

  getAllEggInfo(activityId: number): Egg[] {
    const lottery = LotteryCfgObj.ins.GetCfgByActivityId(activityId);
    return lottery ? GuardCfgObj.ins.getLotteryRewardTypeCfg(lottery.id) : [];
  }
  /** How many eggs there are before the first is drawn. */
  getAllInfoByCfg(activityId: number): number {
    return this.getAllEggInfo(activityId).reduce((total, { totalNum }) => total + totalNum, 0);
  }
  /** Without a quality, those of the best one. */
  getEggArrByLevel(activityId = 0, quality = 0): Egg[] {
    const eggs = this.getAllEggInfo(activityId);
    const wanted = quality || CommonActivityCfgObj.getBestEggLevel(eggs);
    return eggs.filter((egg) => egg.quality === wanted);
  }
  /** The gold, the silver and the bronze eggs. */
  getEggByQuality(activityId: number): Egg[][] {
    const { GOLD, SILVER, BRONZE } = EggQuality;
    return [GOLD, SILVER, BRONZE].map((quality) => this.getEggArrByLevel(activityId, quality));
  }

  getWeekendBenefitCareerResByCircle(periodId: number): WEEKENDBENEFITCAREERRESOURCE[] {
    const tiers = CfgManager.getConfigMap('WEEKENDBENEFITCAREERRESOURCE');
    return filterRows(tiers, ({ circle }) => inRange(circle, periodId));
  }
}
