import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';

// A draw of an activity has no row while the activity does not run.

export function isTicketOf(activityId: number, itemId: number): boolean {
  return LotteryCfgObj.ins.GetCfgByActivityId(activityId)?.itemId === itemId;
}

/** The bag holds the price of one draw. */
export function hasTicketsFor(activityId: number): boolean {
  const { itemId, itemNum } = LotteryCfgObj.ins.GetCfgByActivityId(activityId) ?? {};
  return !!itemId && BagModel.ins.checkIsEnough(itemId, itemNum, false);
}
