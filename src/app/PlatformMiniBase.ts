import { EventDispatcher, pending } from 'engine';
import type { HostTouchEvent } from './PlatformTT';

/** The push notices that a player takes: whether any, and by template "accept" or another word. */
export interface SubscriptionSettings {
  mainSwitch: boolean;
  itemSettings?: Record<string, string>;
}

/** What the bridges to the mini-game hosts share. */
export class PlatformMiniBase extends EventDispatcher {
  /** The bridge that initialised last. */
  static inst: PlatformMiniBase | null = null;

  /** Kind of network as the game server counts them: 0 none or unknown to the host, 1 Wi-Fi, 2 to 4 mobile. */
  static networkType = 0;

  /** The short form of a class, table or layout name, in builds that have one. */
  static getWxStr(name: string): string {
    return pending('PlatformMiniBase.getWxStr') ?? name;
  }
  /** The way back. */
  static getValue(name: string): string {
    return pending('PlatformMiniBase.getValue') ?? name;
  }
  /** Reports an event of the start to the host's SDK. */
  static dataReport(_data: Record<string, unknown>): void {
    return pending('PlatformMiniBase.dataReport');
  }
  static initUiAndCfgTable(_text: string): void {
    return pending('PlatformMiniBase.initUiAndCfgTable');
  }

  init(): void {
    return pending('PlatformMiniBase.init');
  }
  queueSdkInit(_next: () => void): void {
    return pending('PlatformMiniBase.queueSdkInit');
  }
  queueSdkLogin(_next: () => void): void {
    return pending('PlatformMiniBase.queueSdkLogin');
  }
  /** Logs in anew, when the player changes servers in the game. */
  sdkLogin(_next: () => void): void {
    return pending('PlatformMiniBase.sdkLogin');
  }
  queueLoadScript(_next: () => void): void {
    return pending('PlatformMiniBase.queueLoadScript');
  }
  loadSubpack2(_next: () => void): void {
    return pending('PlatformMiniBase.loadSubpack2');
  }
  /** Starts loading the package that fits the selected server. */
  preloadSubpack2(): void {
    return pending('PlatformMiniBase.preloadSubpack2');
  }
  /** Finds out whether this player may pay. */
  initPayType(_serverId: string, _roleId: string, _level: string): void {
    return pending('PlatformMiniBase.initPayType');
  }
  loadFont(): void {
    return pending('PlatformMiniBase.loadFont');
  }
  refresh(_reason: string): void {
    return pending('PlatformMiniBase.refresh');
  }
  /** The host's dialog with one button. */
  showModal(_text: string, _title: string, _closed: () => void): void {
    return pending('PlatformMiniBase.showModal');
  }
  setClipboardData(_text: string): void {
    return pending('PlatformMiniBase.setClipboardData');
  }
  /** Whether the host's file cache (`isParseSuc` of its adapter) has read its list of files. */
  get isCacheListRead(): boolean {
    return pending('PlatformMiniBase.isCacheListRead');
  }
  /** Calls the listener inside each raw touch event, where alone the host lets the game ask for things. */
  onTouchEnd(_listener: (event: HostTouchEvent) => void): void {
    return pending('PlatformMiniBase.onTouchEnd');
  }
  offTouchEnd(_listener: (event: HostTouchEvent) => void): void {
    return pending('PlatformMiniBase.offTouchEnd');
  }
  /** Offers the player a push notice. `done` gets his answer by template, "accept" when he wants it. */
  RequestSubscribeMessage(
    _template: string,
    _done: (answers: Record<string, string>) => void,
    _failed: (error: { errMsg: string }) => void,
  ): void {
    return pending('PlatformMiniBase.RequestSubscribeMessage');
  }
  /** The host's loading toast. */
  showLoading(_text: string): void {
    return pending('PlatformMiniBase.showLoading');
  }
  hideLoading(): void {
    return pending('PlatformMiniBase.hideLoading');
  }
  /** Deletes cached files of outdated versions. */
  deleteUnVerFiles(_done?: () => void): void {
    return pending('PlatformMiniBase.deleteUnVerFiles');
  }
  clearAllFile(_showCountdown: boolean, _restart: boolean): void {
    return pending('PlatformMiniBase.clearAllFile');
  }
}
