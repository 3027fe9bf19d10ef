import { LuckyTreasureCfgObj } from 'ResourceSystem/data/LuckyTreasureCfgObj';
import { findRow } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { DayMark } from 'com/utils/DayMark';
import type { SM_TreasureEvaluationInfo, SM_TreasureEvaluationLottery } from 'com/zkProtocol/treasureevaluation';
import { EventDispatcher, single } from 'engine';
import { SearchTreasureControl } from '../control/SearchTreasureControl';

export const SEARCH_ACTIVITY = 10078;

type SearchEvent = 'UPDATE_TREASURE_EFF' | 'UPDATE_CLEAR_LOOP' | 'UPDATE_TREASURE_INFO';

/** The lucky search: each one brings an ordinary prize and luck, and now and then one of a few big prizes. */
export class SearchTreasureModel extends EventDispatcher<SearchEvent> {
  static get ins() {
    return single(SearchTreasureModel);
  }

  /** The running search, once the server has told of it. */
  saveData: SM_TreasureEvaluationInfo | null = null;
  /** The last answer. */
  superRewardData: SM_TreasureEvaluationLottery | null = null;
  isShowSearchRedPoint = false;
  /** 1 once a search has been told. */
  redFlag = 0;

  /** The marks that devices hold of this one have no year. */
  private readonly openedMark = new DayMark('saveKey_searchTreasure_', () => this.updateSearchRed(), {
    hasYear: false,
  });

  constructor() {
    super();
    ActivityModel.ins.on('UPDATE_ACTIVITY_INFO', this, this.onActivityChange);
    ActivityModel.ins.on('INIT_ACTIVITY_INFO', this, this.onActivityChange);
  }

  get LuckyTreasureResource() {
    return LuckyTreasureCfgObj.ins.map;
  }

  initTreasureData(search: SM_TreasureEvaluationInfo) {
    this.saveData = search;
    SearchTreasureControl.ins.updateSearchView();
    this.redFlag = 1;
    this.updateSearchRed();
  }
  updateTreasureData(answer: SM_TreasureEvaluationLottery) {
    const { luckyValue, rewardId, normalRewardId } = answer;
    const { saveData: search } = this;
    const bigPrize = rewardId > 0 && search?.bigPrizes.get(rewardId);
    if (search) search.luckyValue = luckyValue;
    if (bigPrize) bigPrize.getNum++;
    this.superRewardData = answer;
    if (normalRewardId > 0) {
      if (search) search.isFreeTime = false;
      this.judgeWhichNomal(normalRewardId);
    }
    if (rewardId > 0) {
      SearchTreasureControl.ins.playSuperEff();
      this.event('UPDATE_CLEAR_LOOP');
    }
    this.updateRed();
    this.event('UPDATE_TREASURE_INFO');
  }
  /** Tells the screens the place of the ordinary prize that was won. */
  judgeWhichNomal(rewardId: number) {
    const place = this.saveData?.normalPrizes.findIndex((prize) => prize.rewardId === rewardId) ?? -1;
    if (place >= 0) this.event('UPDATE_TREASURE_EFF', place);
  }

  /** The higher `sort` first. Screens hand it to `sort` as it is. */
  readonly NormalPrizesSort = (a: { rewardId: number }, b: { rewardId: number }): number =>
    this.getSortByRewardId(b.rewardId) - this.getSortByRewardId(a.rewardId);

  getSortByRewardId(rewardId: number): number {
    return findRow(this.LuckyTreasureResource, (row) => row.rewardId === rewardId)?.sort ?? 0;
  }

  /** The player has opened the search, which puts its dot out for today. */
  checkRedPoint() {
    this.openedMark.set();
  }
  checkLotteryRedPoint(): boolean {
    return this.isShowSearchRedPoint;
  }
  checkGiftPackRedPoint(): boolean {
    return ActivityModel.ins.getActGiftPackageRed(SEARCH_ACTIVITY);
  }
  updateRed() {
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.SEARCH_TREASURE_LOTTERY);
  }

  private updateSearchRed() {
    this.isShowSearchRedPoint = !this.openedMark.isSet;
    this.updateRed();
  }
  private onActivityChange(activityId?: number | null) {
    if (!activityId || activityId === SEARCH_ACTIVITY) BadgeMgr.ins.updateBadgeState(BadgeEnum.SEARCH_TREASURE_GIFT);
  }
}
