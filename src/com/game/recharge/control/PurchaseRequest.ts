import { LoginControl } from 'com/game/login/control/LoginControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { Browser, timer } from 'engine';
import type { Purchase } from './payload';

/** A server that still answers heartbeats so long after a request will not answer that any more. */
const ANSWER_MS = 10_000;
const CHECK_MS = 1000;
const PAYMENT_FAILED = 12022;

/** A purchase that the server has been asked for. While it is open, the same must not be asked for again. */
export class PurchaseRequest {
  isAnswered = false;
  /** The player has been told something since, such as why the server refused. */
  isToldOf = false;
  /** No answer came in time. One may still come. */
  private isLost = false;
  private readonly askedAt = Browser.now();
  private readonly coinsBefore: number;

  /** Fewer `coins` than before mean that they have paid, though no answer came. */
  constructor(
    readonly purchase: Purchase,
    private readonly coins = () => 0,
  ) {
    this.coinsBefore = coins();
    this.watch();
  }

  /** It may leave, or have its answer, only once the link is back. */
  get isOpen(): boolean {
    const leftAt = Math.max(this.askedAt, LoginControl.ins.onlineSince);
    return !this.isAnswered && !this.isLost && 1000 * ToolKit.clientSyn < leftAt + ANSWER_MS;
  }

  /** What was lost with a link is not lost without a word. */
  private watch() {
    if (this.isOpen) timer.once(CHECK_MS, this, this.watch, null, true, true);
    else if (!this.isAnswered) {
      this.isLost = true;
      // After a break, what the server has said may be about something else.
      const isRefused = this.isToldOf && LoginControl.ins.onlineSince <= this.askedAt;
      if (!isRefused && this.coins() >= this.coinsBefore) NoticeControl.ins.addToGeneral(Lan.getLan(PAYMENT_FAILED));
    }
  }
}
