import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { WingRefineCfgObj } from 'com/game/wingRefine/model/WingRefineCfgObj';
import { WingUpCfgObj } from 'com/game/wingRefine/model/WingUpCfgObj';
import type { WingVO } from 'com/zkProtocol/wing';

/** Slots whose piece changes how a role looks. */
export const lookSlots = { weapon: 0, secondWeapon: 1, body: 4, wing: 10, pet: 11 };

const wornModels = [lookSlots.weapon, lookSlots.secondWeapon, lookSlots.body, lookSlots.wing];

/** Strong pieces have models of their own, unless they are one of the two plain ones. */
export function addStrengthURL(name: string, strength: number, suffix = ''): string {
  if (/00[12](01)?$/.test(name) || strength < 7) return name + suffix;
  return name + (strength >= 9 ? '09' : '07');
}

/** The model that a piece gives to a role of that job; null when no such item exists. */
export function modelOfItem(itemId: number, slot: number, job: number): string | number | null {
  const item = BagCfgObj.ins.getItemById(itemId);
  if (!item) return null;
  if (slot === lookSlots.pet) return item.id;
  if (!wornModels.includes(slot)) return '';
  return (item as unknown as Record<string, string | undefined>)[`itemModel${job}`] ?? '';
}

export function modelOfWing({ level, useWingId }: WingVO, job: number): string | null {
  const refined = level >= 1 ? WingRefineCfgObj.ins.GetItemByKey(job, level) : null;
  if (!refined) return null;
  return WingUpCfgObj.ins.GetWingUpResByWingIdAndStage(useWingId, refined.baseCfg.stage)?.res ?? null;
}
