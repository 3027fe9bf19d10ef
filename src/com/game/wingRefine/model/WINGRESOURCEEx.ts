import type { WINGRESOURCE } from 'ResourceSystem/csv';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { TableWordIndex } from 'com/utils/TableWordIndex';

/** A level of the wings, with its costs. */
export class WINGRESOURCEEx {
  private refineCost?: RewardDefines[];

  constructor(readonly baseCfg: WINGRESOURCE) {}

  /** What one step of refining takes. */
  get costItemLis(): RewardDefines[] | undefined {
    if (!this.refineCost && this.baseCfg.consumeItem) {
      const cost = new RewardDefines();
      cost.setData(this.baseCfg.consumeItem, 1);
      this.refineCost = [cost];
    }
    return this.refineCost;
  }
  get stageUpCost(): RewardDefines[] {
    return TableWordIndex.ins.getParseRewardObjByDefs(this.baseCfg.upStageConsume);
  }
}
