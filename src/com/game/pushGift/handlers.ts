/*
 * Passes the server's messages about offers on: a new list goes to `PushGiftModel`, while a
 * trigger is translated into the model's own number and makes `PushGiftControl` ask for the
 * matching offer.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_DirectBuyInfo, SM_TriggerDirectBuy } from 'com/zkProtocol/directbuy';
import { PushGiftControl } from './control/PushGiftControl';
import { PushGiftModel } from './model/PushGiftModel';

export class SM_DirectBuyInfoHandler extends BaseHandler<SM_DirectBuyInfo> {
  override action() {
    PushGiftModel.ins.updateGiftArr(this.message);
  }
}

export class SM_TriggerDirectBuyHandler extends BaseHandler<SM_TriggerDirectBuy> {
  override action() {
    const trigger = triggerOf(this.message);
    // The trigger numbers in the table start above 0, so this skips only functions without an
    // entry.
    if (trigger) PushGiftControl.ins.reqAddGift(trigger);
  }
}

/**
 * Function 30032 stands for two triggers: `triggerType` 0 gives 8, another value gives 2.
 */
function triggerOf({ functionId, triggerType }: SM_TriggerDirectBuy): number | undefined {
  const byFunction: Record<number, number> = {
    30027: PushGiftModel.HORSE_PACK,
    30032: triggerType === 0 ? PushGiftModel.GUARD_SUMMONING : PushGiftModel.WING_GIFTPACK,
    30064: PushGiftModel.RUNES_ENLIGHTENMENT,
    30069: PushGiftModel.GODWEAPEN_PACK,
    30078: PushGiftModel.TALENT_PACK,
    30081: PushGiftModel.GODFRIEND_PACK,
    31288: PushGiftModel.HIDDEN_WEAPON_PACK,
  };
  return byFunction[functionId];
}
