import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import type { SM_RechargeOrder } from 'com/zkProtocol/plume';
import { Browser } from 'engine';
import type { Purchase } from './payload';

/** After so long an order is given up, and the next may be asked for. */
const WAIT_MS = 10_000;

/** Finds the purchase that an order belongs to. Orders do not name it, so only one is asked for at a time. */
export class OrderWait {
  private latest: Purchase | null = null;
  /** The one before, if it was given up. Its order may still come. */
  private givenUp: Purchase | null = null;
  /** 0 when no order is awaited. */
  private until = 0;

  /** False while an earlier purchase waits for its order. */
  begin(purchase: Purchase): boolean {
    if (Browser.now() < this.until) return false;
    this.givenUp = this.until > 0 ? this.latest : null;
    this.latest = purchase;
    this.until = Browser.now() + WAIT_MS;
    return true;
  }

  /** The latest, unless the price shows that the order is a late one for the purchase before. */
  end({ producePoint }: SM_RechargeOrder): Purchase | null {
    const { latest, givenUp } = this;
    if (givenUp && priceOf(givenUp) === producePoint && priceOf(latest) !== producePoint) {
      this.givenUp = null;
      return givenUp;
    }
    this.until = 0;
    return latest;
  }
}

/** In whole units of money. */
export function priceOf(purchase: Purchase | null): number {
  return Number.parseInt(RechargeCfgObj.ins.getPriceNum(purchase?.product), 10);
}
