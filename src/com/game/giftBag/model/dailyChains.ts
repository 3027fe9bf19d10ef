import type { DAILYGIFTSRESOURCE } from 'ResourceSystem/csv';
import { sortRows } from 'ResourceSystem/data/rows';
import type { DailyGiftVO } from 'com/zkProtocol/dailygift';
import { GiftBagCfgObj } from './GiftBagCfgObj';

/** Where the player stands today in one chain of daily gifts. */
export interface ChainState {
  pack: DAILYGIFTSRESOURCE;
  /** The purchases of the latest pack that was bought, which may be the one before. */
  bought: number;
  /** The last pack is sold out. */
  isEnded: boolean;
}

/** The chains that have a pack to show, in their order; ended ones last. */
export function readChains(gifts: DailyGiftVO | null): ChainState[] {
  const chains = [...(gifts?.dailyGiftMap ?? [])].flatMap(
    ([type, times]) => stateOf(type, times.dailyGiftBuyTimesMap) ?? [],
  );
  return sortRows(
    chains,
    ({ isEnded }) => Number(isEnded),
    ({ pack }) => pack.typeIndex,
    ({ pack }) => pack.type,
  );
}

function stateOf(type: number, timesByIndex: ReadonlyMap<number, number>): ChainState | null {
  const packAt = (index: number) => GiftBagCfgObj.ins.getDailyGiftCfgByTypeAndIdx(type, index);
  const index = Math.max(1, ...timesByIndex.keys());
  const bought = timesByIndex.get(index) ?? 0;
  const latest = packAt(index);
  if (!latest) return null;
  if (latest.maxNum !== bought) return { pack: latest, bought, isEnded: false };
  if (latest.isEnd) return { pack: latest, bought, isEnded: true };
  const next = packAt(index + 1);
  return next && { pack: next, bought, isEnded: false };
}
