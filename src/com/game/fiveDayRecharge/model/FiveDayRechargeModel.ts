import { FiveDayRechargeCfgObj } from 'ResourceSystem/data/FiveDayRechargeCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ElementModel } from 'com/game/element/model/ElementModel';
import type { FiveDayRechargeControl } from 'com/game/fiveDayRecharge/control/FiveDayRechargeControl';
import { MissionEndCfgObj } from 'com/game/missionEnd/model/MissionEndCfgObj';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { ConditionView } from 'com/utils/tableConditions';

export const FIVE_DAY_RECHARGE_ACTIVITY = 10170;

const LAST_DAY = 5;

/** Five days with a target of money each, and a big reward of the player's choice at their end. */
export class FiveDayRechargeModel {
  /** The present day, from 1. */
  index = 0;
  /** The money that counts for it. */
  rechargeNum = 0;
  gainRewardIndexList: number[] = [];
  /** The chosen big reward, from 1; 0 for none. */
  bigRewardIndex = 0;
  gainBigReward = false;
  nextRefreshTime = 0;
  /** The day that is selected on the screen. */
  curSelectIndex = 0;

  constructor(private readonly control: FiveDayRechargeControl) {}

  OnMainInfo(
    day: number,
    money: number,
    claimedDays: number[],
    choice: number,
    isBigRewardClaimed: boolean,
    nextRefreshTime: number,
  ) {
    this.index = day;
    this.rechargeNum = money;
    this.gainRewardIndexList = claimedDays;
    this.bigRewardIndex = choice;
    this.gainBigReward = isBigRewardClaimed;
    this.nextRefreshTime = nextRefreshTime;
    this.control.event('UPDATE_MAIN_INFO');
    this.UpdateReddot();
  }
  OnUpdateRecharge(money: number) {
    this.rechargeNum = money;
    this.control.event('UPDATE_RECHARGE_NUM');
    this.UpdateReddot();
  }
  OnGetIndexReward(day: number) {
    if (!this.IsGetIndexReward(day)) this.gainRewardIndexList.push(day);
    this.control.event('UPDATE_REWARD_STATE');
    this.UpdateReddot();
  }
  OnGetBigReward() {
    this.gainBigReward = true;
    this.control.event('UPDATE_REWARD_STATE');
    ReddotControl.ins.SetValue(ReddotConst.FIVE_DAY_RECHARGE_BIG_REWRAD_CANGET, 0);
  }
  OnChooseBigReward(choice: number) {
    this.bigRewardIndex = choice;
    this.UpdateReddot();
    this.control.event('UPDATE_BIG_REWARD_INDEX');
  }

  IsLock(day: number): boolean {
    return day > this.index;
  }
  IsGetIndexReward(day: number): boolean {
    return this.gainRewardIndexList.includes(day);
  }
  /** A day that has passed has met its target. */
  CanGetIndexReward(day: number): boolean {
    if (this.IsLock(day) || this.IsGetIndexReward(day)) return false;
    if (day < this.index) return true;
    const resourceId = ActivityModel.ins.getActivityResIdByActId(FIVE_DAY_RECHARGE_ACTIVITY);
    const row = FiveDayRechargeCfgObj.ins.GetCfgByIndex(resourceId, day);
    if (!row) console.error(`FIVEDAYRECHARGERESOURCE has no day ${day} for run ${resourceId}`);
    return row !== undefined && this.rechargeNum >= row.value;
  }
  /** Whether one is chosen plays no part. */
  CanGetBigReward(): boolean {
    if (this.gainBigReward || this.index !== LAST_DAY) return false;
    return this.IsGetIndexReward(LAST_DAY) || this.CanGetIndexReward(LAST_DAY);
  }
  /** The big rewards to choose from. */
  GetBigReward(resourceId: number): RewardDefines[] {
    const rewardIds = FiveDayRechargeCfgObj.ins.GetBigRewardCfg(resourceId)?.rewardId ?? [];
    return rewardIds.map(
      (id) => TableWordIndex.ins.getParseRewardObjByDefs(MissionEndCfgObj.ins.getItemById(id)?.rewardDefs)[0],
    );
  }
  /** The items that unlock elements and are not worth choosing: the element is owned, or the bag holds enough. */
  GetFilterItems(): ConditionView['extra'][] {
    const elements = ElementModel.ins;
    return elements.getElementCfgs().flatMap(({ id, consume }) =>
      TableWordIndex.ins
        .parseConfigCondition(UserObj.ins.playerInfo, consume)
        .filter(({ enough }) => enough || elements.getElementVo(id))
        .map(({ extra }) => extra),
    );
  }

  UpdateReddot() {
    const light = (path: string, isRed: boolean) => ReddotControl.ins.SetValue(path, Number(isRed));
    for (let day = 1; day <= LAST_DAY; day++) {
      light(ReddotConst.FIVE_DAY_RECHARGE_SINGLE_REWRAD + day, this.CanGetIndexReward(day));
    }
    light(ReddotConst.FIVE_DAY_RECHARGE_BIG_REWRAD_UNCHOOSE, this.bigRewardIndex === 0);
    light(ReddotConst.FIVE_DAY_RECHARGE_BIG_REWRAD_CANGET, this.CanGetBigReward());
  }
}
