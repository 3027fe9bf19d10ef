import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import type { Equipment } from 'com/zkProtocol/item';
import type { SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import { EventDispatcher, pending, single } from 'engine';

/** Opens boxes. Raises "AUTO_DELEGATE_CHANGE", "ON_REQ_OPEN_BOX" and "ON_DOUBLE_TIME_CHANGE". */
export class TreasureBoxControl extends EventDispatcher {
  static get ins() {
    return single(TreasureBoxControl);
  }

  get mainBoxInfo(): SM_MainBoxInfo | null {
    return NewBoxModel.ins.mainMsg;
  }
  getBoxFreeEquipment(): Equipment | null {
    return NewBoxModel.ins.getBoxFreeEquipment();
  }

  /** Whether it asked the server. */
  openBox(_count: number): boolean {
    return pending('TreasureBoxControl.openBox') ?? false;
  }
  /** Tickets left. */
  getBoxRemainCount(): number {
    return pending('TreasureBoxControl.getBoxRemainCount') ?? 0;
  }

  /** Boxes are being opened one after the other. */
  get isAutoOpen(): boolean {
    return pending('TreasureBoxControl.isAutoOpen') ?? false;
  }
  startAutoOpenBox(): void {
    return pending('TreasureBoxControl.startAutoOpenBox');
  }
  stopAutoOpenBox(_isNoticeShown = true): void {
    return pending('TreasureBoxControl.stopAutoOpenBox');
  }
  /** Whether the player's filter lets a piece pass. */
  isEquipmentSatisfy(_piece: Equipment): boolean {
    return pending('TreasureBoxControl.isEquipmentSatisfy') ?? true;
  }

  openCompareView(): void {
    return pending('TreasureBoxControl.openCompareView');
  }
  closeCompareView(): void {
    return pending('TreasureBoxControl.closeCompareView');
  }
  compareViewIsOpen(): boolean {
    return pending('TreasureBoxControl.compareViewIsOpen') ?? false;
  }
}
