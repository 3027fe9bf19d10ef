/*
 * Holds the player's record of the floor draw and turns server messages into events for the
 * screens. A turn comes in two parts: `updateCard` stores it, then `udpateCurrLayerInfo` looks for
 * its partner on the old floor state, stores the new state, and shows and settles the turn. Drops
 * wait in `dropDealyAry` meanwhile. Questions about a floor combine `info` with the tables, and
 * changes to the record or the bag refresh the dot through `GodOfCookerLotteryRedMgr`.
 */
import type { GOODLUCKRESOURCE } from 'ResourceSystem/csv';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { type Cost, canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { FlyItemControl } from 'com/game/f1/effect/FlyItemControl';
import type {
  GoodLuckFloorVO,
  GoodLuckIndexVO,
  SM_GoodLuckInfo,
  SM_GoodLuckRes,
  SM_GoodLuckUpdate,
} from 'com/zkProtocol/goodluck';
import { EventDispatcher, single } from 'engine';
import { GodOfCookerLotteryCfgObj } from './GodOfCookerLotteryCfgObj';
import { GodOfCookerLotteryRedMgr } from './GodOfCookerLotteryRedMgr';

export const PairsActivity = { CARDS: 10200, GIFTS: 10201 } as const;

/** In the place of a floor. */
const CURRENT = -1;
/**
 * The same number as `CURRENT` with another meaning: no position, goods, row or floor. Passed on
 * as a floor, such a result would be read as the current one.
 */
const NONE = -1;
/**
 * Stands in when the current floor has no price, for example because the activity has no run with
 * a positive id.
 */
const USUAL_TICKET: Cost = { modelId: 1002524, num: 5 };

type PairsEvent =
  | 'HIKING_UPDATE'
  | 'GET_BIG_EVENT_2'
  | 'SELECT_ONE_PRIZE'
  | 'SHOW_SAME_GROUP_EFF'
  | 'NEXT_FLOOR_EVENT'
  | 'GET_BIG_EVENT'
  | 'UPDATE_TREASURE'
  | 'UPDATE_TREASURE_NEXT_BTN'
  | 'REFRESH_SHOP_TIPS';

interface Drop {
  goods: Parameters<FlyItemControl['TryFlyItem']>[0];
  sourceType: number;
}

/** The floor draw: the player turns cards to find pairs, floor after floor. */
export class GodOfCookerLotteryModel extends EventDispatcher<PairsEvent> {
  static get ins() {
    return single(GodOfCookerLotteryModel);
  }

  /** The ticket of the current floor. */
  static getQuanId(activityId: number): number {
    return ticketOf(activityId).modelId;
  }
  /** How many of them a turn takes. */
  static getQuanNum(activityId: number): number {
    return ticketOf(activityId).num;
  }

  /**
   * Null until the server sends the record. Until then the floor counts as 1, no cards are open
   * and floor updates are ignored.
   */
  info: SM_GoodLuckInfo | null = null;
  /** The last turn on this floor. */
  selectMsg: SM_GoodLuckRes | null = null;
  /** What the screens keep from flying to the bag until the turn is settled. */
  dropDealyAry: Drop[] = [];
  /** The goods whose tip the shop is to show. */
  directMallId = NONE;
  // They belong to the screens.
  _shopRed = false;
  _freeGiftRed = false;

  get shopRed(): boolean {
    return this._shopRed;
  }
  get resourceId(): number {
    return ActivityModel.ins.getActivityResIdByActId(PairsActivity.CARDS);
  }
  get lotteryFloor(): number {
    return this.info?.floor ?? 1;
  }
  get curFloorInfoVo(): GoodLuckFloorVO | undefined {
    return this.getFloorInfoByFloorVo();
  }

  /** From here on the dot follows the tickets. */
  initConfigData() {
    BagModel.ins.on('BAG_UPDATE', this, this.updateRed);
  }

  setGoodLuckTreasureInfo(info: SM_GoodLuckInfo) {
    this.info = info;
    this.event('HIKING_UPDATE');
    this.updateRed();
  }
  updateCard(turn: SM_GoodLuckRes) {
    this.selectMsg = turn;
    // Raised before the floor update is handled, so listeners hear of a big prize ahead of
    // `SELECT_ONE_PRIZE`.
    if (isBigPrize(turn.id)) this.event('GET_BIG_EVENT_2', turn.index);
  }
  udpateCurrLayerInfo({ floor, floorInfo }: SM_GoodLuckUpdate) {
    const { info, selectMsg: turn } = this;
    if (!info || !floorInfo) return;
    // This must come before the new state is stored. The search wants an open card that is still
    // without its pair, and in the new state the partner is already marked as paired.
    const partner = this.getSameGroupIndex(floor, floorInfo);
    info.floorInfoMap.set(floor, floorInfo);
    // After a request for the next floor `selectMsg` is null, so that update shows no turn.
    if (turn) this.showTurn(turn, partner);
    // `info.floor` is still the old floor here: an equal number means a turn on it, a different
    // one a move.
    if (floor === info.floor) this.settleTurn(floorInfo);
    else {
      // Set before the event, so listeners that ask for the current floor already get the new one.
      info.floor = floor;
      this.event('NEXT_FLOOR_EVENT', floor);
    }
    // Comes last because the dot depends on the floor, through its price and the check for the
    // last floor.
    this.updateRed();
  }
  /** The position of the open card that the last turn matches, as the floor was before it. */
  getSameGroupIndex(floor: number, updated: GoodLuckFloorVO): number {
    // The new state tells the group of the turned card, the old one which open card waits for it.
    // If position 4 lies open in group 1 and position 1 turns out to be group 1 too, the result is
    // 4.
    const turned = this.selectMsg && updated.indexInfoMap.get(this.selectMsg.index);
    if (!turned) return NONE;
    return [...this.getShowObjs(floor)].find(([, { group, pair }]) => group === turned.group && !pair)?.[0] ?? NONE;
  }

  /** Shows the cards that the last turn has opened beside its own. */
  openOtherCard() {
    if (!this.selectMsg) return;
    const { index, openIndex } = this.selectMsg;
    // The turned card can be in `openIndex` as well; it is skipped because `showTurn` announces
    // it. The third value sets these events apart from that one.
    for (const other of openIndex) if (other !== index) this.event('SELECT_ONE_PRIZE', [other, false, true]);
    this.playDropDealy();
    this.event('UPDATE_TREASURE');
    this.event('UPDATE_TREASURE_NEXT_BTN');
  }
  playDropDealy() {
    // `splice(0)` empties the list before the first drop flies, so a second call finds nothing to
    // repeat.
    for (const { goods, sourceType } of this.dropDealyAry.splice(0)) FlyItemControl.ins.TryFlyItem(goods, sourceType);
  }
  setShopItemBuyTipsEffect(goodsId: number) {
    // Set before the event, so listeners can read which goods are meant.
    this.directMallId = goodsId;
    this.event('REFRESH_SHOP_TIPS');
  }

  getCurrLayer(): number {
    return this.lotteryFloor;
  }
  getOpenServerDay(): number {
    return this.info?.openServerDay ?? 0;
  }
  getFloorInfoByFloorVo(floor = CURRENT): GoodLuckFloorVO | undefined {
    return this.info?.floorInfoMap.get(this.resolve(floor));
  }
  /** The open cards, by position. */
  getShowObjs(floor = CURRENT): ReadonlyMap<number, GoodLuckIndexVO> {
    return this.getFloorInfoByFloorVo(floor)?.indexInfoMap ?? new Map();
  }
  isHasBigRewadByLayer(floor = CURRENT): boolean {
    const state = this.getFloorInfoByFloorVo(floor);
    // Only a record that lacks the floor is reported. A record that has not arrived yet just gives
    // false.
    if (this.info && !state) console.error(`the floor draw has no floor ${this.resolve(floor)}`);
    return state?.hasBigReward ?? false;
  }
  isMaxFloor(resourceId: number, floor = CURRENT): boolean {
    return GodOfCookerLotteryCfgObj.ins.isMaxFloor(resourceId, this.resolve(floor));
  }
  isEnoughQuanCurrLayer(floor = CURRENT): boolean {
    return canPay(priceOf(this.resourceId, this.resolve(floor)));
  }

  isSucByGroup(floor: number, group: number): boolean {
    return this.getRewardNumByGroup(floor, group) > 0;
  }
  /** The pairs that are found. */
  getRewardNumByGroup(floor: number, group: number): number {
    // Both cards of a found pair carry the mark, so 4 marked cards of a group are 2 pairs. An open
    // card without its partner does not count.
    return [...this.getShowObjs(floor).values()].filter((card) => card.group === group && card.pair).length / 2;
  }
  isPairById(floor: number, id: number): boolean {
    // False as long as no card of this row is open.
    return [...this.getShowObjs(floor).values()].find((card) => card.id === id)?.pair ?? false;
  }

  /** The prizes of a floor; for -1 a list of them for each floor. */
  getIdsByFloor(floor: number): number[] | number[][] {
    const { resourceId } = this;
    // Here -1 means all floors, so it must not be resolved to the current one as elsewhere.
    if (floor !== CURRENT) return this.filterIds(resourceId, floor);
    const floors = GodOfCookerLotteryCfgObj.ins.getIdsByResId(resourceId)?.keys() ?? [];
    return Array.from(floors, (each) => this.filterIds(resourceId, each));
  }
  /**
   * Keeps the first row of each group unless told otherwise: rows of groups 1, 1 and 2 give the
   * first and third id, or all three with `isOnePerGroup` false. Without a record the list is
   * empty, as `laidOut` needs the server's day.
   */
  filterIds(resourceId: number, floor: number, isOnePerGroup = true): number[] {
    const rows = GodOfCookerLotteryCfgObj.ins.laidOut(resourceId, this.resolve(floor));
    const isFirst = (row: GOODLUCKRESOURCE) => rows.find(({ group }) => group === row.group) === row;
    return (isOnePerGroup ? rows.filter(isFirst) : rows).map(({ id }) => id);
  }
  /**
   * Gives -1 and logs an error when no big prize is found, which also happens before the record
   * has arrived.
   */
  getBigRewardByFloor(resourceId: number, floor: number): number {
    const id = this.filterIds(resourceId, floor).find(isBigPrize);
    if (id === undefined) console.error(`floor ${floor} of activity ${resourceId} has no big prize`);
    return id ?? NONE;
  }

  /** The floor of the next special prize that can still be won, or its row; -1 when none is left. */
  getFloorByYuan(wantsRow = false): GOODLUCKRESOURCE | number {
    const current = this.lotteryFloor;
    // A prize on the current floor counts until its pair is found. With prizes listed for floors
    // 1, 2 and 3 and the player on floor 2, the result is floor 2, then floor 3 once that pair is
    // open.
    const next = this.specialPrizes.find(
      ({ id, floor }) => floor > current || (floor === current && !this.isPairById(floor, id)),
    );
    return (wantsRow ? next : next?.floor) ?? NONE;
  }
  getMaxFloorByYuan(): number {
    // Takes the last prize as listed, which is the highest floor as long as the rows run from low
    // to high.
    return this.specialPrizes.at(-1)?.floor ?? NONE;
  }

  private get specialPrizes(): GOODLUCKRESOURCE[] {
    const cards = GodOfCookerLotteryCfgObj.ins;
    // Ids without a row are dropped, and a run without special prizes gives an empty list.
    return (cards.getShowIdsByResId(this.resourceId) ?? []).flatMap((id) => cards.getGoodLuckById(id) ?? []);
  }

  private resolve(floor: number): number {
    return floor === CURRENT ? this.lotteryFloor : floor;
  }

  private showTurn({ index, id }: SM_GoodLuckRes, partner: number) {
    this.event('SELECT_ONE_PRIZE', [index, isBigPrize(id)]);
    if (partner === NONE) return;
    this.event('SHOW_SAME_GROUP_EFF', partner);
    this.event('SHOW_SAME_GROUP_EFF', index);
  }

  /**
   * When the floor state has the big reward, the turned position is announced and the drops stay
   * in the list until `playDropDealy` is called, for example by `openOtherCard`. Otherwise they
   * fly at once and the update carries -1.
   */
  private settleTurn({ hasBigReward }: GoodLuckFloorVO) {
    const position = hasBigReward ? (this.selectMsg?.index ?? NONE) : NONE;
    if (hasBigReward) this.event('GET_BIG_EVENT', position);
    else this.playDropDealy();
    this.event('UPDATE_TREASURE', position);
  }

  private updateRed() {
    GodOfCookerLotteryRedMgr.ins.updateInfoRed();
  }
}

function isBigPrize(id: number): boolean {
  return Boolean(GodOfCookerLotteryCfgObj.ins.getGoodLuckById(id)?.isBigReward);
}

/** These rows name a ticket by its value alone. */
function priceOf(resourceId: number, floor: number): Cost[] {
  return GodOfCookerLotteryCfgObj.ins.getRewardByFloor(resourceId, floor).map(({ value }) => {
    // A value of "1002524:5" would become model 1002524 and number 5.
    const [modelId, num] = String(value).split(':').map(Number);
    return { modelId, num };
  });
}

function ticketOf(activityId: number): Cost {
  const resourceId = ActivityModel.ins.getActivityResIdByActId(activityId);
  // The floor is that of the floor draw, whichever activity is asked for. Only the first price is
  // taken, while `isEnoughQuanCurrLayer` gives the whole list to `canPay`.
  return priceOf(resourceId, GodOfCookerLotteryModel.ins.lotteryFloor)[0] ?? USUAL_TICKET;
}
