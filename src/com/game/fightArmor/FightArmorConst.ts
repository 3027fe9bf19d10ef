import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';

export class FightArmorConst {
  /** Stands for the whole armour. */
  static readonly SHOW_ITEM = 900004;

  /** The quality whose colours a piece shows at its own quality step. */
  static GetDisplayQuality(itemId: number, quality: number): number {
    return FightArmorCfgObj.ins.GetQualityCfgByItemIdAndQuality(itemId, quality)?.quality ?? 1;
  }
}
