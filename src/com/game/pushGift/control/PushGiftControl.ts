import { Params } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { PushGiftCfgObj } from 'com/game/pushGift/model/PushGiftCfgObj';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { PushGiftProtocol } from 'com/game/pushGift/protocol/PushGiftProtocol';
import { ToolKit } from 'com/utils/ToolKit';
import { single } from 'engine';

const WHOLE_CHANCE = 10_000;

export class PushGiftControl {
  static get ins() {
    return single(PushGiftControl);
  }

  readonly powerEnhanceEventType = PushGiftModel.POWER_UPGRADE;
  /** By offer: the second of the server's clock before which it is not asked for again. */
  readonly id2NextReqTimeSec = new Map<number, number>();

  /** Asks for the offer that answers to a trigger, or for a certain one. */
  reqAddGift(trigger: number | null, giftId = 0) {
    const table = PushGiftCfgObj.ins;
    const id = giftId > 0 ? giftId : table.getPushGiftCfgByEventId(trigger)?.id;
    const now = ToolKit.getServerTime();
    if (id === undefined || now < (this.id2NextReqTimeSec.get(id) ?? 0)) return;
    PushGiftModel.ins.isReqed = true;
    PushGiftModel.ins.curGiftId = id;
    PushGiftProtocol.ins.reqCMAddDirectBuy(id);
    const offer = table.getPushGiftCfgById(id);
    if (offer) this.id2NextReqTimeSec.set(id, now + offer.clientCd);
  }
  /** After a gain of power: asks for its offer, by chance. */
  isShowPowerEnhancePackage() {
    const offer = PushGiftCfgObj.ins.getPushGiftCfgByEventId(this.powerEnhanceEventType);
    if (offer && Math.random() <= offer.values / WHOLE_CHANCE) this.reqAddGift(this.powerEnhanceEventType);
  }
  OpenPushGiftPanel() {
    if (PushGiftModel.ins.getGiftArr().length === 0 || Params.isAuditing) return;
    UIManager.ins.openModuleByName('sub.pushGift.view.PushGiftPanel');
  }
}
