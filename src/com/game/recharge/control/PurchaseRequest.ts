import { LoginControl } from 'com/game/login/control/LoginControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import { Browser, timer } from 'engine';
import type { Purchase } from './payload';

/** After so long the player need not wait for an order any more, though it may still come. */
const PATIENCE_MS = 10_000;
/** A server that still answers heartbeats so long after a request will not answer that any more. */
const LOST_MS = 25_000;
/** A refusal comes at once; a later notice may be about anything. */
const REFUSAL_MS = 2000;
const CHECK_MS = 1000;
const texts = { paid: 12021, failed: 12022 };

/** A purchase that the server has been asked for. */
export class PurchaseRequest {
  isAnswered = false;
  /** The player has been told something since, such as why the server refused. */
  isToldOf = false;
  /** No order of it is paid any more: the player takes it for failed, or has bought the product in another way. */
  isOver = false;
  private isRefused = false;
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

  private get isPending(): boolean {
    return !this.isAnswered && !this.isOver;
  }
  /** The player still waits for its order. */
  get isFresh(): boolean {
    return this.isPending && !this.isRefused && !this.isOlderThan(PATIENCE_MS);
  }
  /** Coins may still pay. Even after a refusal that is waited for a while: it may have meant something else. */
  get isPaying(): boolean {
    return this.isPending && !(this.isRefused && this.isOlderThan(PATIENCE_MS));
  }

  /** The server has told the player something. */
  noteWord() {
    this.isToldOf = true;
    this.isRefused ||= !this.hasWaitedForLink && Browser.now() < this.askedAt + REFUSAL_MS;
  }

  /** The coins have paid after all. */
  confirm() {
    if (this.isOver && !this.isAnswered) NoticeControl.ins.addToGeneral(Lan.getLan(texts.paid));
    this.isAnswered = true;
  }

  /** After a break, what the server says may be about something else. */
  private get hasWaitedForLink(): boolean {
    return LoginControl.ins.onlineSince > this.askedAt;
  }

  /** It may leave, or have its answer, only once the link is back. */
  private isOlderThan(milliseconds: number): boolean {
    const leftAt = Math.max(this.askedAt, LoginControl.ins.onlineSince);
    return 1000 * ToolKit.clientSyn >= leftAt + milliseconds;
  }

  /** What was lost is not lost without a word. */
  private watch() {
    if (!this.isPending) return;
    if (!this.isOlderThan(LOST_MS)) {
      timer.once(CHECK_MS, this, this.watch, null, true, true);
      return;
    }
    this.isOver = true;
    const isExplained = this.isToldOf && !this.hasWaitedForLink;
    if (!isExplained && this.coins() >= this.coinsBefore) NoticeControl.ins.addToGeneral(Lan.getLan(texts.failed));
  }
}
