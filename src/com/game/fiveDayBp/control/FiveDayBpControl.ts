/*
 * Joins the dig pass's event channel and its outgoing requests in one shared instance.
 */
import { FiveDayBpProtocol } from 'com/game/fiveDayBp/protocol/FiveDayBpProtocol';
import { EventDispatcher, single } from 'engine';

export class FiveDayBpControl extends EventDispatcher<'ON_BP_INFO_CHANGE' | 'ON_USE_BP_ITEM_RESULT' | 'CHANGE_TAB'> {
  static get ins() {
    return single(FiveDayBpControl);
  }

  readonly protocol = new FiveDayBpProtocol();
}
