/*
 * Keeps the server's latest records of the own land, the workers and the visited land, and works
 * out from them what screens and badges ask: idle workers, the price of the next hire, rich spots
 * and red dots. The three records start as null, and the queries on them then answer with zero,
 * null, false or an empty text, so they may be asked before any data has come. The video dot
 * stands apart: it goes by a day mark and not by these records.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BagModel } from 'com/game/bag/model/BagModel';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { DayMark } from 'com/utils/DayMark';
import type { SM_BlessedLandInfo, SM_BlessedLandWentInfo, SM_BlessedLandWorker } from 'com/zkProtocol/blessedland';
import { single } from 'engine';
import { TerritoryResourceCfgObj } from './TerritoryResourceCfgObj';

const values = { hireItem: 102712, hirePrices: 102713, firstWorkers: 102715, highLevel: 105503 };

/** The player's land, his workers, and the land that he visits. */
export class BlessedLandModel {
  static get ins() {
    return single(BlessedLandModel);
  }

  blessedLandInfo: SM_BlessedLandInfo | null = null;
  blessedLandWorker: SM_BlessedLandWorker | null = null;
  /** The screens drop it when the player goes home. */
  blessedLandWentInfo: SM_BlessedLandWentInfo | null = null;
  private readonly videoSeen = new DayMark('BlessLandVideoRed', () =>
    BadgeMgr.ins.updateBadgeState(BadgeEnum.BLESSED_LAND_VIDEO),
  );

  get isOtherPlayer(): boolean {
    return Boolean(this.blessedLandWentInfo);
  }
  get myAccount(): string {
    return this.blessedLandInfo?.account ?? '';
  }
  get idleNum(): number {
    const info = this.blessedLandInfo;
    return info ? info.totalWorker - info.useWorker : 0;
  }

  /** Of the next worker; null when there is none to hire. */
  get hirePrice(): [itemId: number, count: number] | null {
    if (!this.blessedLandInfo) return null;
    const hired = this.blessedLandInfo.totalWorker - ConfigValueHelper.getInteger(values.firstWorkers);
    // The list is indexed by the workers hired beyond the first ones: with 2 first workers and 3
    // in total the index is 1, the second price. An index past the end gives undefined, which
    // becomes null below.
    const price: number | undefined = ConfigValueHelper.getArray(values.hirePrices)[hired];
    return price === undefined ? null : [ConfigValueHelper.getNumber(values.hireItem), price];
  }

  /** A rich spot lies on the own land, and nobody works on it. */
  hasHighResource(): boolean {
    const highLevel = ConfigValueHelper.getInteger(values.highLevel);
    // A missing grab record and a count of 0 both mean that nobody works there. A spot whose
    // configId has no row is passed over.
    return (this.blessedLandInfo?.resourceVos ?? []).some(({ configId, grabVO }) => {
      const row = TerritoryResourceCfgObj.ins.getCfg(configId);
      return !grabVO?.ownerWorkerCount && !grabVO?.grabberWorkerCount && row !== undefined && row.level >= highLevel;
    });
  }
  hasWorkerInOhterLand(account: string): boolean {
    return this.blessedLandWorker?.workers.some(({ owner }) => owner === account) ?? false;
  }

  checkRed(): boolean {
    return this.idleNum > 0 && (this.blessedLandInfo?.energy ?? 0) > 0;
  }
  checkHireRed(): boolean {
    const price = this.hirePrice;
    // Owning exactly the price is enough.
    return price !== null && price[1] <= BagModel.ins.getItemNumByModelId(price[0]);
  }
  checkVideoRed(): boolean {
    return VideoRewardModel.ins.isVideoOpen() && !this.videoSeen.isSet;
  }
  /** Puts the video's dot out for today. */
  set isRedToday(isSeen: boolean) {
    // Marks only while the dot is lit, so a call made while the video is closed does not use up
    // the mark.
    if (isSeen && this.checkVideoRed()) this.videoSeen.set();
  }
  updateBlessLandRed() {
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.BLESSED_LAND);
  }
}
