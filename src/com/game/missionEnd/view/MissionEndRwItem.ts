import { BaseItem } from 'com/game/bag/view/BaseItem';
import type { RewardDefines } from '../model/RewardDefines';

const COUNT_SIZE = 20;
const AS_REWARD = 2;

/** A reward on a result screen; one that was obtained before is grey. */
export class MissionEndRwItem extends BaseItem {
  override get dataSource(): RewardDefines | null {
    return this._dataSource;
  }
  override set dataSource(entry: RewardDefines | null) {
    const isObtained = entry?.showGetItem ?? false;
    this._dataSource = entry;
    this.$countSize = COUNT_SIZE;
    this.setRewardDefineData(entry, AS_REWARD);
    this.txtNum.fontSize = COUNT_SIZE;
    this.hideEff(isObtained);
    this.grey = isObtained;
  }
}
