import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { pending } from 'engine';

/** An item as the bag's cells show it. */
export class BaseItemData {
  static CreateDataByRewardDefine(_reward: RewardDefines): BaseItemData {
    return pending('BaseItemData.CreateDataByRewardDefine');
  }
  static CreateDataByCostRewardDefine(_cost: RewardDefines): BaseItemData {
    return pending('BaseItemData.CreateDataByCostRewardDefine');
  }
}
