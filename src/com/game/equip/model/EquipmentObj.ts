import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import type { EquipmentHoldVO } from 'com/zkProtocol/equip';
import type { Equipment } from 'com/zkProtocol/item';
import { pending } from 'engine';

/** A slot with the piece worn in it. */
export class EquipmentObj {
  equipmentHoldVO: EquipmentHoldVO | null = null;
  quality = 0;
  /** Belongs to the slot, whatever it holds. */
  awakeLevel = 0;
  enhanceLevel = -1;
  extraAddLevel = -1;

  constructor(
    readonly equipType: number,
    readonly isBagHeard = true,
  ) {}

  get equipment(): Equipment | null {
    return this.equipmentHoldVO?.equipment ?? null;
  }

  setData(hold: EquipmentHoldVO, _isLookKept = false) {
    this.equipmentHoldVO = hold;
    this.quality = BagCfgObj.ins.getItemById(hold.equipment?.itemModelId ?? 0)?.quality ?? 0;
    this.enhanceLevel = hold.enhanceLv;
    this.extraAddLevel = hold.addLv;
  }
  getName(_dezarId = -1): string {
    return pending('EquipmentObj.getName') ?? '';
  }
}
