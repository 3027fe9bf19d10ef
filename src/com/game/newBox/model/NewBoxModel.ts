import type { Equipment } from 'com/zkProtocol/item';
import type { SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import { EventDispatcher, pending, single } from 'engine';

/** The treasure box. Raises "UPDATE_MAIN_MOX_INFO". */
export class NewBoxModel extends EventDispatcher {
  static get ins() {
    return single(NewBoxModel);
  }

  /** What the server told last. */
  mainMsg: SM_MainBoxInfo | null = null;

  get curLevel(): number {
    return this.mainMsg?.level ?? 0;
  }
  updateMainBoxInfo(_info: SM_MainBoxInfo): void {
    return pending('NewBoxModel.updateMainBoxInfo');
  }
  /** The piece that waits for the player's choice. */
  getBoxFreeEquipment(): Equipment | null {
    return this.getBoxFreeEquipmentList()[0] ?? null;
  }
  getBoxFreeEquipmentList(): Equipment[] {
    return this.mainMsg?.freeEquipmentList ?? [];
  }
  /** Asks for the gift of the double opening when its time has come. */
  tryToTriggerGift(): void {
    return pending('NewBoxModel.tryToTriggerGift');
  }
}
