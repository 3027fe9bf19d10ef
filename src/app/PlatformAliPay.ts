/*
 * Adapts the shared mini-game bridge to Alipay by supplying the host objects, engine adapter, host
 * check and dialog that go with this host. The methods with the ali prefix hand their arguments
 * straight to inherited members, so a change in their behaviour belongs there. Host calls made
 * here use optional chaining, so an absent API is skipped without an error.
 */
import { ALIMiniAdapter, Browser, type HostAdapter, single } from 'engine';
import { bridges } from './hosts';
import { type HostApp, hostGlobals, type MakerSdk } from './mini/hostApi';
import { MiniHostBridge, type Role, type SubscriptionSettings } from './mini/MiniHostBridge';
import { maskSecrets } from './reporting/secrets';

/** The bridge to the Alipay host, which has an SDK of its own and brings its fonts. */
export class PlatformAliPay extends MiniHostBridge {
  static get ins(): PlatformAliPay {
    return single(PlatformAliPay);
  }

  readonly fontFiles = [];
  protected override readonly hasOwnSdk = false;
  override readonly advertCall = 'createRewardedAd';

  /**
   * Looked up at each access, so a host object that appears after construction is still found.
   */
  override get mini(): HostApp | undefined {
    return hostGlobals.my;
  }
  override get sdk(): MakerSdk | undefined {
    return hostGlobals.ALISDK;
  }
  override get adapter(): HostAdapter {
    return ALIMiniAdapter;
  }
  protected get isHere(): boolean {
    return Browser.onAlipayMiniGame;
  }
  /**
   * With ALISDK present the text blames dataReport alone; without it, the SDK itself.
   */
  protected get noReportText(): string {
    return hostGlobals.ALISDK ? 'ali sdk dataReport is null' : 'ali sdk is null !!!!';
  }

  protected openModal(options: object) {
    this.mini?.alert?.(options);
  }
  exitMiniProgram() {
    this.mini?.exitProgram?.({});
  }

  /** Lets the player invite others; the query tells the game who did. */
  aliShare(query: string) {
    this.sharing.openPanel(query);
  }
  initSubscribeMessage(scene: unknown, callback: (answer: unknown) => void, role: Role) {
    this.subscribe('initSubscribe', scene, callback, role);
  }
  aliRequestSubscribeMessage(scene: unknown, callback: (answer: unknown) => void, role: Role) {
    this.subscribe('showSubscribe', scene, callback, role);
  }
  RequestSubscribeMessage() {
    console.log('alipay not support');
  }
  aliGetSetting(done: (settings: SubscriptionSettings) => void) {
    this.getSetting(done);
  }
  aliOpenSetting(done: (answer: object) => void) {
    this.openSetting(done);
  }

  override setClipboardData(text: string, options?: object) {
    // Masking comes first, so what the player pastes can differ from the text passed in.
    this.mini?.setClipboard?.(maskSecrets(text), options);
  }
  openCustomerService() {
    console.log('alipay not support!');
  }
  aliReportScene(sceneId: number, costTime: number) {
    this.reportScene(sceneId, costTime);
  }
}

// Runs on import, so the table has this class only once the module has been loaded.
bridges.PlatformAliPay = PlatformAliPay;
