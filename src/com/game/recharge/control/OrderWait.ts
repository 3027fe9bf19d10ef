import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import type { SM_RechargeOrder } from 'com/zkProtocol/plume';
import { PurchaseRequest } from './PurchaseRequest';
import type { Purchase } from './payload';

/** Finds the purchase that an order belongs to. Only one is asked for at a time, but its order may come late. */
export class OrderWait {
  /** By product its last request. */
  private readonly asked = new Map<string, PurchaseRequest>();
  /** Other products wait for its order. */
  private latest: PurchaseRequest | null = null;
  /** Those before it without an order, which may still come. */
  private givenUp: PurchaseRequest[] = [];

  /** False while an earlier purchase waits for its order. */
  begin(purchase: Purchase): boolean {
    const { latest } = this;
    if ((latest?.isFresh && !latest.isToldOf) || this.awaits(purchase)) return false;
    this.drop(purchase);
    this.givenUp = latest && !latest.isAnswered ? [latest, ...this.givenUp] : [];
    this.latest = new PurchaseRequest(purchase);
    this.asked.set(String(purchase.product.id), this.latest);
    return true;
  }

  /** Whether an order of the product is on its way. */
  awaits({ product }: Purchase): boolean {
    return this.asked.get(String(product.id))?.isFresh ?? false;
  }

  /** The product is asked for anew or paid with coins: an order that is late must not be paid, too. */
  drop({ product }: Purchase) {
    const request = this.asked.get(String(product.id));
    if (request) request.isOver = true;
  }

  /** The server has said something. If it was a refusal, another product may be asked for at once. */
  noteWord() {
    this.latest?.noteWord();
  }

  /** Null when it was paid or dropped already, or may belong to several: it must not be paid for the wrong product. */
  end({ productId, producePoint }: SM_RechargeOrder): Purchase | null {
    // Servers need not name the product.
    const found = this.asked.get(productId) ?? this.findByPrice(producePoint);
    if (!found) {
      this.latest = null;
      this.givenUp = [];
    }
    // The player may have asked again because the first order was late. He wants one.
    if (!found || found.isAnswered) return null;
    found.isAnswered = true;
    return found.isOver ? null : found.purchase;
  }

  private findByPrice(price: number): PurchaseRequest | null {
    const { latest, givenUp } = this;
    const waiting = [latest, ...givenUp].filter((request) => request && !request.isAnswered);
    const fitting = waiting.filter((request) => request && priceOf(request.purchase) === price);
    const [found = latest] = fitting;
    return fitting.every((request) => request?.purchase.product.id === found?.purchase.product.id) ? found : null;
  }
}

/** In whole units of money. */
export function priceOf(purchase: Purchase | null): number {
  return Number.parseInt(RechargeCfgObj.ins.getPriceNum(purchase?.product), 10);
}
