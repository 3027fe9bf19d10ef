import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import type { SM_RechargeOrder } from 'com/zkProtocol/plume';
import { Browser } from 'engine';
import type { Purchase } from './payload';

/** After so long an order is given up, and the next may be asked for. */
const WAIT_MS = 10_000;

/** Finds the purchase that an order belongs to. Only one is asked for at a time, but its order may come late. */
export class OrderWait {
  /** By product its last purchase, and until when it is not asked for again: both orders would come and could be paid. */
  private readonly asked = new Map<string, { purchase: Purchase; until: number }>();
  private latest: Purchase | null = null;
  /** Those before it that were given up. Their orders may still come. */
  private givenUp: Purchase[] = [];
  /** 0 when no order is awaited. */
  private until = 0;

  /** False while an earlier purchase waits for its order. */
  begin(purchase: Purchase): boolean {
    const now = Browser.now();
    if (now < this.until || this.awaits(purchase)) return false;
    this.givenUp = this.latest && this.until > 0 ? [this.latest, ...this.givenUp] : [];
    this.latest = purchase;
    this.until = now + WAIT_MS;
    this.asked.set(String(purchase.product.id), { purchase, until: this.until });
    return true;
  }

  /** Whether an order of the product is on its way. */
  awaits({ product }: Purchase): boolean {
    return Browser.now() < (this.asked.get(String(product.id))?.until ?? 0);
  }

  /** Another product may be asked for at once. */
  giveUp() {
    this.until = Math.min(this.until, Browser.now());
  }

  /** Null when the order may belong to several: it must not be paid for the wrong product. */
  end({ productId, producePoint }: SM_RechargeOrder): Purchase | null {
    // Servers need not name the product.
    const found = this.asked.get(productId)?.purchase ?? this.findByPrice(producePoint);
    if (found) this.asked.set(String(found.product.id), { purchase: found, until: 0 });
    if (!found || found === this.latest) this.until = 0;
    else this.givenUp = this.givenUp.filter((purchase) => purchase !== found);
    return found;
  }

  private findByPrice(price: number): Purchase | null {
    const { latest, givenUp } = this;
    const fitting = [latest, ...givenUp].filter((purchase) => purchase && priceOf(purchase) === price);
    const [found = latest] = fitting;
    return fitting.every((purchase) => purchase?.product.id === found?.product.id) ? found : null;
  }
}

/** In whole units of money. */
export function priceOf(purchase: Purchase | null): number {
  return Number.parseInt(RechargeCfgObj.ins.getPriceNum(purchase?.product), 10);
}
