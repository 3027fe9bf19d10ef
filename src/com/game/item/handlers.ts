import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { GUARD_EVENT_DRAW_SOURCE } from 'com/game/guardActivity/constants';
import type { SM_RewardItem } from 'com/zkProtocol/core';
import { ItemPopViewPanelControl } from './control/ItemPopViewPanelControl';
import { ItemPopParams } from './model/ItemPopParams';

const silentSource = 11001;

/** Shows what the player has got. The items themselves come with the bag's messages. */
export class SM_RewardItemHandler extends BaseHandler<SM_RewardItem> {
  override action() {
    const { sourceId, items } = this.message;
    if (sourceId === silentSource) return;
    const itemBaseArray = [...items.values()].map(BaseItemData.CreateByAbstract);
    ItemPopViewPanelControl.ins.open(Object.assign(new ItemPopParams(), { itemBaseArray, sourceId }));
    if (sourceId === GUARD_EVENT_DRAW_SOURCE) ActivityControl.ins.updateGuardActivityMainPanel();
  }
}
