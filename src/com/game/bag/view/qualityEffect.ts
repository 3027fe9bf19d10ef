import { ringEffect } from 'com/game/equip/equipLook';

/** What plays over an item to show its quality. */
export interface QualityEffect {
  url: string;
  scale?: number;
  /** Offset from the middle of the cell. */
  y?: number;
}

const folder = 'art/res/equip/item_eff/';
const plainEffects: Record<number, QualityEffect | undefined> = {
  5: { url: `${folder}tipgrid_red.json` },
  9: { url: `${folder}tipgrid_rbw.json`, scale: 1.07, y: 1 },
};

/** Pieces and soul cores have a ring, other items a light around the frame. */
export function qualityEffectOf(quality: number, isRing: boolean): QualityEffect | null {
  if (!isRing) return plainEffects[quality] ?? null;
  const url = ringEffect(quality);
  return url ? { url } : null;
}
