import { EquipType } from 'com/game/equip/EquipType';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const unlockCosts = 106601;
const unlockedBefore = 106602;

/** What it takes to unlock the awakening of slots. */
export class AwakeUnlockCfgObj {
  static get ins() {
    return single(AwakeUnlockCfgObj);
  }

  /** By how many slots are unlocked already: "item_count|item_count". */
  private readonly costs = (ConfigValueHelper.getArray(unlockCosts) as string[]).map((entry) =>
    entry.split('|').map(readCost),
  );
  /** How many others a slot waits for: "HAT_3". */
  private readonly needed = new Map(
    (ConfigValueHelper.getArray(unlockedBefore) as string[]).map((entry) => {
      // The names of some slots have a "_" of their own.
      const [, name, count] = /^(.*)_(\d+)$/.exec(entry) ?? [];
      return [EquipType.str2EquipType(name), Number(count)];
    }),
  );

  getCost(unlocked: number): RewardDefines[] {
    const cost = this.costs[unlocked];
    if (!cost) console.error(`觉醒开孔觉醒 找不到消耗配置 index:${unlocked}`);
    return cost ?? [];
  }
  getNeeded(slot: number): number {
    return this.needed.get(slot) ?? 0;
  }
}

function readCost(text: string): RewardDefines {
  const [itemId, count] = text.split('_').map(Number);
  const cost = new RewardDefines();
  cost.setData(itemId, count);
  return cost;
}
