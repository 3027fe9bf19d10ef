/*
 * Lists the packs on sale in the dispel event, each wrapped with its activity type, either as the
 * mall gives them or sorted for display. Nothing is kept between calls, so buys show up the next
 * time the list is asked for.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { sortRows } from 'ResourceSystem/data/rows';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { buysLeft } from 'com/game/activity/model/offers';
import type { Entry } from 'com/game/celebrateOpenServerActivity/model/CelebrateOpenServerActivityModel';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { single } from 'engine';
import { DispelActivity } from './codes';

export class QuirkyGiftPackageModel {
  static get ins() {
    return single(QuirkyGiftPackageModel);
  }

  GetQuirkyGiftPackage(): Entry<MALLRESOURCE>[] {
    const type = DispelActivity.GIFTS;
    // Without a known gift activity there is nothing to sell, and the button check gets an empty
    // list.
    if (!ActivityModel.ins.GetInfoDicByActivityId(type)) return [];
    const packs = MallCfgObj.ins.GetCfgsByActivityTypeId(type).filter(({ activityId }) => activityId === type);
    return packs.map((data) => ({ type, data }));
  }
  /** What is sold out comes last. */
  GetQuirkyGiftPackageAndSort(): Entry<MALLRESOURCE>[] {
    return sortRows(
      this.GetQuirkyGiftPackage(),
      ({ data }) => Number(isSoldOut(data)),
      ({ data }) => data.index,
    );
  }
}

function isSoldOut(pack: MALLRESOURCE): boolean {
  // Packs with a recharge id have their buys counted by the recharge model, the others by the
  // activity's own info.
  if (pack.rechargeId) return RechargeModel.ins.getBuysLeft(pack.rechargeId) === 0;
  return buysLeft(ActivityModel.ins.GetInfoDicByActivityId(DispelActivity.GIFTS), pack) <= 0;
}
