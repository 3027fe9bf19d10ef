import type { FISHKINDRESOURCE, FISHWARORDERRESOURCE, FISHWARUNLOCKRESOURCE, MALLRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { filterRows } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BagModel } from 'com/game/bag/model/BagModel';
import { HeldReward } from 'com/game/item/HeldReward';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type {
  SM_FishPowerUpdate,
  SM_FishSeasonUpdate,
  SM_FishUpLevelEquipment,
  SM_FishWarOrderInfo,
  SM_PlayerFishInfo,
} from 'com/zkProtocol/fish';
import type { ItemInfo } from 'com/zkProtocol/item';
import { type Handler, single } from 'engine';
import { FishequipmentLevelResourceCfgObj } from '../cfg/FishequipmentLevelResourceCfgObj';
import { FishhandBookResourceCfg } from '../cfg/FishhandBookResourceCfg';
import { FishionChampionshipsCfg } from '../cfg/FishionChampionshipsCfg';
import { FishKindResourceCfg } from '../cfg/FishKindResourceCfg';
import { FishTypeHandbookResourceCfgObj } from '../cfg/FishTypeHandbookResourceCfgObj';
import { FishingChampionshipsControl } from '../control/FishingChampionshipsControl';
import {
  FishingChampionshipsHandbookState as Entry,
  FishingActivity,
  FishingChampionshipsFishType as FishType,
  UnlockType,
} from '../enum/codes';
import { FishingChampionshipsEquipmentType as Tool } from '../enum/FishingChampionshipsEquipmentType';
import { FishingChampionshipsSeasonType } from '../enum/FishingChampionshipsSeasonType';

const TICKET_ITEM = 105704;
/** "see_draw": the sums of the tools' levels from which the raffle can be seen, and played. */
const RAFFLE_LEVELS = 105705;
/** Its first number is the score for each box beyond the last tier of the pass. */
const EXTRA_BOX = 105720;

const USUAL_RUN = 1009001;
const USUAL_RAFFLE = 1301;
const RAFFLE_SOURCE = 20000;
const NO_LEVEL = 999;
const TOOLS = [Tool.FISHING_LINE, Tool.FISHHOOK, Tool.FISH_DROP];
const FISH_TYPES = [FishType.FISH, FishType.ROLE, FishType.BOX, FishType.OTHER];
const TRACKS = [0, 1, 2];
/** By reward type, from 1. */
const REWARD_COLUMNS = ['commonReward', 'creamReward', 'apexReward'] as const;

export interface TrackPrice {
  id: number;
  num: number;
  cfg: FISHWARUNLOCKRESOURCE;
}

/** The player's side of the fishing championship: power, tools, handbook and pass, and their red dots. */
export class FishingChampionshipsModel {
  static readonly type_reward_common = 1;
  static readonly type_reward_elit = 2;
  static readonly type_reward_apex = 3;

  static get ins() {
    return single(FishingChampionshipsModel);
  }

  smPlayerFishInfo: SM_PlayerFishInfo | null = null;
  /** By activity. */
  readonly fishWarOrderObj: Record<number, SM_FishWarOrderInfo | undefined> = {};

  id2HandbookState: Record<number, number | undefined> = {};
  /** By fish type: how many kinds are caught, and whether one of them waits with its reward. */
  type2CatchNum: Record<number, number | undefined> = {};
  type2CanReceive: Record<number, boolean | undefined> = {};
  /** Of all kinds caught. */
  starNum = 0;

  /** The weakest tool. */
  minEquipmentType: number = Tool.FISHING_LINE;
  minEquipmentLevel = NO_LEVEL;
  /** The screens choose it. */
  summonFishId = -1;
  /** The ticket for a round. */
  readonly treasureItemId = Number(ConfigCfgObj.ins.getContenById(TICKET_ITEM));

  private readonly heldReward = new HeldReward(RAFFLE_SOURCE);

