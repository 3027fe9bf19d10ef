import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { writePage } from 'com/game/common/pages';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankControl } from 'com/game/rank/control/RankControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { PlayerRankVo, SM_PlayerRank } from 'com/zkProtocol/rank';
import { EventDispatcher } from 'engine';

const USUAL_MAIN_ACTIVITY = 10060;
const SHOW_HOURS = 200805;
const MAIN_RANK_TYPES = 200806;
const MAIN_ACTIVITIES = 200807;
const HOUR_SECONDS = 3600;
const PAGE = 20;

type Ranking = Pick<SM_PlayerRank, 'begin' | 'end' | 'ownerRank'> & { rankList: PlayerRankVo[] };

/** The ranking event: which main activity and which stage run, and the pages of their rankings. */
export class MostHeroModel extends EventDispatcher<'UPDATE_ACTIVITY' | 'RANK_INFO'> {
  mainActType = USUAL_MAIN_ACTIVITY;
  mainRankType: number = RankType.MOST_HERO_MAIN;
  /** The resource id and the type of the current stage. */
  currActId = 0;
  currActType = 0;
  /** The deepest rank that can be asked for. */
  _maxRank = 0;

  private readonly rankings = new Map<number, Ranking>();

  get configTime(): number {
    return ConfigValueHelper.getInteger(SHOW_HOURS) * HOUR_SECONDS;
  }
  getShowTime(): number {
    return this.configTime;
  }
  isOpen(): boolean {
    return ActivityModel.ins.checkActIdOpen(this.mainActType);
  }

  updateMainActId() {
    const candidates = (ConfigValueHelper.getArray(MAIN_ACTIVITIES) as unknown[]).map(Number);
    this.mainActType = candidates.find((type) => ActivityModel.ins.checkActIdOpen(type)) ?? this.mainActType;
  }
  updateMainRankId() {
    this.mainRankType = ConfigValueHelper.getPairs(MAIN_RANK_TYPES).get(this.mainActType) ?? this.mainRankType;
  }
  /** The resource id of the main activity; -1 without a run. */
  getMainActId(): number {
    return ActivityModel.ins.getActivityResIdByActId(this.mainActType);
  }
  /** The first of these stages that runs, or else the last. */
  getActId(stageIds: readonly number[]): number | undefined {
    const activities = ActivityModel.ins;
    return stageIds.find((id) => activities.checkActIdOpen(activities.getActIdByActResId(id))) ?? stageIds.at(-1);
  }
  updateCurrActId(stageId: number) {
    const type = ActivityModel.ins.getActIdByActResId(stageId);
    // The server may tell of a stage only when it opens: its type is not known before.
    if (stageId === this.currActId && type === this.currActType) return;
    this.currActId = stageId;
    this.currActType = type;
    this.event('UPDATE_ACTIVITY');
  }
  setMaxRank(rank: number) {
    this._maxRank = rank;
  }

  /** A first page takes the place of all that is held. */
  updateRank({ rankType, begin, end, rankList, ownerRank }: SM_PlayerRank) {
    const held = begin > 1 ? this.rankings.get(rankType) : undefined;
    const places = held?.rankList ?? [];
    writePage(places, Math.max(begin, 1), rankList);
    this.rankings.set(rankType, { begin: held?.begin ?? begin, end, rankList: places, ownerRank });
    this.event('RANK_INFO', rankType);
  }
  getOwnerRankByType(rankType: number): PlayerRankVo | undefined {
    return this.rankings.get(rankType)?.ownerRank ?? undefined;
  }
  /** A copy, without the gaps of pages that have not come. */
  getRankInfoByType(rankType: number): PlayerRankVo[] {
    return this.rankings.get(rankType)?.rankList.filter(Boolean) ?? [];
  }
  hasNexRank(rankType: number): boolean {
    const held = this.rankings.get(rankType);
    return held !== undefined && held.rankList.length === held.end && this._maxRank > held.end;
  }

  /** The page begins with the last rank that is held. */
  getNextRankByType(rankType: number) {
    const held = this.rankings.get(rankType);
    if (!held) return;
    const begin = held.end || 1;
    this.reqRankInfo(rankType, begin, begin + PAGE);
  }
  reqRankInfo20(rankType: number) {
    this.reqRankInfo(rankType, 1, PAGE);
  }
  reqRankInfo(rankType: number, begin = 1, end = 2) {
    const last = Math.min(end, this._maxRank);
    if (last > begin) RankControl.ins.protocol.reqPlayerRank(rankType, begin, last);
  }
}
