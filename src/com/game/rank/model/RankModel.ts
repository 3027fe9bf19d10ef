/*
 * Stores ranking pages by type as they arrive and words their values. `SetRankData` replaces the
 * own row, puts each other row at its rank and raises `RANK_UPDATE`; `OnRankSelfRankChanged` later
 * touches only the own row's rank. Sent rows are converted to `RankDataVO` on the way in. The
 * display settings live apart from the rows, so clearing a ranking does not remove them.
 */
import { long } from 'com/common/connect/utils/long';
import { writePage } from 'com/game/common/pages';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { SoulRoadCfgObj } from 'com/game/soulRoad/model/SoulRoadCfgObj';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerRankVo } from 'com/zkProtocol/rank';
import { EventDispatcher, single } from 'engine';
import { RankEvent, RankType } from '../constant/RankType';
import { display, knownDisplays, type RankDisplay } from './displays';
import { RankDataVO } from './vo/RankDataVO';

const NO_MORE_ROWS = 1000098;
const STAGE_TEXT = 13820;
const STAGES_OF_A_CHAPTER = 10;

/** The rankings as far as their pages have arrived, by rank type. */
export class RankModel extends EventDispatcher<'RANK_UPDATE' | 'RANK_SELF_RANK_CHANGED'> {
  static get ins() {
    return single(RankModel);
  }

  static get rankTypeDic(): Record<number, RankDisplay> {
    // The table is built once and then kept, so entries added by `RegisterRankType` stay in it.
    RankModel.ins.displays ??= knownDisplays();
    return RankModel.ins.displays;
  }

  static RegisterRankType(rankType: number, ...parts: Parameters<typeof display>): number {
    RankModel.rankTypeDic[rankType] = display(...parts);
    return rankType;
  }

  /** Rank r stands at r - 1; the places of pages that have not arrived are holes. */
  readonly playerRankVoArray: Record<number, RankDataVO[]> = {};
  readonly ownerPlayerRankVo: Record<number, RankDataVO> = {};
  private displays?: Record<number, RankDisplay>;

  GetExtParam(rankType: number): RankDisplay | undefined {
    return RankModel.rankTypeDic[rankType];
  }
  getPlayerRankVoArray(rankType: number): RankDataVO[] | undefined {
    return this.playerRankVoArray[rankType];
  }
  getOwnerRankVo(rankType: number): RankDataVO | undefined {
    return this.ownerPlayerRankVo[rankType];
  }

  /** Stores a page. The peak match brings rows that it has built itself. */
  SetRankData(rankType: number, begin: number, _end: number, rows: readonly PlayerRankVo[], own: PlayerRankVo | null) {
    // This comes before the check for an empty page, so even a page past the end replaces the own
    // row. If none was sent, an invalid row of rank 0 takes its place.
    this.ownerPlayerRankVo[rankType] = own
      ? RankDataVO.GenerateFromPlayerRankVO(rankType, own)
      : RankDataVO.GenerateEmptyRankVO(rankType, 0);
    // Only an empty page after the first means that the end was passed: stored rows stay and no
    // update is raised. An empty first page goes on, so that a list exists and the screens are
    // told.
    if (rows.length === 0 && begin > 1) {
      NoticeControl.ins.addToGeneral(NoticeControl.ins.getNoticeConfig(NO_MORE_ROWS));
      return;
    }
    this.playerRankVoArray[rankType] ??= [];
    for (const row of rows) {
      const entry =
        rankType === RankType.PEAK_MATCH ? (row as RankDataVO) : RankDataVO.GenerateFromPlayerRankVO(rankType, row);
      // The row's own rank decides its place, not `begin`: ranks 11 and 12 go to places 10 and 11.
      writePage(this.playerRankVoArray[rankType], row.rank, [entry]);
    }
    this.event(RankEvent.RANK_UPDATE, rankType);
  }

  OnRankSelfRankChanged(rankType: number, rank: number) {
    const own = this.ownerPlayerRankVo[rankType];
    // Without an own row the new rank is not kept, yet the event is still raised.
    if (own) own.rank = rank;
    this.event(RankEvent.RANK_SELF_RANK_CHANGED, rankType);
  }

  /**
   * The getters give undefined again until the next page arrives. No event is raised.
   */
  ClearRankData(rankType: number) {
    delete this.playerRankVoArray[rankType];
    delete this.ownerPlayerRankVo[rankType];
  }

  /** A row's value in words. */
  GetRankValueDesc(rankType: number, value: long | number): string {
    const number = value instanceof long ? value.toNumber() : value;
    switch (rankType) {
      case RankType.WILD_RANK:
      case RankType.WILD_NORMAL_RANK:
      case RankType.WILD_HARD_RANK:
        return SoulRoadCfgObj.ins.getRankNameById(number) ?? '';
      case RankType.KILL_CAP: {
        // For 23 the chapter is 2 + 1 = 3 and the stage 3 + 1 = 4, which reads 3-4; 30 reads 4-1.
        const chapter = Math.trunc(number / STAGES_OF_A_CHAPTER) + 1;
        return Lan.getLan(STAGE_TEXT, [`${chapter}-${(number % STAGES_OF_A_CHAPTER) + 1}`]);
      }
      case RankType.DEZAR_HALL_INVADE:
        return ZkUtil.formatNum(value);
      case RankType.HELL_RODE_RANK:
      case RankType.HELL_RODE_CROSS_RANK:
        return Lan.getLan(STAGE_TEXT, [number]);
      case RankType.PEAK_MATCH:
        return '';
      default:
        return String(value);
    }
  }
}
