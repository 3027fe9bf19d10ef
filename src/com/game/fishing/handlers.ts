/*
 * Passes the server's fishing messages on to the one FishingMapControl, whose model keeps the
 * round and its catch.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_FishEnd, SM_FishStart, SM_FishUseAdditionItem } from 'com/zkProtocol/fish';
import { FishingMapControl } from './control/FishingMapControl';

export class SM_FishStartHandler extends BaseHandler<SM_FishStart> {
  override action() {
    const control = FishingMapControl.ins;
    // Left true after a trial, this would make tocFishEnd build a local reward instead of
    // reporting the catch.
    control.isTryFishing = false;
    control.model.setInfo(this.message);
    control.openReadyView();
  }
}

export class SM_FishEndHandler extends BaseHandler<SM_FishEnd> {
  override action() {
    FishingMapControl.ins.model.setRewardInfo(this.message);
  }
}

export class SM_FishUseAdditionItemHandler extends BaseHandler<SM_FishUseAdditionItem> {
  override action() {
    FishingMapControl.ins.model.event('ADDITION_ITEM', this.message);
  }
}
