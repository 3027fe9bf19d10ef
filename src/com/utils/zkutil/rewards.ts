/*
 * Turns table rows into lists of rewards and compares what the player holds with costs. An item's
 * own `lookTips` come first; without them its type decides, so that a WISHFULBOX leads through its
 * gift box to a reward id and a PANDORA to its numbered drop columns. Definitions go through
 * TableWordIndex, while drop columns are taken apart here. The sorting and the battle power
 * formula stand apart from this path.
 */
import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { MissionEndCfgObj } from 'com/game/missionEnd/model/MissionEndCfgObj';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { UserObj } from 'com/game/model/UserObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { type Definition, TableWordIndex } from 'com/utils/TableWordIndex';

const mostDrops = 100;
/** Bounds of the battle power's bands count in these. */
const bandUnit = 100_000_000;

interface Sortable {
  itemData: { quality: number; type: string } | null;
}

/** Sorts for display: by quality, equipment and boxes first. The mode only decides which list comes back. */
export function sortItemsDefined<T extends Sortable>(entries: T[], mode = 0): T[] {
  // The caller's own array is reordered, even when the mode then yields an empty list.
  entries.sort(({ itemData: a }, { itemData: b }) => {
    if (!a || !b) return 0;
    return b.quality - a.quality || rankOf(a.type) - rankOf(b.type);
  });
  // Modes 2 and 3 yield nothing, 0, 1 and 4 a shallow copy, and other modes the caller's array
  // itself, so changes to that result reach the caller's list.
  if (mode === 2 || mode === 3) return [];
  return mode === 0 || mode === 1 || mode === 4 ? [...entries] : entries;
}

function rankOf(type: string): number {
  if (type === 'EQUIPMENT') return 0;
  return type === 'PANDORA' || type === 'WISHFULBOX' ? 1 : 2;
}

export function parseReward(definitions: readonly Definition[] | null | undefined): RewardDefines[] {
  return TableWordIndex.ins.getParseRewardObjByDefs(definitions);
}

export function getRewardArrayByRewardId(rewardId: number): RewardDefines[] {
  return parseReward(MissionEndCfgObj.ins.getItemById(rewardId)?.rewardDefs);
}

/** What an item holds. */
export function parseRewardByItemCfg(item: ITEMRESOURCE): RewardDefines[] {
  // Explicit tips win over the type, so a box that has them never shows its drops.
  if (item.lookTips.length > 0) return parseReward(item.lookTips);
  if (item.type === 'WISHFULBOX') {
    const box = BagCfgObj.ins.getGiftBoxById(item.id);
    return box ? getRewardArrayByRewardId(box.rewardId) : [];
  }
  return item.type === 'PANDORA' ? dropsOf(item.id) : [];
}

export function parseRewardByRewardId(itemId: number): RewardDefines[] {
  const item = BagCfgObj.ins.getItemById(itemId);
  return item ? parseRewardByItemCfg(item) : [];
}

/** The columns "item1", "item2" and so on read "word item_count"; a missing count is 1. */
function dropsOf(itemId: number): RewardDefines[] {
  const drop = BagCfgObj.ins.getPandoraDropById(itemId) as Record<string, unknown> | undefined;
  const rewards: RewardDefines[] = [];
  // Counts from item0 to item99 and skips empty columns instead of stopping, so gaps in the
  // numbering are harmless. Without a row the loop does not start and the list stays empty.
  for (let i = 0; drop && i < mostDrops; i++) {
    const text = drop[`item${i}`];
    if (!text) continue;
    // For "Item 1001_5" the word before the space is dropped and "1001_5" remains, giving model
    // 1001 and count 5. Text without a space does not match, which leads to the warning and skips
    // only that column.
    const [, content] = /^\S* (.+)/.exec(String(text)) ?? [];
    if (!content) {
      console.warn(`PANDORADROPRESOURCE ${itemId}, item${i}: ${text}`);
      continue;
    }
    const [modelId, count = '1'] = content.split('_');
    const reward = new RewardDefines();
    reward.setData(Number.parseInt(modelId, 10), Number.parseInt(count, 10));
    rewards.push(reward);
  }
  return rewards;
}

type Cost = Pick<RewardDefines, 'type' | 'subType' | 'modelId' | 'num'>;

/** Whether the player can pay every cost. */
export function checkIsEnough(costs: readonly Cost[]): boolean {
  // An empty list of costs counts as payable, and so does a cost that is neither an item nor a
  // currency.
  return costs.every(({ type, subType, modelId, num }) => {
    if (type === 'Item') return BagModel.ins.getItemNumByModelId(modelId) >= num;
    if (type !== 'Currency') return true;
    // Other currencies fail here whatever the amount, whereas isEnoughConsume lets unknown words
    // pass.
    if (!['Coin', 'Gold', 'GUARD_CATCH_NET'].includes(subType)) return false;
    return TableWordIndex.ins.currencyAmount(UserObj.ins.playerInfo, subType) >= num;
  });
}

/** Only gold and coin can be short. */
export function isEnoughConsume(word: string, amount: number): boolean {
  if (word !== 'Gold' && word !== 'Coin') return true;
  return TableWordIndex.ins.currencyAmount(UserObj.ins.playerInfo, word) >= amount;
}

export function CheckCostColor(label: { color: string }, word: string, amount: number, color?: string) {
  // An empty colour also falls back to white, because `||` is used and not `??`.
  label.color = isEnoughConsume(word, amount) ? color || '#FFFFFF' : '#E75A50';
}

/** Lets large battle powers grow more slowly: each configured band, "from_to_rate", counts with its own rate. */
export function battleDecayFun(power: number): number {
  let sum = 0;
  // At exactly 100,000,000 or less no band is read, the sum stays 0 and the power comes back
  // unchanged.
  const bands: string[] = power > bandUnit ? ConfigValueHelper.getArray(100712) : [];
  for (const band of bands) {
    const [from, to, rate] = band.split('_').map(Number);
    if (from * bandUnit >= power) continue;
    // The rate is in ten-thousandths. With bands "0_2_10000" and "2_5_5000", a power of
    // 300,000,000 counts 200,000,000 in full and the next 100,000,000 by half, which makes
    // 250,000,000.
    const share = ((Math.min(power, to * bandUnit) - from * bandUnit) * rate) / 10_000;
    console.log(`战斗力区间:${share}`);
    sum += share;
  }
  console.log(`战斗力衰减打印：----result:${power},temp:${sum}`);
  // A sum of 0, as when no band applies, falls back to the full power.
  return sum || power;
}
