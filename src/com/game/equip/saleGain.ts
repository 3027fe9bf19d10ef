import { PlayerCfgObj } from 'ResourceSystem/data/PlayerCfgObj';
import type { Equipment } from 'com/zkProtocol/item';

const unit = 10_000;

/** Experience that a level takes; 0 when nobody knows. */
export function experienceOfLevel(level: number): number {
  return Number(PlayerCfgObj.ins.getDataById(level)?.exp ?? 0);
}

/** What came since `lastExp` was shown. At most one level was gained meanwhile. */
export function experienceGain(lastExp: number, exp: number, level: number): number {
  const gain = exp - lastExp;
  return gain < 0 ? gain + experienceOfLevel(level - 1) : gain;
}

/** "+100(+25)": what the sold pieces are worth, and what the player's extra rate, in 1/10000, adds to it. */
export function gainText(gain: number, sold: readonly Equipment[] | null, extraRate: number): string {
  const worth = (sold ?? []).reduce((sum, { level }) => sum + saleExperience(level), 0);
  const base = worth || Math.ceil(gain / (1 + extraRate / unit));
  return gain > base ? `+${base}(+${gain - base})` : `+${gain}`;
}

function saleExperience(level: number): number {
  return Number(PlayerCfgObj.ins.getDataById(level)?.getExp[0]?.value ?? 0);
}
