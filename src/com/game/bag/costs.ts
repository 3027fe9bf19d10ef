import { type Definition, TableWordIndex } from 'com/utils/TableWordIndex';
import { wholeNumber } from 'com/utils/toolkit/cells';
import { BagModel } from './model/BagModel';

/** So many of an item or a currency. */
export interface Cost {
  modelId: number;
  num: number;
}

/** A cost as tables write it: a definition, "item_count" or "item=count"; or one that is parsed already. */
export type WrittenCost = Definition | string | Cost;

type Costs = readonly WrittenCost[] | null | undefined;

export function parseCost(cost: WrittenCost): Cost {
  if (typeof cost === 'string') {
    const [modelId, num = 0] = cost.split(/[_=]/).map(wholeNumber);
    return { modelId, num };
  }
  return 'value' in cost ? TableWordIndex.ins.parseSingleRewardByDef(cost) : cost;
}

/**
 * The first cost that the bag does not cover; the player is told nothing. `watched` gains the items looked at, once
 * each: only a change of those can change the answer.
 */
export function firstMissingCost(costs: Costs, watched?: number[]): Cost | undefined {
  return costs?.map(parseCost).find(({ modelId, num }) => {
    if (watched && !watched.includes(modelId)) watched.push(modelId);
    return BagModel.ins.getItemNumByModelId(modelId) < num;
  });
}

export function canPay(costs: Costs, watched?: number[]): boolean {
  return !firstMissingCost(costs, watched);
}