  constructor() {
    for (const event of ['UPDATEACTIVITYSCORE_INFO', 'UPDATE_ACTIVITY_INFO', 'INIT_ACTIVITY_INFO'] as const) {
      ActivityModel.ins.on(event, this, this.updateActivity);
    }
    FishingChampionshipsControl.ins.on('FISH_WAR_UP', this, this.updateActivity);
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemChange);
  }

  get curSeason(): number {
    return this.smPlayerFishInfo?.season ?? FishingChampionshipsSeasonType.SEASON_SPRING;
  }
  /** The id under which tables know the present run. */
  get activitySubId(): number {
    const info = this.smPlayerFishInfo;
    return (info && recordOf(info.activityId)?.id) ?? USUAL_RUN;
  }

  updatePlayerFishInfo(info: SM_PlayerFishInfo) {
    this.smPlayerFishInfo = info;
    this.readHandbook(info);
    this.updateMinEquipmentLevel();
    refresh(
      BadgeEnum.FISHING_ACTIVITY_CAN_FIGHT,
      BadgeEnum.FISHING_ACTIVITY_HANDBOOK,
      BadgeEnum.FISHING_ACTIVITY_RAFFLE,
    );
  }
  updateEquipmentInfo({ equipmentType, level }: SM_FishUpLevelEquipment) {
    const info = this.smPlayerFishInfo;
    if (!info) return;
    (info.equipmentMap ??= new Map()).set(equipmentType, level);
    this.updateMinEquipmentLevel();
    refresh(BadgeEnum.FISHING_ACTIVITY_RAFFLE);
  }
  updateSeasonInfo({ season, seasonStartTime }: SM_FishSeasonUpdate) {
    const info = this.smPlayerFishInfo;
    if (!info) return;
    info.season = season;
    info.seasonStartTime = seasonStartTime;
  }
  updatePower({ activityId, fishPower, lastReturnTime }: SM_FishPowerUpdate) {
    const info = this.smPlayerFishInfo;
    if (info?.activityId !== activityId) return;
    info.fishPower = fishPower;
    info.lastReturnTime = lastReturnTime;
  }
  checkCanFight(): boolean {
    return BagModel.ins.getItemNumByModelId(this.treasureItemId) > 0 || (this.smPlayerFishInfo?.fishPower ?? 0) > 0;
  }

  handbookState(kindId: number): number {
    return this.id2HandbookState[kindId] ?? Entry.lock;
  }
  getTypeCatchNum(fishType: number): number {
    return this.type2CatchNum[fishType] ?? 0;
  }
  checkHandbookCanReceive(): boolean {
    const taken = this.smPlayerFishInfo?.handBookStarRewardList;
    if (!taken) return false;
    const starRewards = FishhandBookResourceCfg.ins.getCfgs(this.activitySubId);
    return (
      starRewards.some(({ id, star }) => star <= this.starNum && !taken.includes(id)) ||
      FISH_TYPES.some((type) => this.getHandbookTabCanReceive(type))
    );
  }
  getHandbookTabCanReceive(fishType: number): boolean {
    const info = this.smPlayerFishInfo;
    if (!info) return false;
    if (this.type2CanReceive[fishType]) return true;
    const run = ActivityModel.ins.getActivityResIdByActId(FishingActivity.FISHING);
    const row = FishTypeHandbookResourceCfgObj.ins.getCfg(fishType, run);
    if (!row || info.handBookCatchRewardList.get(fishType)?.includes(row.id)) return false;
    return this.getTypeCatchNum(fishType) >= row.catchType;
  }

  getEquipmentLevel(type: number): number {
    return this.smPlayerFishInfo?.equipmentMap?.get(type) || 1;
  }
  /** There is a next level, and the other tool that it may ask for is high enough. */
  isSatisfyUpgradeCondition(type: number): boolean {
    const next = FishequipmentLevelResourceCfgObj.ins.getCfg(type, this.getEquipmentLevel(type) + 1);
    if (!next) return false;
    const [otherType = 0, level = 0] = next.levelLimit;
    return this.getEquipmentLevel(otherType) >= level;
  }
  /** Of equal ones the lowest type. */
  updateMinEquipmentLevel() {
    const levels = [...(this.smPlayerFishInfo?.equipmentMap ?? [])].sort((a, b) => a[1] - b[1] || a[0] - b[0]);
    const [type, level] = levels[0] ?? [Tool.FISHING_LINE, NO_LEVEL];
    this.minEquipmentType = type;
    this.minEquipmentLevel = level || 1;
  }
  /** In metres. */
  get fishingDepth(): number {
    const level = this.getEquipmentLevel(Tool.FISHING_LINE);
    return FishequipmentLevelResourceCfgObj.ins.getCfg(Tool.FISHING_LINE, level)?.effect ?? 0;
  }
  getCanSummonFishCfgs(): FISHKINDRESOURCE[] {
    const depth = this.fishingDepth;
    return filterRows(
      FishKindResourceCfg.ins.map,
      ({ isCall, refreshArea: [, bottom = Number.POSITIVE_INFINITY] }) => isCall === 1 && bottom <= depth,
    );
  }

  /** The tracks of the pass count from 0. */
  getUnlockCfg(track: number): FISHWARUNLOCKRESOURCE | undefined {
    const pass = recordOf(FishingActivity.PASS);
    return pass && FishionChampionshipsCfg.ins.getFishWarunlockResArr(pass.id)[track];
  }
  getIsUnlockGift(track: number): boolean {
    const row = this.getUnlockCfg(track);
    if (!row && recordOf(FishingActivity.PASS)) console.error(`The fishing pass has no track ${track}`);
    return row !== undefined && (this.passInfo?.warOrderIdList.includes(row.id) ?? false);
  }
  /** Goods, or the text that names a product; null for a free track, false while there is no pass. */
  getUnlockGiftCost(track: number): TrackPrice | string | null | false {
    if (!recordOf(FishingActivity.PASS)) return false;
    const cfg = this.getUnlockCfg(track);
    if (cfg?.unlockType === UnlockType.PRODUCT) return cfg.condition;
    if (cfg?.unlockType !== UnlockType.GOODS) return null;
    const [name, count] = ConfigValueHelper.parseJson(cfg.condition)[0].value.split(':');
    return { id: TableWordIndex.ins.getIdByConfigName(name), num: Number.parseInt(count, 10), cfg };
  }
  /** The highest tier that is taken on a track. */
  getWarorderGetGiftId(track: number): number {
    const row = this.getUnlockCfg(track);
    return (row && this.passInfo?.rewardMap.get(row.id)) ?? 0;
  }
  getRewardCfgName(rewardType: number): (typeof REWARD_COLUMNS)[number] | undefined {
    return REWARD_COLUMNS[rewardType - 1];
  }
  /** The boxes beyond the last tier that wait. */
  checkWarorderOtherBoxGetNum(): number {
    const progress = passProgress();
    if (!progress) return 0;
    const last = progress.tiers.at(-1);
    if (!last) {
      console.error('The fishing pass has no tiers');
      return 0;
    }
    const [scorePerBox] = ConfigCfgObj.ins.getNumberArray(EXTRA_BOX);
    const earned = Math.floor(Math.max(progress.score - last.condition, 0) / scorePerBox);
    return earned - (this.passInfo?.extraRewardNum ?? 0);
  }
  checkWarorderAllIsRed(): boolean {
    const progress = passProgress();
    if (!progress) return false;
    const waitsOn = (track: number, tierId: number) =>
      this.getIsUnlockGift(track) && this.getWarorderGetGiftId(track) < tierId;
    const reached = progress.tiers.filter(({ condition }) => progress.score >= condition);
    return (
      reached.some(({ id }) => TRACKS.some((track) => waitsOn(track, id))) || this.checkWarorderOtherBoxGetNum() > 0
    );
  }

  getGiftMallRess(): MALLRESOURCE[] {
    const run = ActivityModel.ins.getActivityResIdByActId(FishingActivity.GIFTS);
    return filterRows(MallCfgObj.ins.map, (row) => row.activityOnlyId === run);
  }
  /** The first gift is not taken yet. */
  checkSuitShopRedPoint(): boolean {
    const gifts = recordOf(FishingActivity.GIFTS);
    return gifts !== undefined && (gifts.progressMap?.get(this.getGiftMallRess()[0]?.id) ?? 0) <= 0;
  }

  get raffleId(): number {
    const row = raffleRow();
    if (!row) console.error('The fishing raffle has no draw');
    return row?.id ?? USUAL_RAFFLE;
  }
  /** The tools are good enough to see the raffle. */
  getLotteryIsCanPrv(): boolean {
    return this.levelSum >= ConfigCfgObj.ins.getNumberArray(RAFFLE_LEVELS)[0];
  }
  /** They are good enough to play it. */
  getLotteryIsCanLRew(): boolean {
    return this.levelSum >= ConfigCfgObj.ins.getNumberArray(RAFFLE_LEVELS)[1];
  }
  checkRaffleRedPoint(): boolean {
    const row = this.getLotteryIsCanLRew() && raffleRow();
    return row ? BagModel.ins.getItemNumByModelId(row.itemId) >= row.itemNum : false;
  }
  /** Keeps the raffle's next prize from the pop-up until `showReward`. */
  setDelayHandler(callback: Handler | null = null) {
    this.heldReward.hold(callback);
  }
  setReward(items: ItemInfo[]) {
    this.heldReward.keep(items);
  }
  showReward() {
    this.heldReward.show();
  }

  updateActivity() {
    this.updateRedPoint();
  }
  updateRedPoint() {
    refresh(
      BadgeEnum.FISHING_ACTIVITY_RAFFLE,
      BadgeEnum.FISHING_ACTIVITY_SUITSHOP,
      BadgeEnum.FISHING_ACTIVITY_WARORDER,
    );
  }
  onItemChange(itemId: number) {
    if (itemId === this.treasureItemId) refresh(BadgeEnum.FISHING_ACTIVITY_CAN_FIGHT);
    if (itemId === raffleRow()?.itemId) refresh(BadgeEnum.FISHING_ACTIVITY_RAFFLE);
  }

  private get passInfo(): SM_FishWarOrderInfo | undefined {
    return this.fishWarOrderObj[FishingActivity.PASS];
  }
  private get levelSum(): number {
    return TOOLS.reduce((sum, type) => sum + this.getEquipmentLevel(type), 0);
  }

  /** Kinds that this client's table lacks are passed over. */
  private readHandbook({ handBookMap, handBookLightRewardList: rewarded }: SM_PlayerFishInfo) {
    this.id2HandbookState = {};
    this.type2CatchNum = {};
    this.type2CanReceive = {};
    this.starNum = 0;
    for (const [type, ids] of handBookMap) {
      const kinds = ids.flatMap((id) => FishKindResourceCfg.ins.getCfg(id) ?? []);
      this.type2CatchNum[type] = kinds.length;
      for (const kind of kinds) {
        this.id2HandbookState[kind.id] = Entry.unlock_can_receive;
        this.starNum += kind.star;
        if (!rewarded.includes(kind.id)) this.type2CanReceive[kind.type] = true;
      }
    }
    for (const id of rewarded) this.id2HandbookState[id] = Entry.unlock_already_receive;
  }
}

function recordOf(activityId: number) {
  return ActivityModel.ins.GetInfoDicByActivityId(activityId);
}

function raffleRow() {
  return LotteryCfgObj.ins.GetCfgByActivityId(FishingActivity.RAFFLE);
}

/** It takes the records of both the pass and the fishing. */
function passProgress(): { tiers: FISHWARORDERRESOURCE[]; score: number } | undefined {
  const [pass, fishing] = [recordOf(FishingActivity.PASS), recordOf(FishingActivity.FISHING)];
  if (!pass || !fishing) return undefined;
  return { tiers: FishionChampionshipsCfg.ins.getFishWarOrderResArr(pass.id), score: fishing.activityScore };
}

function refresh(...badges: number[]) {
  for (const badge of badges) BadgeMgr.ins.updateBadgeState(badge);
}
