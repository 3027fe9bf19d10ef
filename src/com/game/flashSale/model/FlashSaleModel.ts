/*
 * Keeps the latest sale message and derives the running turn, the claimable prizes and the red dot
 * from it, measured by the server's clock. A new message replaces the old one, and the red dot is
 * worked out before listeners hear of the change. That check also sets a timer for the next start
 * or end of a turn.
 */
import { FlashSaleControl } from 'com/game/flashSale/control/FlashSaleControl';
import { FlashSaleEvent } from 'com/game/flashSale/event/FlashSaleEvent';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ToolKit } from 'com/utils/ToolKit';
import type { FlashSaleVieVO, SM_FlashSaleInfo } from 'com/zkProtocol/flashsale';
import { single, timer } from 'engine';

export const PRIZE_TYPES = [1, 2] as const;

/** The red dot is checked this long after a turn has begun or ended. */
const RECHECK_DELAY = 1000;

/** A sale in turns. In each the player buys at one position, and may win two prizes. */
export class FlashSaleModel {
  static get ins() {
    return single(FlashSaleModel);
  }

  smFlashSaleInfo: SM_FlashSaleInfo | null = null;

  get turns(): readonly FlashSaleVieVO[] {
    return this.smFlashSaleInfo?.vo?.list ?? [];
  }
  get currentTurn(): FlashSaleVieVO | undefined {
    const now = ToolKit.getServerTimeMS();
    // A turn includes its start but not its end: of two turns 0 to 100 and 100 to 200, the second
    // runs at 100. If turns overlap, the last in the list wins.
    return this.turns
      .filter(({ startTime, endTime }) => startTime.toNumber() <= now && now < endTime.toNumber())
      .at(-1);
  }

  updateFlashSaleInfo(info: SM_FlashSaleInfo) {
    this.smFlashSaleInfo = info;
    this.checkRedPoint();
    FlashSaleControl.ins.event(FlashSaleEvent.ON_INFO_CHANGE);
  }

  canReceive(type: number, turn?: FlashSaleVieVO | null): boolean {
    if (!turn || ToolKit.getServerTimeMS() < turn.bigOpenTime.toNumber()) return false;
    return Boolean(turn.canReward.get(type)) && !turn.rewards.includes(type);
  }

  /** Only the running turn counts. */
  checkRedPoint() {
    const [turn, now] = [this.currentTurn, ToolKit.getServerTimeMS()];
    const laterStarts = this.turns.map(({ startTime }) => startTime.toNumber()).filter((start) => start > now);
    // With no running turn and no later start, the minimum of nothing is Infinity, and no timer is
    // set below.
    const change = turn ? turn.endTime.toNumber() : Math.min(...laterStarts);
    timer.clear(this, this.checkRedPoint);
    if (Number.isFinite(change)) timer.once(change - now + RECHECK_DELAY, this, this.checkRedPoint);
    const isRed = turn?.position === 0 || PRIZE_TYPES.some((type) => this.canReceive(type, turn));
    ReddotControl.ins.SetValue(ReddotConst.FLASH_SALE, Number(isRed));
  }
}
