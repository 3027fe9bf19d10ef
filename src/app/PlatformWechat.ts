/*
 * Adapts the shared mini-game bridge to two hosts with one class. The overridden getters tell the
 * inherited code which host object, adapter and fonts apply, and look at the globals anew on each
 * access. Sharing, subscriptions, settings and scene reports go on to inherited code, while
 * dialogs, touch events and customer service call the host directly. Those direct calls are
 * optional-chained, so one that the host lacks is skipped silently and its callbacks do not run.
 */
import { type HostAdapter, MiniAdpter, single } from 'engine';
import { bridges } from './hosts';
import { type HostApp, type HostTouchEvent, hostGlobals } from './mini/hostApi';
import { MiniHostBridge, type Role, type SubscriptionSettings } from './mini/MiniHostBridge';
import { Params } from './Params';

/** The bridge to the WeChat and QQ hosts. On QQ `wx` serves what its own object lacks. */
export class PlatformWechat extends MiniHostBridge {
  static get ins(): PlatformWechat {
    return single(PlatformWechat);
  }

  /** "coupons" for a player who came by a link to them. */
  _QQTicketSign = '';
  protected readonly noReportText = '????  === 没有初始化呢';

  override get mini(): HostApp | undefined {
    // QQ's object wins where both globals exist; outside both hosts the result is undefined, which
    // callers have to allow for.
    return hostGlobals.qq ?? hostGlobals.wx;
  }
  override get services(): HostApp | undefined {
    return hostGlobals.wx;
  }
  override get adapter(): HostAdapter {
    return MiniAdpter;
  }
  override get isQQ(): boolean {
    return hostGlobals.qq !== undefined;
  }
  protected override get usualQuality(): number {
    return this.isQQ ? -1 : 2;
  }
  override get platCode(): string {
    return Params.gamePlat;
  }
  get fontFiles(): readonly string[] {
    const both = ['font/FZZhunYuan-M02S.ttf', 'font/FZCuYuan-M03S.ttf'];
    // QQ gets just the second file, FZCuYuan; elsewhere both are listed.
    return this.isQQ ? both.slice(1) : both;
  }
  protected get isHere(): boolean {
    return Params.isWx();
  }
  override get fillsOrders(): boolean {
    return !this.isQQ;
  }

  protected override openShareMenu() {
    hostGlobals.wx?.showShareMenu?.({ withShareTicket: true });
    hostGlobals.wx?.onShareAppMessage?.(this.sharing.message);
  }
  override setActivity(query: Record<string, string> = {}) {
    super.setActivity(query);
    // Any other query leaves the sign as it is, so a later return without "coupons" does not clear
    // it.
    if (query.act === 'coupons') this._QQTicketSign = 'coupons';
  }

  protected openModal({ buttonText, success, ...options }: { buttonText: string; success: () => void }) {
    // The callback goes in as `complete`, which the host calls however the dialog ends, even if it
    // failed to open.
    this.mini?.showModal?.({ ...options, confirmText: buttonText, showCancel: false, complete: success });
  }

  override onTouchEnd(listener: (event: HostTouchEvent) => void) {
    // Both touch methods do nothing on QQ; elsewhere removal needs the same function object that
    // was added here.
    if (!this.isQQ) hostGlobals.wx?.onTouchEnd?.(listener);
  }
  override offTouchEnd(listener: (event: HostTouchEvent) => void) {
    if (!this.isQQ) hostGlobals.wx?.offTouchEnd?.(listener);
  }

  /** Invites others; the query tells the game who did. */
  wxShare(query: string) {
    this.sharing.invite(query);
  }
  qqShare(query: string) {
    this.sharing.invite(query);
  }

  wxInitSubscribeMessage(scene: unknown, callback: (answer: unknown) => void, role: Role) {
    this.subscribe('initSubscribe', scene, callback, role);
  }
  wxRequestSubscribeMessage(scene: unknown, callback: (answer: unknown) => void, role: Role) {
    this.subscribe('showSubscribe', scene, callback, role);
  }
  RequestSubscribeMessage(
    template: string,
    success: (answers: Record<string, string>) => void,
    fail: (error: { errMsg: string }) => void,
  ) {
    // The host takes a list of templates, hence the array around the single one.
    this.services?.requestSubscribeMessage?.({ tmplIds: [template], success, fail });
  }
  wxGetSetting(done: (settings: SubscriptionSettings) => void) {
    this.getSetting(done);
  }
  wxOpenSetting(done: (answer: object) => void) {
    this.openSetting(done);
  }

  openCustomerService(callback?: (answer: unknown) => void) {
    this.services?.openCustomerServiceConversation?.({ success: callback });
  }
  wxReportScene(sceneId: number, costTime: number) {
    this.reportScene(sceneId, costTime);
  }
}

// Runs when the module loads; from then on code can reach the class through `bridges` without
// importing it.
bridges.PlatformWechat = PlatformWechat;
