import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { appliesOn } from 'ResourceSystem/data/activityDays';
import { filterRows, groupRows, inRange, sortRows } from 'ResourceSystem/data/rows';
import { Params } from 'app';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

/** Where the overseas editions sell token coins. */
export const TOKEN_TAB = 19;
const TOKEN_PACK_LIMITS = 5002;

/** The goods of all shops. */
export class MallCfgObj {
  static get ins() {
    return single(MallCfgObj);
  }

  private readonly mapTypeDict = new Map<number, MALLRESOURCE[]>();
  private byRun?: Map<number, MALLRESOURCE[]>;
  private hwRechargeTokenLimitObj?: Map<number, number>;

  get map() {
    return CfgManager.getConfigMap('MALLRESOURCE');
  }

  getItemById(mallId: number): MALLRESOURCE | undefined {
    return this.map[mallId];
  }
  /** The goods of a tab, in their order. */
  getAllData(type: number): MALLRESOURCE[] {
    const goods = this.mapTypeDict.get(type) ?? inOrder(filterRows(this.map, (row) => row.type === type));
    this.mapTypeDict.set(type, goods);
    return type === TOKEN_TAB ? goods.filter((row) => !this.isHeldBack(row)) : goods;
  }
  /** The money that a player must have paid before a pack of token coins is offered. */
  GetRechargeTokenCoinLimit(productId: string): number {
    this.hwRechargeTokenLimitObj ??= ConfigValueHelper.getPairs(TOKEN_PACK_LIMITS);
    return this.hwRechargeTokenLimitObj.get(Number(productId)) ?? 0;
  }

  /** What an activity sells today. */
  GetCfgsByActivityTypeId(activityId: number): MALLRESOURCE[] {
    const day = ActivityModel.ins.GetOpenServerDay(activityId);
    return filterRows(this.ofActivity(activityId), ({ openday }) => appliesOn(openday, day));
  }
  /** The same for activities that come back: goods that name no days may name the openings in which they are sold. */
  GetCfgsByActivityTimes(activityId: number): MALLRESOURCE[] {
    const day = ActivityModel.ins.GetOpenServerDay(activityId);
    const opening = Number(ActivityModel.ins.getOpenTimes(activityId) ?? 0);
    return filterRows(this.ofActivity(activityId), ({ openday, openTimes }) => {
      if (openday.length === 2) return inRange(openday, day);
      return openTimes.length !== 2 || inRange(openTimes, opening);
    });
  }

  /** Red dots ask for these at every change of the bag. */
  private ofActivity(activityId: number): MALLRESOURCE[] {
    this.byRun ??= groupRows(this.map, (row) => row.activityOnlyId);
    return inOrder(this.byRun.get(ActivityModel.ins.getActivityResIdByActId(activityId)) ?? []);
  }
  private isHeldBack({ rechargeId }: MALLRESOURCE): boolean {
    if (!Params.isHwPlat || !RechargeCfgObj.ins.getRechargeById(rechargeId)?.cashCoin) return false;
    return RechargeModel.ins.accRechargeMoney < this.GetRechargeTokenCoinLimit(String(rechargeId));
  }
}

function inOrder(goods: readonly MALLRESOURCE[]): MALLRESOURCE[] {
  return sortRows(goods, (row) => row.index);
}
