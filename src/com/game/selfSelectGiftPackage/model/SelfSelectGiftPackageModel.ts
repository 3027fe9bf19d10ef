/*
 * Holds what the server last said about the self-pick packs, and works out from it and the config
 * tables which packs to list, in what state, and what each slot offers. updateInfos replaces both
 * maps before it fires the event, so a listener that reads the model sees the new data.
 * getGiftArray sorts through getScore, which reads the same rewards map, so the order changes as
 * packs are taken.
 */
import type { SELFPICKGIFTRESOURCE } from 'ResourceSystem/csv';
import { sortRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { MissionEndCfgObj } from 'com/game/missionEnd/model/MissionEndCfgObj';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { SM_SelfPickGiftInfo } from 'com/zkProtocol/selfpickgift';
import { EventDispatcher, single } from 'engine';
import { SelfPickGiftResourceCfgObj } from './SelfPickGiftResourceCfgObj';

/** Packs show in this order. */
export const PackState = { UNTOUCHED: 0, BOUGHT: 1, SOLD_OUT: 2 } as const;

export interface Candidate {
  type: 'reward';
  data: BaseItemData;
  rewardId: number;
}

/** What the player has chosen for each self-pick pack, and how often he has had it. */
export class SelfSelectGiftPackageModel extends EventDispatcher<'DoUpdateSelfSelectPackageDatas'> {
  static get ins() {
    return single(SelfSelectGiftPackageModel);
  }

  readonly freeMaxTime = 1;
  /** Reward ids by pack. */
  pickInfo = new Map<number, number[]>();
  /** Times taken or bought, by pack. */
  rewards = new Map<number, number>();

  /**
   * Nothing is merged: a pack that is missing from the new message loses its old entry.
   */
  updateInfos({ pickInfo, rewards }: SM_SelfPickGiftInfo) {
    this.pickInfo = pickInfo;
    this.rewards = rewards;
    this.event('DoUpdateSelfSelectPackageDatas');
  }

  /** The ids of today's packs, in their order; null without the activity. */
  getGiftArray(): number[] | null {
    const run = ActivityModel.ins.GetInfoDicByActivityId(ActivityModel.SELF_SELCTGIFTPACKAGE);
    if (!run) return null;
    const packs = SelfPickGiftResourceCfgObj.ins.getSelfGiftByActivityId(run.id);
    const offered = packs.filter(({ openDay }) => openDay <= TimeLimit.openServerDay);
    // A pack without a rechargeId counts as free. State is the first sort key and id the second:
    // with 3 sold out and 5 and 4 untouched, the list is 4, 5, 3.
    const stateOf = ({ id, rechargeId }: SELFPICKGIFTRESOURCE) => this.getScore(id, !rechargeId);
    return sortRows(offered, stateOf, ({ id }) => id).map(({ id }) => id);
  }

  /** A `PackState`. */
  getScore(id: number, isFree: boolean): number {
    const times = this.rewards.get(id) ?? 0;
    if (times <= 0) return PackState.UNTOUCHED;
    // A free pack has no BOUGHT state, since one taking already reaches the limit of 1.
    if (isFree) return times < this.freeMaxTime ? PackState.UNTOUCHED : PackState.SOLD_OUT;
    const pack = SelfPickGiftResourceCfgObj.ins.getInfoById(id);
    const product = pack && RechargeCfgObj.ins.getRechargeById(pack.rechargeId);
    // With a purchase limit of 3, one or two purchases give BOUGHT and the third gives SOLD_OUT.
    // Without a product the limit is 0, so one purchase is enough for SOLD_OUT.
    return times < (product?.purchase ?? 0) ? PackState.BOUGHT : PackState.SOLD_OUT;
  }

  /** What can be chosen for slot 0 or 1 of a pack. */
  getRewardItemArray(id: number, slot: number): Candidate[] {
    const pack = SelfPickGiftResourceCfgObj.ins.getInfoById(id);
    // An unknown pack and a slot other than 0 or 1 both end in an empty list.
    const rewardIds = [pack?.pickReward1, pack?.pickReward2][slot] ?? [];
    return rewardIds.map((rewardId) => {
      const definitions = MissionEndCfgObj.ins.getItemById(rewardId)?.rewardDefs;
      // Only the first item of a reward stands for it on screen; rewardId is kept beside it,
      // because a choice is sent as reward ids.
      const [data] = TableWordIndex.ins.getParseRewardObjByDefsToBaseItemData(definitions);
      return { type: 'reward', data, rewardId };
    });
  }
}
