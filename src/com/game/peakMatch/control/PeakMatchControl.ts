import { UIManager } from 'com/f1/ui/UIManager';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankControl } from 'com/game/rank/control/RankControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { ItemInfo } from 'com/zkProtocol/item';
import { EventDispatcher, single } from 'engine';
import { PeakMatchConst } from '../model/PeakMatchConst';
import { PeakMatchModel } from '../model/PeakMatchModel';
import { PeakMatchProtocol } from '../protocol/PeakMatchProtocol';
import type { PeakMatchPlayerVO } from '../vo/PeakMatchPlayerVO';

const RANKS_HAVE_CHANGED = 2005509;
const PURCHASE_VIEW = 2901;
const RANKS_ASKED = 50;

type Events = 'GET_MAIN_INFO' | 'GET_TICKET_INFO' | 'GET_LOG' | 'GET_ACHIEVE_INFO' | 'CROSS_DAY_OR_SEASON';

/** What the end screen opens with. `quickCount` is 0 after a real fight. */
export type FightEnd = [result: number, opponent: PeakMatchPlayerVO, rewards: ItemInfo[], quickCount: number];

/** The peak match: a ladder across servers on which the winner of a challenge takes the better rank. */
export class PeakMatchControl extends EventDispatcher<Events> {
  static get ins() {
    return single(PeakMatchControl);
  }

  private readonly model: PeakMatchModel = new PeakMatchModel(this);
  private readonly protocol = new PeakMatchProtocol();

  GetModel(): PeakMatchModel {
    return this.model;
  }
  GetProtocol(): PeakMatchProtocol {
    return this.protocol;
  }

  OnRefreshNotice() {
    NoticeControl.ins.noticeConfig(RANKS_HAVE_CHANGED);
    this.protocol.ReqMainInfo();
  }

  OpenMainPanel() {
    this.protocol.ReqMainInfo();
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchMainPanel');
  }
  OpenRankPanel() {
    RankControl.ins.ReqRankData(RankType.PEAK_MATCH, 1, RANKS_ASKED);
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchRankPanel');
  }
  OpenLogPanel() {
    this.protocol.ReqLog();
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchLogPanel');
  }
  OpenRankRewardPanel() {
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchRankRewardPanel');
  }
  OpenAchiveRewardPanel() {
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchAchiveRewardPanel');
  }
  OpenShopPanel() {
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchShopPanel');
  }
  OpenFightEndPanel(...end: FightEnd) {
    UIManager.ins.openModuleByName('sub.peakMatch.PeakMatchFightEndPanel', '', end);
  }
  OpenBuyEnergy() {
    UIOperUtil.openUIByType(PURCHASE_VIEW, null, null, null, PeakMatchConst.BUY_ENERGY_MALL_ID);
  }
}
