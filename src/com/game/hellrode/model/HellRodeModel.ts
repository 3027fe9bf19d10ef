import type { BEASTTIDEREWARDRESOURCE } from 'ResourceSystem/csv';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_BeastTideInfo } from 'com/zkProtocol/beasttide';
import type { PlayerRankVo } from 'com/zkProtocol/rank';
import { EventDispatcher, single } from 'engine';
import { TideReward } from '../constants';
import { HellRodeCfgObj } from './HellRodeCfgObj';

const TIDE_FUNCTION = 30111;

export interface TideRewardEntry {
  res: BEASTTIDEREWARDRESOURCE;
  isGetRew: boolean;
}

/** A name that the feature screens may look up; the events are written as texts. */
export class HellRodeEvents {}

/** The player's way through the beast tide. */
export class HellRodeModel extends EventDispatcher<'ROUND_INFO_UP' | 'TIDERANK_INFO_UP' | 'FIGHT_WIN_UP'> {
  static get ins() {
    return single(HellRodeModel);
  }

  /** The layer to fight next. */
  curRound = 1;
  tideInfo: SM_BeastTideInfo | null = null;
  /** The next fight follows by itself. */
  isAuto = false;
  /** Kept for the screens' effects. */
  isEffEnd = true;
  /** By layer. */
  readonly tideRankObj: Record<number, PlayerRankVo[]> = {};

  private entries?: Map<number, TideRewardEntry>;

  setTideInfo(info: SM_BeastTideInfo) {
    this.tideInfo = info;
    this.curRound = info.layerId;
    this.upRankRewGetState();
    this.tellChange();
  }

  /** A reward for the whole server can be collected. */
  noteServerReward() {
    if (!this.tideInfo) return;
    this.tideInfo.reward = true;
    this.tellChange();
  }

  /** The entries of both kinds of rewards by id, built at the first call. */
  initTypeRew(): ReadonlyMap<number, TideRewardEntry> {
    this.entries ??= new Map(rowsOf(HellRodeCfgObj.ins.rewardMap).map((res) => [res.id, { res, isGetRew: false }]));
    return this.entries;
  }
  upRankRewGetState() {
    const { receivedPersonalRewardList = [], receivedServerRewardList = [] } = this.tideInfo ?? {};
    for (const id of [...receivedPersonalRewardList, ...receivedServerRewardList]) {
      const entry = this.getCurRankPrvRewById(id);
      if (entry) entry.isGetRew = true;
    }
  }

  getCurRankPrvRewById(id: number): TideRewardEntry | undefined {
    return this.initTypeRew().get(id);
  }
  /** The personal rewards, the collected ones last. */
  getRewArr(): TideRewardEntry[] {
    return sortRows(this.entriesOf(TideReward.PERSONAL), ({ isGetRew }) => Number(isGetRew));
  }
  /** The first reward for the whole server that is not collected, else the first of them. */
  getCurShowRankId(): number {
    return this.entriesOf(TideReward.SERVER).find(({ isGetRew }) => !isGetRew)?.res.id ?? this.getStartRewId();
  }
  getStartRewId(): number {
    return this.entriesOf(TideReward.SERVER).at(0)?.res.id ?? 0;
  }
  getMaxRewId(): number {
    return this.entriesOf(TideReward.SERVER).at(-1)?.res.id ?? 1;
  }

  checkHellRodeAchieveRed(): boolean {
    return UIOperUtil.checkOpen(TIDE_FUNCTION) && (this.tideInfo?.reward ?? false);
  }
  checkHellRodeRewRed(): boolean {
    const isWaiting = ({ res, isGetRew }: TideRewardEntry) => !isGetRew && this.curRound > res.condition;
    return UIOperUtil.checkOpen(TIDE_FUNCTION) && this.entriesOf(TideReward.PERSONAL).some(isWaiting);
  }

  private entriesOf(type: number): TideRewardEntry[] {
    return [...this.initTypeRew().values()].filter(({ res }) => res.type === type);
  }

  private tellChange() {
    this.event('ROUND_INFO_UP');
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.HELLRODE_ACHIEVE);
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.HELLRODE_REW);
  }
}
