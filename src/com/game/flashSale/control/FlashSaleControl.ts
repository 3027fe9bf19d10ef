/*
 * Offers one shared dispatcher through which the sale's model announces new data, and holds the
 * object that sends the sale's requests.
 */
import type { FlashSaleEvent } from 'com/game/flashSale/event/FlashSaleEvent';
import { FlashSaleProtocol } from 'com/game/flashSale/protocol/FlashSaleProtocol';
import { EventDispatcher, single } from 'engine';

export class FlashSaleControl extends EventDispatcher<typeof FlashSaleEvent.ON_INFO_CHANGE> {
  static get ins() {
    return single(FlashSaleControl);
  }

  readonly protocol = new FlashSaleProtocol();
}
