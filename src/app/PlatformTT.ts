import { Browser, type HostAdapter, single, TTMiniAdapter } from 'engine';
import { bridges } from './hosts';
import { type HostApp, type HostTouchEvent, hostGlobals, type LaunchOptions } from './mini/hostApi';
import { MiniHostBridge, type Role, type SubscriptionSettings } from './mini/MiniHostBridge';

/** Scenes of a player who comes from the side bar. */
const SIDE_BAR = 21036;
const SIDE_BARS = [SIDE_BAR, 21012, 101036];

/** The bridge to the ByteDance host. Raises "Scene_Info" (scene) whenever the player comes back to the game. */
export class PlatformTT extends MiniHostBridge {
  /** The host has a side bar from which players can come back. */
  static Support_Side = false;
  /** Set by the developer console; nothing here reads it. */
  static isTest = false;

  static get ins(): PlatformTT {
    return single(PlatformTT);
  }

  readonly fontFiles = ['font/FZCuYuan-M03S.ttf'];
  override readonly advertOptions = { multitonRewardMsg: [''], multitonRewardTimes: 4 };
  override readonly showsAtCreation = true;
  override readonly payRules = { audited: ['784'], linked: null, limited: '784' };

  override get mini(): HostApp | undefined {
    return hostGlobals.tt;
  }
  override get adapter(): HostAdapter {
    return TTMiniAdapter;
  }
  protected get isHere(): boolean {
    return Browser.ttMiniGame;
  }
  protected get noReportText(): string {
    return hostGlobals.VLSDK ? 'tt sdk dataReport is null' : 'tt sdk is null !!!!';
  }

  override init() {
    super.init();
    const success = ({ isExist }: { isExist: boolean }) => {
      PlatformTT.Support_Side = isExist;
    };
    this.mini?.checkScene?.({ scene: 'sidebar', success });
  }

  override onHostShow(event: LaunchOptions & { launch_from?: string; location?: string }) {
    const isFromSide = event.launch_from === 'homepage' || event.location === 'sidebar_card';
    PlatformTT.curScene = isFromSide ? SIDE_BAR : Number(event.scene);
    this.event('Scene_Info', [event.scene]);
  }

  /** The player came from the side bar, which earns a reward. */
  get red(): boolean {
    return SIDE_BARS.includes(PlatformTT.curScene);
  }

  protected openModal(options: { buttonText: string }) {
    this.mini?.showModal?.({ ...options, confirmText: options.buttonText, showCancel: false });
  }
  exitMiniProgram() {
    this.mini?.exitMiniProgram?.({});
  }

  initOnTouchEnd(listener: (event: HostTouchEvent) => void) {
    this.mini?.onTouchEnd?.(listener);
  }
  override offTouchEnd(listener: (event: HostTouchEvent) => void) {
    this.mini?.offTouchEnd?.(listener);
  }

  /** Lets the player invite others; the query tells the game who did. */
  ttShare(query: string) {
    this.sharing.openPanel(query);
  }
  initSubscribeMessage(scene: unknown, callback: (answer: unknown) => void, role: Role) {
    this.subscribe('initSubscribe', scene, callback, role);
  }
  aliRequestSubscribeMessage(scene: unknown, callback: (answer: unknown) => void, role: Role) {
    this.subscribe('showSubscribe', scene, callback, role);
  }
  RequestSubscribeMessage() {
    console.log('ttpay not support');
  }
  ttGetSetting(done: (settings: SubscriptionSettings) => void) {
    this.getSetting(done);
  }
  aliOpenSetting(done: (answer: object) => void) {
    this.openSetting(done);
  }

  openCustomerService() {
    console.log('ttpay not support!');
  }
  /** Opens the host's customer-service conversation. */
  showConversation() {
    this.mini?.openCustomerServiceConversation?.({ type: 1 });
  }
  aliReportScene(sceneId: number, costTime: number) {
    this.reportScene(sceneId, costTime);
  }
}

bridges.PlatformTT = PlatformTT;
