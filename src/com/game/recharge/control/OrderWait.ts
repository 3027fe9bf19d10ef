import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import type { SM_RechargeOrder } from 'com/zkProtocol/plume';
import { Browser } from 'engine';
import type { Purchase } from './payload';

/** After so long an order is given up, and the next may be asked for. */
const WAIT_MS = 10_000;

/** Finds the purchase that an order belongs to. Only one is asked for at a time, but its order may come late. */
export class OrderWait {
  private latest: Purchase | null = null;
  /** Those before it that were given up. Their orders may still come. */
  private givenUp: Purchase[] = [];
  /** 0 when no order is awaited. */
  private until = 0;

  /** False while an earlier purchase waits for its order. */
  begin(purchase: Purchase): boolean {
    if (Browser.now() < this.until) return false;
    this.givenUp = this.latest && this.until > 0 ? [this.latest, ...this.givenUp] : [];
    this.latest = purchase;
    this.until = Browser.now() + WAIT_MS;
    return true;
  }

  /** The next may be asked for at once. */
  giveUp() {
    this.until = Math.min(this.until, Browser.now());
  }

  /** Null when the order may belong to several: it must not be paid for the wrong product. */
  end({ productId, producePoint }: SM_RechargeOrder): Purchase | null {
    const { latest, givenUp } = this;
    const all = latest ? [latest, ...givenUp] : [];
    const named = all.filter(({ product }) => String(product.id) === productId);
    // Servers need not name the product.
    const fitting = named.length > 0 ? named : all.filter((purchase) => priceOf(purchase) === producePoint);
    const [found = latest] = fitting;
    const isClear = fitting.every(({ product }) => product.id === found?.product.id);
    if (found === latest || !isClear) this.until = 0;
    else this.givenUp = givenUp.filter((purchase) => purchase !== found);
    return isClear ? found : null;
  }
}

/** In whole units of money. */
export function priceOf(purchase: Purchase | null): number {
  return Number.parseInt(RechargeCfgObj.ins.getPriceNum(purchase?.product), 10);
}
