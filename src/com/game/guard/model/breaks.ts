import { canPay } from 'com/game/bag/costs';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { BreakGuardSpecialAttr } from 'com/zkProtocol/guard';
import type { Guard } from 'com/zkProtocol/item';
import { GuardFunction, STAR_BREAK } from '../constants';
import { GuardCfgObj } from './GuardCfgObj';

// A break adds a special attribute to a guard and lets it have more stars.

export const MOST_BREAKS = 4;
const STAR_CAP = 101019;
const LEAST_STAR = 101029;
const EXTRA_STARS = 101030;

/** NaN, which no star is below, when the settings do not go that far. */
export function starCap(breaks: number): number {
  const extra = breaks > 0 ? Number(ConfigValueHelper.getArray(EXTRA_STARS)[breaks - 1]) : 0;
  return ConfigValueHelper.getInteger(STAR_CAP) + extra;
}

export function isBreakOpen({ itemModelId, star }: Guard): boolean {
  return (
    UIOperUtil.checkOpen(GuardFunction.BREAKS) &&
    star >= ConfigValueHelper.getInteger(LEAST_STAR) &&
    GuardCfgObj.ins.getGuardBreakCfg(itemModelId) !== undefined
  );
}

/** "item_count" */
export function breakCost(guard: Guard): string | undefined {
  return GuardCfgObj.ins.getGuardBreakCfg(guard.itemModelId)?.breakConsume?.split(',')[attributeBreaks(guard)];
}

export function canBreak(guard: Guard): boolean {
  if (!isBreakOpen(guard) || guard.breakNum >= MOST_BREAKS) return false;
  const cost = breakCost(guard);
  return !!cost && canPay([cost]);
}

/** How many breaks come before the first one that adds stars. */
export function attributeBreaks(guard: Guard): number {
  const entries = breaksOf(guard);
  const first = entries.findIndex(({ attrType }) => attrType === STAR_BREAK);
  return first < 0 ? entries.length : first;
}

export function starsOfBreaks(guard: Guard): number {
  return breaksOf(guard)
    .filter(({ attrType }) => attrType === STAR_BREAK)
    .reduce((stars, entry) => stars + Math.max(0, (entry.attr?.level ?? 0) - 1), 0);
}

/** In the order of their steps. */
export function breaksOf({ breakGuardSpecialAttrs }: Guard): BreakGuardSpecialAttr[] {
  return [...(breakGuardSpecialAttrs ?? [])].sort(([a], [b]) => a - b).map(([, entry]) => entry);
}
