import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { MallControl } from 'com/game/mall/control/MallControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type { Definition } from 'com/utils/TableWordIndex';
import { single } from 'engine';
import { levelsAndStages, unmetText } from './conditions';
import { MallCfgObj } from './MallCfgObj';
import { ShopModel } from './ShopModel';

export const NO_LIMIT = -1;
const SERVER_DAY_NOTICE = 1000804;

/** How often the goods have been bought, and what keeps the player from buying. Its events are `MallControl`'s. */
export class MallModel extends ShopModel {
  static get ins() {
    return single(MallModel);
  }

  readonly mallId2BuyTimes = new Map<number, number>();
  readonly allianceGvgBTimes = new Map<number, number>();

  /** Counts that the message does not name stay. */
  parseBuyTimesInfo(buyTimes: ReadonlyMap<number, number>) {
    for (const [id, times] of buyTimes) this.mallId2BuyTimes.set(id, times);
    MallControl.ins.event('on_mall_change');
  }
  setGvgBuyTimesInfo(buyTimes: ReadonlyMap<number, number>) {
    for (const [id, times] of buyTimes) {
      this.mallId2BuyTimes.set(id, times);
      this.allianceGvgBTimes.set(id, times);
    }
    MallControl.ins.event('ON_GVG_CHANGE');
  }

  getBuyTimes(id: number): number {
    return this.mallId2BuyTimes.get(id) ?? 0;
  }
  getAllianceGvgBuyTimes(id: number): number {
    return this.allianceGvgBTimes.get(id) ?? 0;
  }
  GetRemainTime(id: number): number {
    const limit = MallCfgObj.ins.getItemById(id)?.buyLimit ?? 0;
    return limit > 0 ? limit - this.getBuyTimes(id) : NO_LIMIT;
  }

  /** Names the first level or stage that the player lacks, or gives "". */
  getConditionsStr(conditions: readonly Definition[] | null | undefined): string {
    return unmetText(conditions, levelsAndStages);
  }
  /** Names the day of the server that the goods wait for, or gives "". */
  getMallBuyCond(goods: MALLRESOURCE | null | undefined): string {
    const last = (goods?.conditions ?? [])
      .filter(({ type, value }) => type === 'OPEN_SERVER' && Number(value) > TimeLimit.openServerDay)
      .at(-1);
    return last ? NoticeControl.ins.getNoticeConfig(SERVER_DAY_NOTICE, [last.value]) : '';
  }
}
