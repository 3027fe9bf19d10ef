import type { FISHKINDRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { eachRow } from 'ResourceSystem/data/rows';
import { FishKindResourceCfg } from 'com/game/fishingChampionships/cfg/FishKindResourceCfg';
import { RoundType } from '../module/FishingEnum';

/** A list of "depth_count". */
const DENSITY = 105712;
const PROTECT_ITEMS = 105716;
const WAY_ITEM = 105717;
const LIGHT_ITEM = 105718;
const LAYERS = 105733;

const USUAL_DENSITY = 10;
const MOST_DRAWS = 102;
const NONE = -1;

/** Which kinds of fish live at which depth. The sea is cut into buckets, each named by the metre at its top. */
export class FishingMapCfg {
  /** The height of a bucket in metres. */
  readonly range = 10;
  /** Bands in a bucket; its fish take them in turn. */
  layer = 1;
  /** How many fish a bucket above each depth holds. */
  density: [depth: number, count: number][] = [];
  /** By kind, its fish in the population that is being built. */
  readonly maxNumObj = new Map<number, number>();

  private buckets: [top: number, kinds: FISHKINDRESOURCE[]][] = [];

  init() {
    const values = ConfigCfgObj.ins;
    this.layer = Math.max(values.getContenIntById(LAYERS) || 0, 1);
    this.density = values.getArray(DENSITY).map((pair: string) => pair.split('_').map(Number));
    const buckets = new Map<number, FISHKINDRESOURCE[]>();
    eachRow(FishKindResourceCfg.ins.map, (kind) => {
      if (kind.isPublic) return;
      const [top = 0, bottom = 0] = kind.refreshArea;
      for (let key = this.bucketOf(top); key < bottom; key += this.range) {
        buckets.set(key, [...(buckets.get(key) ?? []), kind]);
      }
    });
    this.buckets = [...buckets].sort(([a], [b]) => a - b);
  }

  getCfgById(id: number): FISHKINDRESOURCE | undefined {
    return FishKindResourceCfg.ins.getCfg(id);
  }
  bucketOf(metres: number): number {
    return metres - (metres % this.range);
  }
  getNumByMeter(bucket: number): number {
    return this.density.find(([depth]) => depth > bucket)?.[1] ?? USUAL_DENSITY;
  }

  /** Draws the kinds of a round's fish, by bucket, down to the bucket below the limit. */
  getFishList(depthLimit: number, fishType: number, season: number): Record<number, number[]> {
    const weightOf = ({ refreshSeason, commonWeight, rareWeight }: FISHKINDRESOURCE) => {
      if (!refreshSeason.includes(season)) return 0;
      return fishType === RoundType.COMMON ? commonWeight : rareWeight;
    };
    this.maxNumObj.clear();
    const reached = this.buckets.filter(([top]) => top <= depthLimit + this.range);
    return Object.fromEntries(reached.map(([top, kinds]) => [top, this.fill(top, kinds, kinds.map(weightOf))]));
  }
  /** A place in the list; -1 when nothing has a weight. */
  getFishByWeight(weights: readonly number[]): number {
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    if (total === 0) return NONE;
    const drawn = total * Math.random();
    let sum = 0;
    for (const [i, weight] of weights.entries()) {
      if (sum < drawn && drawn <= sum + weight) return i;
      sum += weight;
    }
    return weights.length - 1;
  }
  /** Draws a metre in the kind's range, above the limit if the range allows it. */
  getPosById(id: number, depthLimit: number, isSummoned = false): number {
    const kind = this.getCfgById(id);
    const [top = 0, bottom = top] = (isSummoned ? kind?.callRefreshArea : kind?.refreshArea) ?? [];
    return depthLimit <= top ? top : top + Math.floor(Math.random() * (Math.min(bottom, depthLimit) - top));
  }

  getProtectItem(): number[] {
    return ConfigCfgObj.ins.getNumberArray(PROTECT_ITEMS);
  }
  getWayItem(): number {
    return ConfigCfgObj.ins.getContenIntById(WAY_ITEM);
  }
  getLightItem(): number {
    return ConfigCfgObj.ins.getContenIntById(LIGHT_ITEM);
  }

  /** A draw of a kind that has its `maxNum` already is spent without result. */
  private fill(bucket: number, kinds: readonly FISHKINDRESOURCE[], weights: readonly number[]): number[] {
    const wanted = this.getNumByMeter(bucket);
    const ids: number[] = [];
    for (let draws = 0; ids.length < wanted && draws < MOST_DRAWS; draws++) {
      const place = this.getFishByWeight(weights);
      if (place === NONE) break;
      const { id, maxNum } = kinds[place];
      const count = this.maxNumObj.get(id) ?? 0;
      if (count >= maxNum) continue;
      this.maxNumObj.set(id, count + 1);
      ids.push(id);
    }
    return ids;
  }
}
