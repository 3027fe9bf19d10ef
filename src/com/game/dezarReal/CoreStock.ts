import type { COMPOSERESOURCE } from 'ResourceSystem/csv';
import type { AbstractItem } from 'com/zkProtocol/item';
import { DezarRealCfgObj } from './DezarRealCfgObj';

/** The container's cores, counted once, so that the red dots of eighteen holes need not walk it again. */
export class CoreStock {
  /** By model. */
  private readonly counts = new Map<number, number>();
  private readonly bestOfHole = new Map<number, number>();

  constructor(items: readonly AbstractItem[]) {
    for (const { itemModelId, num } of items) if (num > 0) this.counts.set(itemModelId, this.countOf(itemModelId) + 1);
    for (const coreId of this.counts.keys()) {
      const hole = DezarRealCfgObj.ins.getCfgById(coreId)?.type;
      if (hole === undefined) continue;
      const best = this.bestOfHole.get(hole);
      if (best === undefined || isBetterCore(coreId, best)) this.bestOfHole.set(hole, coreId);
    }
  }

  bestFor(hole: number): number | undefined {
    return this.bestOfHole.get(hole);
  }

  /** Whether it holds the weight that the upgrade wants, or as many materials as it takes. */
  suffices(upgrade: COMPOSERESOURCE): boolean {
    let [total, count] = [0, 0];
    return materialsOf(upgrade).some(([modelId, weight]) => {
      count += this.countOf(modelId);
      total += this.countOf(modelId) * weight;
      return total >= upgrade.maxSuccess || count >= upgrade.maxNum;
    });
  }

  private countOf(modelId: number): number {
    return this.counts.get(modelId) ?? 0;
  }
}

/** By stars, then by quality. */
export function isBetterCore(coreId: number, thanId: number): boolean {
  const core = DezarRealCfgObj.ins.getCfgById(coreId);
  const other = DezarRealCfgObj.ins.getCfgById(thanId);
  return !!core && !!other && (core.starNum - other.starNum || core.quality - other.quality) > 0;
}

/** [model, weight] of all that an upgrade accepts. */
export function materialsOf(upgrade: COMPOSERESOURCE | null): number[][] {
  return numberPairs(upgrade?.extraItem ?? []);
}

/** Of texts such as "3_20". */
export function numberPairs(texts: readonly string[]): number[][] {
  return texts.map((text) => String(text).split('_').map(Number));
}
