import { canPay, type WrittenCost } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { single } from 'engine';
import { SoulLoopIntimacyCfg } from './SoulLoopIntimacyCfg';
import { SoulLoopIntimacyModel } from './SoulLoopIntimacyModel';

/** Tells the slots when their dot may have changed; they then ask `hasRedByIndex`. */
export class SoulLoopIntimacyRed {
  static get ins() {
    return single(SoulLoopIntimacyRed);
  }

  private costs?: Map<number, number>;

  constructor() {
    BagModel.ins.on('ITEM_UPDATE', this, this.updateRedByItemId);
  }

  updateRed() {
    for (const slot of SoulLoopIntimacyCfg.ins.getTypes()) this.updateRedByIndex(slot);
  }
  /** One item may pay for several slots. */
  updateRedByItemId(itemId: number) {
    this.costs ??= SoulLoopIntimacyCfg.ins.getConsIds();
    if (this.costs.has(itemId)) this.updateRed();
  }
  updateRedByIndex(slot: number) {
    SoulLoopIntimacyModel.ins.event(SoulLoopIntimacyModel.getRedEvenName(slot));
  }

  /** The player can pay for the next level of the slot. */
  hasRedByIndex(slot: number): boolean {
    const level = SoulLoopIntimacyModel.ins.getLvByType(slot);
    const row = SoulLoopIntimacyCfg.ins.getCfgByTypeAndLv(slot, level || 1);
    const next = SoulLoopIntimacyCfg.ins.getCfgByTypeAndLv(slot, level + 1);
    return row !== null && !row.max && !!next?.consume.length && this.checkIsEnough(next.consume);
  }
  checkIsEnough(costs: readonly WrittenCost[]): boolean {
    return canPay(costs);
  }
}
